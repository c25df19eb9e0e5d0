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

        public List<string> CompletedJoke = [];
        public ReactiveProperty<bool> IsChangePropertyInProcess = new();
        public ReactiveProperty<bool> IsPhraseInProcess = new();

        /// <summary>Something new comes onto the main screen, or is about to.</summary>
        public bool HasNews => UpdatedProperty.Count > 0 || IsChangePropertyInProcess.Value;

        /// <summary>What was left unsaid and unseen belongs to the life that has ended.</summary>
        public void Forget()
        {
            NextCharacterMainMenuDialog.Clear();
            UpdatedProperty.Clear();
            SpokenPhrase = PendingFoodBoughtPhrase = null;
            IsChangePropertyInProcess.Value = IsPhraseInProcess.Value = false;
        }
    }

    public sealed class Persistent
    {
        public List<string> CompletedJoke = [];
    }
}
