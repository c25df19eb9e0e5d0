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

        /// <summary>The picture of the friend who says it, if it isn't the hero himself.</summary>
        public string Speaker { get; set; } = "";
    }

    /// <summary>A row of the table with its text keys taken apart.</summary>
    public sealed class PhraseData(string id, PhraseType phraseType, CharacterEmotionType emotion, string[] values)
    {
        private string[]? _order;
        private int _turn;

        public string Id => id;

        public PhraseType PhraseType => phraseType;

        public CharacterEmotionType Emotion => emotion;

        public string[] Values => values;

        /// <summary>
        /// One of the keys; empty when there is none. They are shuffled once and then go round, so that between two times of one all
        /// others are heard.
        /// </summary>
        public string AnyKey()
        {
            if (_order is null)
            {
                _order = [.. values];
                _order.Shuffle();
            }

            return _order.Length == 0 ? "" : _order[_turn++ % _order.Length];
        }
    }
}
