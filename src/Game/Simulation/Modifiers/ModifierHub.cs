namespace Tovlin.Simulation.Modifiers;

/// <summary>Where rewards and purchases give boosts. Each gives under an id of its own, so that giving again lengthens.</summary>
public sealed class ModifierHub : IHub
{
    public const int Eternal = -1;

    private ModifierService _modifiers = null!;

    public void Init(Context context) => _modifiers = context.Services.Modifiers;

    /// <param name="duration">Seconds, or <see cref="Eternal"/>.</param>
    public void AddModifier(ModifierType type, float value, int duration, string id) =>
        _modifiers.Add(type, value, duration, duration == Eternal, id, true);
}
