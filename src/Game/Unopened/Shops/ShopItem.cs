namespace Tovlin.Unopened.Shops;

/// <summary>The base of the cards in a shop. The shop calls <see cref="Construct"/> first, and then fills the card with its data.</summary>
public abstract class ShopItem<T> : InnerView<T>
{
    protected GameApi _gameApi = null!;
    protected Context _context = null!;

    protected TovlinSpriteService Sprites => _gameApi.Services.Sprites;

    public override void Construct(GameApi api, Context context) => (_gameApi, _context) = (api, context);
}

public readonly record struct OneSideShopData(string Title, string IapId, string Icon);

/// <param name="Title">The text key of the title.</param>
/// <param name="Description">The description itself, not its key.</param>
/// <param name="IapId">The id of the product.</param>
/// <param name="Icon">The key of the picture.</param>
public readonly record struct TwoSideShopData(string Title, string Description, string IapId, string Icon);

public readonly record struct EndlessShopData(string OfferId);

public sealed record TicketShopData(string IapId, int Amount, int OldAmount);

public sealed record LifeTimeShopData(string IapId, string Text);

/// <summary>The settings of a shop section, which can be inactive.</summary>
public readonly record struct ProductSettings<T>(bool Active, List<T> Elements);
