namespace Tovlin.Screens.Environments;

/// <summary>The last look at a belonging before it is bought.</summary>
public sealed class EnvironmentConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<EnvironmentConfirmDialogView>(context, api, ui)
{
    private EduEnvWorkPrototype _prototype = null!;

    public override ViewType ViewType => TovlinViewType.EnvironmentConfirmDialogView;

    private UiToolsHub Tools => _api.UiTools;

    private (float Price, float Monthly) Costs => _prototype switch
    {
        EnvironmentPropertyPrototype thing => (thing.Cost, thing.Monthly),
        EducationPropertyPrototype course => (course.Cost, course.Monthly),
        _ => (0, 0),
    };

    public void Show(EduEnvWorkPrototype item)
    {
        if (IsViewActive)
            return;
        _prototype = item;
        ShowImpl();
    }

    protected override Task DoFill(EnvironmentConfirmDialogView view)
    {
        _view.Title.Text = Text(_prototype.Title);
        _view.Description.Text = _prototype.Description.IsValid() ? Text(_prototype.Description) : "";
        _view.ExpencesTitle.Text = Text("env_buy_window.expenses");
        _view.ExpencesText.Text = $"{Tools.MoneyText(-Costs.Monthly)} {Text("label_text_per_month")}";
        _view.Bonus.Text = _prototype is EnvironmentPropertyPrototype thing ? EnvironmentBonus.DescribeShort(thing) : "";
        _view.Bonus.Object.SetActive(_view.Bonus.Text.Length > 0);
        Tools.ButtonText(_view.BuyButton, Costs.Price != 0 ? Tools.MoneyText(Costs.Price) : Text("ui.button.accept"));
        if (IsEnough())
            Tools.ButtonBuy(_view.BuyButton);
        else
            Tools.ButtonDisabled(_view.BuyButton);
        FillArt();
        _view.SellButton.Object.SetActive(false);
        _view.BuyButton.ReBind(() => Buy().Forget($"buying {_prototype.ID}"));
        return Task.CompletedTask;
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
    }

    /// <summary>The price and the first month, whichever is more.</summary>
    private bool IsEnough() => _api.IsEnoughMoney(Math.Max(Costs.Price, Costs.Monthly));

    private async Task Buy()
    {
        if (!IsEnough())
            Tools.GoToIapShopWithAlert(Hide);
        else if (await _context.Services.Warnings.CheckBankruptTips(_prototype, Costs.Monthly, Costs.Price) && IsViewActive)
            await BuyProperty();
    }

    /// <summary>
    /// The dialog goes first, so a second tap buys nothing. The market goes, too: the new thing comes onto the main screen.
    /// </summary>
    private async Task BuyProperty()
    {
        Hide();
        await _api.BuyPropertyFromShop(_prototype, TovlinViewType.EnvironmentScreenWindowView);
    }
}
