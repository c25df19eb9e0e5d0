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

/// <summary>The data of what the hero says.</summary>
public static class CharacterContainer
{
    public sealed class Dynamic
    {
        /// <summary>The phrases that the hero will say on the main screen, the newest of each kind.</summary>
        public Dictionary<PhraseType, CharacterPhrase> NextCharacterMainMenuDialog = [];

        /// <summary>The phrase that the hero is saying now.</summary>
        public CharacterPhrase? SpokenPhrase;

        /// <summary>The hero's phrase about the food bought last. He says it when the food market closes.</summary>
        public CharacterPhrase? PendingFoodBoughtPhrase;

        /// <summary>The things bought since the main screen last showed them, at most one of each kind, the latest at the end.</summary>
        public List<BaseElementPrototype> UpdatedProperty = [];

        public List<string> CompletedJoke = [];
        public ReactiveProperty<bool> IsChangePropertyInProcess = new();
        public ReactiveProperty<bool> IsPhraseInProcess = new();

        /// <summary>Whether the main screen is showing a new purchase, or has one to show.</summary>
        public bool HasNews => UpdatedProperty.Count > 0 || IsChangePropertyInProcess.Value;

        /// <summary>Drops all phrases and purchases that the main screen hasn't shown, because the life has ended.</summary>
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
