using R3;

namespace Tovlin.Simulation.Modifiers;

public enum ModifierType
{
    SalaryX2 = 0,

    /// <summary>Keeps health and joy full and stops ageing.</summary>
    Elixir = 1,
    MaxHealth = 2,
    MaxJoy = 3,
    ExtraSalary = 4,
    AutoTap = 5,
}

/// <summary>A boost. Its time runs even while the game is closed.</summary>
public sealed class ModifierDynamic
{
    /// <summary>A second boost with the same id isn't added, but lengthens the first one.</summary>
    public required string Id;

    /// <summary>When the boost ends, on the game's clock; the largest date if it never ends.</summary>
    public DateTime End;
    public float Value;
    public ModifierType Type;

    public bool Eternal => End == DateTime.MaxValue;
}

public sealed class ModifierPersistent
{
    public string Id = "";

    /// <summary>In seconds since 1970 on the game's clock.</summary>
    public long TimestampEnd;
    public float Value;
    public bool Eternal;
    public ModifierType Type;
}

/// <summary>The data of boosts.</summary>
public static class ModifierContainer
{
    public sealed class Static;

    public sealed class Dynamic
    {
        /// <summary>
        /// The player's boosts by kind. Kinds without a boost have no entry. A boost that has run out may stay for up to a second.
        /// </summary>
        public Dictionary<ModifierType, List<ModifierDynamic>> All = [];

        public bool Have(ModifierType type) => Count(type) > 0;

        public int Count(ModifierType type) => All.TryGetValue(type, out var list) ? list.Count : 0;
    }

    public sealed class Persistent
    {
        public List<ModifierPersistent> Modifiers = [];

        /// <summary>The time of the save, in seconds since 1970 on the game's clock.</summary>
        public long Timestamp;
    }

    public sealed class Events
    {
        public Subject<ModifierDynamic> ModifierAdded = new();
        public Subject<ModifierDynamic> ModifierRemoved = new();
    }
}
