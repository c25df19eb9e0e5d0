using R3;

namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The hero's mood, from low to high.</summary>
public enum Emotion
{
    Sad = 0,
    Neutral = 1,
    Happy = 2,
}

/// <summary>The data of the hero.</summary>
public static class PlayerInfoContainer
{
    /// <summary>The hero's name until the player chooses another. It is the same in every language.</summary>
    public const string FirstName = "Felix Crumb";

    public sealed class Static;

    public sealed class Dynamic
    {
        public string SupportKey = "";
        public string Name = "";

        /// <summary>How many lives the player had before this one.</summary>
        public int Life;

        /// <summary>What the hero has died of. The game loop sees it and ends the life.</summary>
        public DeathType Dead;

        /// <summary>The hero's age in years; 0 before a life has begun.</summary>
        public int Age;
        public bool NameChanged;

        /// <summary>Whether the player should now be asked for a name.</summary>
        public bool NeedToChange;

        /// <summary>The day of the game's calendar on which the hero dies of old age.</summary>
        public DateTime AgeDeathTime;
        public TimeSpan LifeTimeLeft;
        public int RevivesCount;
        public ReactiveProperty<Emotion> CurrentEmotion = new();

        /// <summary>How old the hero looks, 0 to 4.</summary>
        public ReactiveProperty<int> GrowOldState = new();
    }

    public sealed class Events
    {
        public Subject<string> OnNameChanged = new();
        public Subject<int> AgeChanged = new();

        /// <summary>Comes when the time that the hero has left changes. It passes his age.</summary>
        public Subject<int> AgeLeftChanged = new();
    }
}
