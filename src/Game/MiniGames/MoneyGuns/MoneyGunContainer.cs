using R3;

namespace Tovlin.MiniGames.MoneyGuns;

/// <summary>The data of the money gun.</summary>
[Pending("the money gun")]
public sealed class MoneyGunContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
        public Subject<(double Money, float SpentTime)> OnCollect = new();
    }
}
