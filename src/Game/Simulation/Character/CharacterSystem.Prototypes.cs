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
    public sealed class PhraseData(string id, PhraseType phraseType, CharacterEmotionType emotion, string[] values)
    {
        private readonly List<string> _unsaid = [];
        private string _said = "";

        public string Id => id;

        public PhraseType PhraseType => phraseType;

        public CharacterEmotionType Emotion => emotion;

        public string[] Values => values;

        /// <summary>One of the keys; empty when there is none. Each has its turn before one comes again, none twice in a row.</summary>
        public string AnyKey()
        {
            if (_unsaid.Count == 0)
                _unsaid.AddRange(values);
            var others = _unsaid.FindAll(key => key != _said);
            _said = ListsExtensions.GetRandom(others.Count > 0 ? others : _unsaid) ?? "";
            _unsaid.Remove(_said);
            return _said;
        }
    }
}
