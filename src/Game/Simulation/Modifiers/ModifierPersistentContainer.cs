namespace Tovlin.Simulation.Modifiers;

/// <summary>An entry of the saved life that stays as it is; boosts are saved in <see cref="ModifierContainer.Persistent"/>.</summary>
public sealed class ModifierPersistentContainer
{
    public bool Invulnerable;
    public long Timestamp;
    public List<ModifierSystem.ModifierSettings> Modifiers = [];
}

public static class ModifierSystem
{
    public struct ModifierSettings
    {
        public PropertyType Type;

        /// <summary>Seconds.</summary>
        public int Duration;
    }
}
