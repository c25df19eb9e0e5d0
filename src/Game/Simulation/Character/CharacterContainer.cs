using R3;

namespace Tovlin.Simulation.Character;

/// <summary>Something that the hero says, in the player's language.</summary>
public sealed class CharacterPhrase
{
    public const float UsualTimeMs = 4000;

    public string Phrase = "";
    public bool Paused;
    public CharacterEmotionType Emotion;
    public float AutocloseTimerMs = UsualTimeMs;
    public PhraseType Type;
}

/// <summary>The data of the character.</summary>
public static class CharacterContainer
{
    public sealed class Dynamic
    {
        /// <summary>What waits to be said on the main screen, the newest of each kind.</summary>
        public Dictionary<PhraseType, CharacterPhrase> NextCharacterMainMenuDialog = [];

        /// <summary>The one of them that he says now.</summary>
        public CharacterPhrase? SpokenPhrase;

        /// <summary>What is said about the last meal, once the market has closed.</summary>
        public CharacterPhrase? PendingFoodBoughtPhrase;

        /// <summary>What was bought last of each kind, the latest at the end.</summary>
        public List<BaseElementPrototype> UpdatedProperty = [];

        /// <summary>Kinds of which he now has less than before: nothing to be glad of.</summary>
        public HashSet<PropertyType> Losses = [];

        /// <summary>The kind of thing that he mourns for, until that day.</summary>
        public PropertyType Lost;
        public DateTime GriefEnds;

        /// <summary>Until then he is glad of something new, however he is.</summary>
        public DateTime PrideEnds;
        public List<string> CompletedJoke = [];

        /// <summary>The text keys of what was said, the latest at the end. The player remembers them in his next life, too.</summary>
        public List<string> Said = [];
        public ReactiveProperty<bool> IsChangePropertyInProcess = new();
        public ReactiveProperty<bool> IsPhraseInProcess = new();

        /// <summary>Something new comes onto the main screen, or is about to.</summary>
        public bool HasNews => UpdatedProperty.Count > 0 || IsChangePropertyInProcess.Value;

        /// <summary>What was left unsaid and unseen belongs to the life that has ended.</summary>
        public void Forget()
        {
            NextCharacterMainMenuDialog.Clear();
            UpdatedProperty.Clear();
            Losses.Clear();
            GriefEnds = PrideEnds = default;
            SpokenPhrase = PendingFoodBoughtPhrase = null;
            IsChangePropertyInProcess.Value = IsPhraseInProcess.Value = false;
        }
    }

    public sealed class Persistent
    {
        public List<string> CompletedJoke = [];
        public List<string> Said = [];
    }
}
