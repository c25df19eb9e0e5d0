namespace Tovlin.Simulation.Modifiers;

/// <summary>
/// Adds the boosts that rewards and purchases give. Each source has its own id, so that its next boost lengthens the last one.
/// </summary>
public sealed class ModifierHub : IHub
{
    public const int Eternal = -1;

    private ModifierService _modifiers = null!;

    public void Init(Context context) => _modifiers = context.Services.Modifiers;

    /// <param name="duration">In seconds, or <see cref="Eternal"/>.</param>
    public void AddModifier(ModifierType type, float value, int duration, string id) =>
        _modifiers.Add(type, value, duration, duration == Eternal, id, true);
}
