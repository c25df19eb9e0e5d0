/*
 * Draws a shop card and swaps its button for a check mark once the feature is owned. Fill must
 * come first, since it stores the API that UpdateStatus needs; the mark is then checked again
 * whenever a view closes.
 */
using R3;

namespace Tovlin.Monetization.Shops;

/// <summary>A large card of the shop. The shop sets the price and the action of its button.</summary>
public sealed class IapShopOfferView : RefreshingCell
{
    public Label Title = null!;
    public Label Description = null!;
    public Image Image = null!;
    public UIButton Button = null!;
    public SceneObject Check = null!;

    private GameApi? _api;
    private IDisposable? _watch;

    public void Fill(Context context, GameApi api, IapShopItemPrototype item)
    {
        _api = api;
        // A refilled card would otherwise keep updating itself for its previous item too.
        _watch?.Dispose();
        _watch = context.DynamicData.UI.ClosedViewStream.Subscribe(_ => UpdateStatus(item));
        UpdateStatus(item);
        Title.Text = Text(item.Title);
        Description.Text = Text(item.Description).Replace("\n", "<line-height=150%>\n");
        api.UiTools.DoSprite(Image, item.Image);
    }

    public void UpdateStatus(IapShopItemPrototype item)
    {
        var isBought = _api!.IAP.IsBought(item.SoldFeatureCheckType);
        Check.SetActive(isBought);
        Button.Object.SetActive(!isBought);
    }

    /// <summary>
    /// Unlike OnEnded, this also gives the sprite back.
    /// </summary>
    public void Release()
    {
        _api?.UiTools.ReleaseSprite(Image);
        _watch?.Dispose();
    }

    protected override void OnEnded() => _watch?.Dispose();
}
