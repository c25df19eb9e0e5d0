/*
 * Binds the button to buying the product named in the general settings, and then confirms the
 * purchase with a dialog that compares the death date before and after it.
 */
namespace Tovlin.Unopened.Shops;

/// <summary>Sells additional years of life, and then shows how long the hero can live.</summary>
public sealed class ShopIapLifetimeView : TovlinInnerView
{
    public UIButton Buy = null!;
    public Label Price = null!;

    private GameApi _api = null!;
    private Context _context = null!;

    /// <summary>
    /// Read from the player's data at each use, so TellNewDate gets the date as it is then.
    /// </summary>
    private DateTime DeathDate => _context.DynamicData.PlayerInfo.AgeDeathTime;

    public override void Construct(GameApi api, Context context) => (_api, _context) = (api, context);

    protected override void FillInternal(TaskWaiter waiter)
    {
        var productId = _context.StaticData.GeneralSettings.LifeTimeIapId;
        _api.ShowPrice(productId, Price);
        ReBindClick(Buy, () =>
        {
            // Taken at the click, because by the time the callback runs the date may have moved
            // and the old one could no longer be shown.
            var before = DeathDate;
            _api.IAP.BuyProduct(productId, () => TellNewDate(before));
        });
    }

    private void TellNewDate(DateTime before) => _api.Ui.ShowConfirm(new()
    {
        Title = Text("alert_title_success"),
        Info = Text("ui.alert.lifetime_increased").Format(before.ToShortDateString(), DeathDate.ToShortDateString()),
        OkText = Text("ui.button.accept"),
    }).Forget("telling how long the life lasts");
}
