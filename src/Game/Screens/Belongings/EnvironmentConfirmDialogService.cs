/*
 * Asks for a last confirmation before a belonging is bought. Show keeps the prototype and opens
 * the dialog; DoFill then writes the texts, price and picture from it and binds the buy button to
 * Buy. Buy checks the money again, waits for the bankruptcy warning and only then hands over to
 * BuyProperty, which hides the dialog and starts the purchase. The steps share the _prototype
 * field, so Show must set it before the dialog is filled.
 */
namespace Tovlin.Screens.Belongings;

/// <summary>The last look at a belonging before it is bought.</summary>
public sealed class EnvironmentConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<EnvironmentConfirmDialogView>(context, api, ui)
{
    private EnvironmentPropertyPrototype _prototype = null!;

    public override ViewType ViewType => TovlinViewType.EnvironmentConfirmDialogView;

    private UiToolsHub Tools => _api.UiTools;

    public void Show(EnvironmentPropertyPrototype item)
    {
        // While the dialog is open a second call is ignored, so _prototype can't change under the
        // item on screen.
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
        _view.ExpencesText.Text = Tools.MoneyText(-_prototype.Monthly);
        _view.Bonus.Text = EnvironmentBonus.DescribeShort(_prototype);
        _view.Bonus.Object.SetActive(_view.Bonus.Text.Length > 0);
        // A cost of 0 shows the accept text instead of a price.
        Tools.ButtonText(_view.BuyButton, _prototype.Cost != 0 ? Tools.MoneyText(_prototype.Cost) : Text("ui.button.accept"));
        if (IsEnough())
            Tools.ButtonBuy(_view.BuyButton);
        else
            Tools.ButtonDisabled(_view.BuyButton);
        FillArt();
        _view.BuyButton.ReBind(() => Buy().Forget($"buying {_prototype.ID}"));
        return Task.CompletedTask;
    }

    private void FillArt()
    {
        var type = _prototype.Type;
        _view.HomeFrame.SetActive(type == PropertyType.Home);
        _view.ThingFrame.SetActive(type != PropertyType.Home);
        _view.Transport.Object.SetActive(type == PropertyType.Transport);
        _view.All.Object.SetActive(type != PropertyType.Transport);
        if (type == PropertyType.Home)
            _spriteService.SetHomeOnMainScreen(_view.Home, _prototype.Key).Forget("showing a home");
        else
            Tools.DoSprite(type == PropertyType.Transport ? _view.Transport : _view.All, _prototype.Key);
    }

    /// <summary>The price and the first month, whichever is more.</summary>
    private bool IsEnough() => _api.IsEnoughMoney(Math.Max(_prototype.Cost, _prototype.Monthly));

    /// <summary>
    /// The balance may have changed since DoFill styled the button, so it is checked again. The
    /// warning is awaited, and the dialog may be closed meanwhile; IsViewActive then stops the
    /// purchase.
    /// </summary>
    private async Task Buy()
    {
        if (!IsEnough())
            Tools.GoToIapShopWithAlert(Hide);
        else if (await _context.Services.Warnings.CheckBankruptTips(_prototype, _prototype.Monthly, _prototype.Cost) && IsViewActive)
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
