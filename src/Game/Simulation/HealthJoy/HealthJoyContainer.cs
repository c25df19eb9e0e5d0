namespace Tovlin.Simulation.HealthJoy;

/// <summary>The tables of health and joy, and the state of their shop.</summary>
public static class HealthJoyContainer
{
    public sealed class Static
    {
        public CollectionRepository<PersonalPropertyPrototype> HealthPrototype = new();
        public CollectionRepository<HealthStorePrototype> HealthStorePrototype = new();
        public CollectionRepository<PersonalPropertyPrototype> JoyPrototype = new();
        public CollectionRepository<JoyStorePrototype> JoyStorePrototype = new();
        public CollectionRepository<JoyService.JoyPenaltiesPrototype> JoyPenaltiesPrototype = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The date from which each thing can be bought again, by its id. Dates are those of the game's calendar.</summary>
        public Dictionary<string, DateTime> RestoreCooldown = [];
    }

    public sealed class Persistent
    {
        public Dictionary<string, DateTime> RestoreCooldown = [];
    }

    public sealed class Events;
}
