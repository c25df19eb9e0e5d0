/*
 * Offers fixed triggers as plain methods: two fire a trigger and drop its subscribers, and two
 * only read a flag.
 */
namespace Tovlin.Simulation.Triggers;

/// <summary>Fires or checks some triggers for other features.</summary>
public sealed class TriggerHub : IHub
{
    /// <summary>
    /// Null until Init has run, so Init must come before the other methods.
    /// </summary>
    private GameTriggerService _triggers = null!;

    public void Init(Context context) => _triggers = context.Services.Trigger;

    public void UnlockAlerts() => _triggers.Invoke(GameTriggers.AlertCheck, true);

    public void SetTutorialComplete() => _triggers.Invoke(GameTriggers.TutorialCompleted, true);

    public bool IsEducationUnlocked() => _triggers.IsActivated(GameTriggers.EducationUnlocked);

    public bool IsBusinessUnlocked() => _triggers.IsActivated(GameTriggers.BusinessUnlocked);
}
