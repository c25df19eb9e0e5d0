/*
 * Shows the income of a business and what its next star adds, with two buttons for getting that
 * star. Show stores the business before ShowImpl, because the dialog is filled from it. OnUpgrade
 * asks the business service for the star and refreshes the dialog at once. OnAd shows an advert
 * first, asks for the star without cost, and then confirms it in a message.
 */
using System.Numerics;

namespace Tovlin.Unopened.Windows;

/// <summary>Gives a business its next star, either when its income was collected often enough or for an advert.</summary>
public sealed class UpgradeBusinessDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<UpgradeBusinessDialogView>(context, api, ui)
{
    private BusinessEntity _business = null!;

    public override ViewType ViewType => TovlinViewType.UpgradeBusinessDialogView;

    private BusinessService Businesses => _context.Services.Business;

    public void Show(BusinessEntity business)
    {
        // While the dialog is open, further calls are ignored, so the business doesn't change
        // under its buttons.
        if (IsViewActive)
            return;
        _business = business;
        ShowImpl();
    }

    protected override Task DoFill(UpgradeBusinessDialogView view)
    {
        _api.UiTools.ButtonAds(view.AdButton, _api.UiTools.AdText("ui.button.ad.free"));
        view.AdButton.ReBind(OnAd);
        view.UpgradeButton.ReBind(OnUpgrade);
        view.Subscribe(_context.Events.Currency.OnCurrencyUpdated, StyleUpgradeButton);
        FillTexts();
        StyleUpgradeButton();
        return Task.CompletedTask;
    }

    private static string PerMonth(float income) => $"{income.ToReadableString()} {Text("label_text_per_month")}";

    /// <summary>
    /// Two legs are one pulse, four are two. The scale goes back to 1 first, because a pulse that
    /// was stopped halfway would otherwise become the new resting size.
    /// </summary>
    private static void Pulse(Placement target, int legs)
    {
        target.StopAnimations();
        target.LocalScale = Vector3.One;
        target.ScaleTo(1.1f, 0.125f).ThereAndBack(legs);
    }

    private void StyleUpgradeButton() => _api.UiTools.ButtonBuy(_view.UpgradeButton);

    private void FillTexts()
    {
        var income = Businesses.GetIncome(_business);
        var isFull = Businesses.MaxUpgrades(_business);
        _view.Title.Text = Text("ui.business.popup.upgrade.title", _business.Stars);
        _view.IncomeText.Text = PerMonth(income);
        // The gain is the income with one more star minus the present income: 150 and 100 give 50.
        // With all stars it is 0, and no income is requested for a star beyond the last.
        _view.AddIcomeText.Text = PerMonth(isFull ? 0 : Businesses.GetIncome(_business, _business.Stars + 1) - income);
    }

    private void OnUpgrade()
    {
        // GetStar returns false if it gave no star; the dialog then stays as it is, without
        // effects.
        if (!Businesses.GetStar(_business, free: false))
            return;
        _context.Services.FxService
            .TextFlyFx(_view.FxPositionStart.Position, _view.FxPositionEnd.Position, Text("ui.business.upgraded"))
            .Forget("showing a new star of a business");
        Pulse(_view.IncomeOld, legs: 2);
        Pulse(_view.IncomeNew, legs: 4);
        FillTexts();
        StyleUpgradeButton();
    }

    private void OnAd()
    {
        // With all stars, there is nothing left to get for an advert.
        var business = _business;
        if (Businesses.MaxUpgrades(business))
            return;
        // The callback uses the local variable, so the star goes to the business for which the
        // advert was started, even if the field has changed by then.
        _api.Ad.ShowAd(AdRewardPlacement.business_upgrade, () =>
        {
            if (Businesses.GetStar(business, free: true))
                ShowNewStar(business).Forget("showing a new star of a business");
        });
    }

    /// <summary>
    /// The texts of the dialog are refreshed only when the player accepts this message.
    /// </summary>
    private Task ShowNewStar(BusinessEntity business) => _ui.ShowConfirm(new()
    {
        Title = Text("alert_title_success"),
        Info = Text("ui.business.popup.upgraded", business.Stars),
        OkText = Text("ui.button.accept"),
        OnOkAction = FillTexts,
    });
}
