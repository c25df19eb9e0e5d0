namespace Tovlin.Monetization.Offers;

/// <summary>The data of offers.</summary>
[Pending("offers")]
public sealed class IapOffersNewContainer
{
    public sealed class Static
    {
    }

    public sealed class Persistent
    {
    }
}
