using R3;

namespace Tovlin.Features.Gyms;

/// <summary>The data of the gym.</summary>
public static class GymContainer
{
    public const int NoActivity = -1;

    public sealed class Static
    {
        public const string Path = "Gym";

        public List<GymLevelPrototype> List = [];
    }

    public sealed class Dynamic
    {
        /// <summary>The hero's strength: the index of the present row of the table.</summary>
        public int Level;
        public int Points;

        /// <summary>When the activity ends, on the game's clock; the smallest date while there is none.</summary>
        public DateTime ActivityEndTime;
        public int CurrentActivityIndex = NoActivity;
    }

    public sealed class Persistent
    {
        public int Level;
        public int Points;
        public int CurrentActivityIndex = NoActivity;
        public DateTime ActivityEndTime;
    }

    public sealed class Events
    {
        public Subject<Unit> OnUpdated = new();
    }
}
