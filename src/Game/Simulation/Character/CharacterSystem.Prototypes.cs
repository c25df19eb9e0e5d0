namespace Tovlin.Simulation.Character;

public sealed partial class CharacterSystem
{
    /// <summary>What the hero says on an occasion. If the id is the key of a thing, the phrases are about that thing.</summary>
    public sealed class PhrasePrototype : IId
    {
        public string ID { get; set; } = "";

        public PhraseType Type { get; set; }

        public CharacterEmotionType Emotion { get; set; }

        /// <summary>Text keys, separated by commas.</summary>
        public string Phrases { get; set; } = "";
    }

    /// <summary>A row of the phrase table with its text keys split into an array.</summary>
    public sealed record PhraseData(string Id, PhraseType PhraseType, CharacterEmotionType Emotion, string[] Values)
    {
        /// <summary>One of the text keys by chance; empty when there is none.</summary>
        public string AnyKey() => Values.GetRandom() ?? "";
    }
}
