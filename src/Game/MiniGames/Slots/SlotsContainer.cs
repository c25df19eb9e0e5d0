using R3;

namespace Tovlin.MiniGames.Slots;

/// <summary>The data of the slot machine.</summary>
[Pending("the slot machine")]
public sealed class SlotsContainer
{
    public sealed class Static
    {
        public SlotsConfig? Config;
    }

    public sealed class Dynamic
    {
        public int TotalSpinsCount;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
        public Subject<Unit> OnSpin = new();
        public Subject<Unit> OnWin = new();
    }
}
