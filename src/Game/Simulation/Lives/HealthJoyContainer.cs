/*
 * Holds the prototypes that health and joy share, while its types for running state and the save
 * have no members.
 */
namespace Tovlin.Simulation.Lives;

/// <summary>The data of health and joy.</summary>
[Pending("health and joy")]
public sealed class HealthJoyContainer
{
    public sealed class Static
    {
        public CollectionRepository<PersonalPropertyPrototype> HealthPrototype = new();
        public CollectionRepository<HealthStorePrototype> HealthStorePrototype = new();
        /// <summary>
        /// Has the same element type as HealthPrototype, so only the choice of repository tells joy
        /// entries from health entries.
        /// </summary>
        public CollectionRepository<PersonalPropertyPrototype> JoyPrototype = new();
        public CollectionRepository<JoyStorePrototype> JoyStorePrototype = new();
        public CollectionRepository<JoyService.JoyPenaltiesPrototype> JoyPenaltiesPrototype = new();
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
