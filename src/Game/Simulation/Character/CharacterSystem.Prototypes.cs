namespace Tovlin.Simulation.Character;

public sealed partial class CharacterSystem
{
    /// <summary>What the hero says on an occasion. The id may be the key of a thing, then the phrases are about it.</summary>
    public sealed class PhrasePrototype : IId
    {
        public string ID { get; set; } = "";

        public PhraseType Type { get; set; }

        public CharacterEmotionType Emotion { get; set; }

        /// <summary>Text keys, parted by commas.</summary>
        public string Phrases { get; set; } = "";
    }

    /// <summary>A row of the table with its text keys taken apart.</summary>
    public sealed record PhraseData(string Id, PhraseType PhraseType, CharacterEmotionType Emotion, string[] Values)
    {
        /// <summary>One of the keys; empty when there is none.</summary>
        public string AnyKey() => Values.GetRandom() ?? "";
    }
}
