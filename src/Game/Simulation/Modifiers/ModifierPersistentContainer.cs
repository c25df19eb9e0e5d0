namespace Tovlin.Simulation.Modifiers;

/// <summary>An unused part of the save, kept for its format. <see cref="ModifierContainer.Persistent"/> holds the saved boosts.</summary>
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

        /// <summary>In seconds.</summary>
        public int Duration;
    }
}
