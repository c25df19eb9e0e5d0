namespace Tovlin.Simulation.Modifiers;

/// <summary>The lasting boosts that the player owns. He keeps them when the hero dies.</summary>
public sealed class PremiumModifiersSystem : IService
{
    private readonly PremiumModifiersSystemDynamicData _dynamic;
    private readonly PremiumModifiersSystemEvents _events;

    public PremiumModifiersSystem(Context context)
    {
        _dynamic = context.DynamicData.PremiumModifiers;
        _events = context.Events.PremiumModifiersSystem;
        context.Events.SaveLoad.AfterDataLoaded += data => _dynamic.Modifiers = [.. data.PremiumModifiersSystem.Modifiers];
        context.Events.SaveLoad.BeforeDataSave += data => data.PremiumModifiersSystem.Modifiers = [.. _dynamic.Modifiers];
    }

    /// <summary>Gives the player a boost, unless he has it already.</summary>
    public void AddModifier(PremiumModifierSettings modifier)
    {
        if (_dynamic.Modifiers.Exists(m => m.ID == modifier.ID))
            return;
        _dynamic.Modifiers.Add(modifier);
        _events.OnModifierAdded.OnNext(modifier);
    }
}
