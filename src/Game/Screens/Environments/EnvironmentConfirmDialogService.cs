namespace Tovlin.Screens.Environments;

/// <summary>The dialog in which the player confirms the purchase of a thing.</summary>
public sealed class EnvironmentConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<EnvironmentConfirmDialogView>(context, api, ui)
{
    private EduEnvWorkPrototype _prototype = null!;

    public override ViewType ViewType => TovlinViewType.EnvironmentConfirmDialogView;

    private UiToolsHub Tools => _api.UiTools;

    private PropertyLogicService Properties => _context.Services.Properies;

    private (float Price, float Monthly) Costs => (Properties.PriceOf(_prototype), Properties.MonthlyCostOf(_prototype));

    public void Show(EduEnvWorkPrototype item)
    {
        if (IsViewActive)
            return;
        _prototype = item;
        ShowImpl();
    }

    protected override Task DoFill(EnvironmentConfirmDialogView view)
    {
        var (price, monthly) = Costs;
        _view.Title.Text = Text(_prototype.Title);
        _view.Description.Text = _prototype.Description.IsValid() ? Text(_prototype.Description) : "";
        _view.ExpencesTitle.Text = Text(_prototype.Type == PropertyType.Relations ? "love.month" : "env_buy_window.expenses");
        _view.ExpencesText.Text = $"{Tools.MoneyText(-monthly)} {Text("label_text_per_month")}";
        if (_prototype is EnvironmentPropertyPrototype thing)
            ShowChange(thing, _dynamic.Environment[thing.Type].Current.Prototype);
        ShowShortfall();
        Tools.ButtonText(_view.BuyButton, price != 0 ? Tools.MoneyText(price) : Text("ui.button.accept"));
        if (IsEnough())
            Tools.ButtonBuy(_view.BuyButton);
        else
            Tools.ButtonDisabled(_view.BuyButton);
        FillArt();
        _view.SellButton.Object.SetActive(false);
        _view.BuyButton.ReBind(() => Buy().Forget($"buying {_prototype.ID}"));
        return Task.CompletedTask;
    }

    /// <summary>Shows the monthly cost and the bonuses of the thing beside those of the present one.</summary>
    private void ShowChange(EnvironmentPropertyPrototype thing, EnvironmentPropertyPrototype current)
    {
        var (before, after) = (Properties.MonthlyCostOf(current), Properties.MonthlyCostOf(thing));
        _view.ExpencesNow.Text = before > 0 && before != after ? $"{Tools.MoneyText(-before)} →" : "";
        _view.ExpencesNow.Object.SetActive(_view.ExpencesNow.Text.Length > 0);
        _view.Bonuses.Bind(
            EnvironmentBonus.ChangesBy(thing, current),
            ((PropertyType Type, string Words) change, MonthLine line) =>
            {
                line.Words.Text = $"{$"{change.Type}".SpriteTag()} {Text(Properties.GetPropertyName(change.Type))}";
                line.Sum.Text = change.Words;
            });
    }

    /// <summary>Shows how much money would be missing each month. Hidden while the hero has no job.</summary>
    private void ShowShortfall()
    {
        var left = _context.Services.Income.TotalWith(_prototype);
        _view.ShortfallRow.SetActive(left < 0 && _dynamic.Work.HasWork);
        _view.Shortfall.Text = $"{Tools.MoneyText(left)} {Text("label_text_per_month")}";
    }

    private void FillArt()
    {
        var type = _prototype.Type;
        _view.HomeFrame.SetActive(type == PropertyType.Home);
        _view.ThingFrame.SetActive(type != PropertyType.Home);
        var image = new ThingArt(_view.All, _view.Relation_Clothes, _view.Transport, _view.Home).Show(type);
        if (type == PropertyType.Home)
            _spriteService.SetHomeOnMainScreen(image, _prototype.Key).Forget("showing a home");
        else
            Tools.DoSprite(image, _prototype.Key);
        if (type != PropertyType.Relations)
            return;

        // The partner looks as on the card that has opened this dialog.
        var moment = World.Current.Views.Find("environments/LoveMoment")!.Create(_view.Evening).Get<MomentView>()!;
        moment.Partner!.Key = _prototype.Key;
        moment.Fill(_api, Emotion.Happy).Forget("showing the hero with his partner");
    }

    /// <summary>Whether the player can pay the price or the first month, whichever is higher.</summary>
    private bool IsEnough() => _api.IsEnoughMoney(Math.Max(Costs.Price, Costs.Monthly));

    private async Task Buy()
    {
        if (!IsEnough())
            Tools.GoToIapShopWithAlert(Hide);
        else if (await _context.Services.Warnings.CheckBankruptTips(_prototype, Costs.Monthly, Costs.Price) && IsViewActive)
            await BuyProperty();
    }

    /// <summary>
    /// Closes the market and the dialog, and buys the thing. They close first, so that a second tap buys nothing and the main screen shows
    /// the new thing.
    /// </summary>
    private async Task BuyProperty()
    {
        CloseSelfAndParent();
        await _api.BuyPropertyFromShop(_prototype, null);
    }

    private void CloseSelfAndParent()
    {
        _context.Services.EnvironmentScreen.Hide();
        Hide();
    }
}
