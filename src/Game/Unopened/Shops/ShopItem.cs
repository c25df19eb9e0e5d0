namespace Tovlin.Unopened.Shops;

/// <summary>A block of a shop's page. The page hands it the game, and then its record.</summary>
public abstract class ShopItem<T> : InnerView<T>
{
    protected GameApi _gameApi = null!;
    protected Context _context = null!;

    protected TovlinSpriteService Sprites => _gameApi.Services.Sprites;

    public override void Construct(GameApi api, Context context) => (_gameApi, _context) = (api, context);
}

public readonly record struct OneSideShopData(string Title, string IapId, string Icon);

/// <param name="Title">A text key.</param>
/// <param name="Description">Shown as it is.</param>
/// <param name="IapId">The product.</param>
/// <param name="Icon">Key of a picture.</param>
public readonly record struct TwoSideShopData(string Title, string Description, string IapId, string Icon);

public readonly record struct EndlessShopData(string OfferId);

public sealed record TicketShopData(string IapId, int Amount, int OldAmount);

public sealed record LifeTimeShopData(string IapId, string Text);

/// <summary>A part of a shop that can be switched off.</summary>
public readonly record struct ProductSettings<T>(bool Active, List<T> Elements);
