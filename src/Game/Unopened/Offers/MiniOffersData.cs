namespace Tovlin.Unopened.Offers;

/// <summary>What the small card of a timed offer is filled with.</summary>
public sealed record MiniOffersData(
    Events Events, StaticData Static, DynamicData Dynamic, GameApi GameApi, TovlinSpriteService SpriteService);

public readonly record struct StarterPackShopData(string OfferId);

/// <summary>A card whose page waits for its pictures after filling it.</summary>
public interface IAsyncInit
{
    Task Init();
}
