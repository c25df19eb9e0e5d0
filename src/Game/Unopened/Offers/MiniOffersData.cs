namespace Tovlin.Unopened.Offers;

/// <summary>The data that the small card of a timed offer needs.</summary>
public sealed record MiniOffersData(
    Events Events, StaticData Static, DynamicData Dynamic, GameApi GameApi, TovlinSpriteService SpriteService);

public readonly record struct StarterPackShopData(string OfferId);

/// <summary>A card with pictures that must be loaded after it is filled.</summary>
public interface IAsyncInit
{
    Task Init();
}
