using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Rewards that fly to their counter. What flies is handed over when it arrives; while nothing can fly, at once.</summary>
[Pending("rewards that fly")]
public sealed class FxService(Context context, GameApi api) : PendingService(context, api)
{
    public void MoneyFx(double value, Action? cbAddResources, Vector3 from) => cbAddResources?.Invoke();

    public void TicketsFx(double value, Action? cbAddResources, Vector3 from) => cbAddResources?.Invoke();

    public void HealthFx(int health, Action? cbAddResources) => HealthFx(health, Vector3.Zero, cbAddResources);

    public void HealthFx(int health, Vector3 from, Action? cbAddResources) => cbAddResources?.Invoke();

    public void JoyFx(int joy, Action? cbAddResources) => cbAddResources?.Invoke();

    /// <summary>Stars fly to the goal; the last callback comes with each of them.</summary>
    public void StarFx(int stars, Vector3 from, Action? cbAddResources, Action? onOnePartComplete) => cbAddResources?.Invoke();

    public void StarFx(int stars, Vector3 from, Vector3 to, Action? cbAddResources, Action? onOnePartComplete) => cbAddResources?.Invoke();

    /// <summary>Hearts of a relation. Mind the order of the callbacks: first the one for each heart.</summary>
    public void RelationLevelFx(int count, Vector3 from, Vector3 to, Action? onOnePartComplete, Action? cbAddResources) => cbAddResources?.Invoke();

    public void MiniGamesRewardFx(double value, string spriteKey, Action? onComplete) => onComplete?.Invoke();

    public void CustomRewardFlyFx(string iconName, int countText, Vector3 from, Vector3 to, Action? cbAddResources = null) =>
        CustomRewardFlyFx(iconName, $"+{countText}", from, to, cbAddResources);

    public void CustomRewardFlyFx(string iconName, string countText, Vector3 from, Vector3 to, Action? cbAddResources = null) =>
        cbAddResources?.Invoke();

    /// <summary>A small picture that pops up where something was tapped.</summary>
    public void CustomRewardShortIconFx(string iconName, Vector3 from, Action? onComplete = null) => onComplete?.Invoke();

    /// <summary>Words that rise from one place to another.</summary>
    public Task TextFlyFx(Vector3 from, Vector3 to, string text) => Task.CompletedTask;

    /// <summary>A month flies from the calendar to what it helps. Ends when it has arrived.</summary>
    public Task MonthFx(Placement target) => Task.CompletedTask;

    /// <summary>A small picture that rises and fades.</summary>
    public void EmojiFx(Sprite sprite, Vector3 from, Placement parent, Action? onComplete) => onComplete?.Invoke();
}
