using R3;

namespace Tovlin.Simulation.PlayerInfo;

/// <summary>How the hero feels, from low to high.</summary>
public enum Emotion
{
    Sad = 0,
    Neutral = 1,
    Happy = 2,
}

/// <summary>The data of the player.</summary>
public static class PlayerInfoContainer
{
    /// <summary>In every language, until the player chooses another.</summary>
    public const string FirstName = "Felix Crumb";

    public sealed class Static;

    public sealed class Dynamic
    {
        public string SupportKey = "";
        public string Name = "";

        /// <summary>How many lives there were before this one.</summary>
        public int Life;

        /// <summary>What has ended the life; the game loop takes care of it.</summary>
        public DeathType Dead;

        /// <summary>0 before a life has begun.</summary>
        public int Age;
        public bool NameChanged;

        /// <summary>It is time to ask for a name.</summary>
        public bool NeedToChange;

        /// <summary>The day of the game's calendar on which old age ends the life.</summary>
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

        /// <summary>The time that is left has changed; the number is the age.</summary>
        public Subject<int> AgeLeftChanged = new();
    }
}
