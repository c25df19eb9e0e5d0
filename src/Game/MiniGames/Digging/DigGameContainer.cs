using System.Numerics;
using R3;

namespace Tovlin.MiniGames.Digging;

/// <summary>The data of the digging game.</summary>
public sealed class DigGameContainer
{
    public enum EEventFinishReason
    {
        TimeEnd = 0,
        Finished = 1,
    }

    public sealed class Static
    {
        public const string Path = "DigGame";

        public CollectionRepository<DigLevelPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The position of the shovel icon when the player last ran out of shovels.</summary>
        public Vector3 DigsPosition;
        public bool IsTutorialFinished;

        /// <summary>The levels of the present round; null between two rounds.</summary>
        public DigMiniGameCurrentEventData? CurrentEvent;
        public DigMiniGameLevelData? CurrentLevelData;

        /// <summary>When the player opened the window, in seconds since 1970.</summary>
        public long EnterTime;
        public int TotalEntersCount;
        public int TotalDigCount;
        public int TotalChestCount;
        public long EnergyCount = 5;
        public List<string> EnergyGot = [];

        /// <summary>While this is set, the game can't be opened.</summary>
        public bool IsFinished;

        public bool IsWorthAVisit => EnergyCount >= 4;
    }

    public sealed class Persistent
    {
        public bool IsTutorialFinished;
        public DigMiniGameCurrentEventData? CurrentEvent;
        public double EnterTime;
        public int EntersCount;
        public int TotalDigCount;
        public int TotalChestCount;
        public long EnergyCount;
        public List<string> EnergyGot = [];
    }

    public sealed class Events
    {
        public Subject<DigMiniGameLevelData?> OnLevelChanged = new();
        public Subject<EEventFinishReason> OnEventFinished = new();
        public Subject<DigMiniGameCurrentEventData> OnEventStarted = new();

        /// <summary>Unused.</summary>
        public Subject<string> OnKeyCollected = new();
        public Subject<long> OnEnergyChanged = new();

        /// <summary>Fires when a cell was opened.</summary>
        public Subject<Unit> OnDig = new();

        /// <summary>Fires when the reward of a level was paid.</summary>
        public Subject<Unit> OnChest = new();
    }
}
