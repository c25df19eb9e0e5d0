namespace Tovlin.Unopened.Shops;

/// <summary>The shop's card for another game of ours.</summary>
public sealed class CrossPromoView : ShopItem<CrossPromoSupplierData>, IAsyncInit, IDisposable
{
    [Wired]
    private UIButton _activate = null!;
    [Wired]
    private UIButton _info = null!;

    /// <summary>A picture for each game. Its object has the name of the game.</summary>
    [Wired]
    private List<SceneObject> _content = null!;
    [Wired]
    private List<RemoteImage> _remoteImages = null!;

    public override void Fill(CrossPromoSupplierData data)
    {
        base.Fill(data);
        _content.ShowOnly(game => game == data.Prototype.GameName);
        ReBindClick(_activate, () => ShowCrossPromo(data));
        ReBindClick(_info, () => ShowCrossPromo(data));
    }

    public Task Init() => RemoteImage.LoadAll(_remoteImages);

    public void Dispose() => _remoteImages.ForEach(image => image.Dispose());

    private void ShowCrossPromo(CrossPromoSupplierData supplier)
    {
        supplier.IsShowed = true;
        _gameApi.Services.CrossPromoApi.ShowSupplierPromo(supplier).Forget("recommending another game");
    }
}
