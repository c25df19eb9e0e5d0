namespace Tovlin.App.Hubs;

/// <content>What a player hears who can't afford something.</content>
public sealed partial class UiToolsHub
{
    /// <summary>From here on months are hard to imagine.</summary>
    private const int ManyMonths = 24;

    /// <summary>Tells how much is missing for a price, and when it will be there. Returns whether the player asks for the shop.</summary>
    public async Task<bool> TellMissingMoney(double price)
    {
        PlayForbidden();

        // Money comes in parts of a coin. Who lacks one of them must not hear that he needs nothing more.
        var (wantsShop, missing) = (false, Math.Ceiling(price - _data.Currency.Money.Value));
        await _ui.ShowConfirm(new ConfirmDialogService.Data(
            Text("alert_title_warning"), $"<b>{Text("warning.missing.money", MoneyText(missing))}</b>{TimeToEarn(missing)}")
        {
            Buttons =
            {
                new(Text("button_title_go_to_shop"), () => wantsShop = true, ConfirmDialogService.ButtonType.Cancel),
                new(Text("ui.button.ok"), null, ConfirmDialogService.ButtonType.Blue, IsCancel: true),
            },
        });
        return wantsShop;
    }

    /// <param name="price">More than the player has.</param>
    /// <param name="goToShop">Runs when he asks for the shop.</param>
    public void TellMissingMoney(double price, Action goToShop)
    {
        Ask().Forget("telling how much money is missing");

        async Task Ask()
        {
            if (await TellMissingMoney(price))
                goToShop();
        }
    }

    /// <summary>Nothing when this life is too short for it, or brings no money.</summary>
    private string TimeToEarn(double missing)
    {
        if (_data.Income.Total <= 0)
            return "";
        var months = Math.Ceiling(missing / _data.Income.Total);
        if (months > _data.PlayerInfo.LifeTimeLeft.TotalDays / PlayerUtils.DaysInMonth)
            return "";
        return "\n" + (months < ManyMonths
            ? Text("warning.missing.months", (int)months)
            : Text("warning.missing.years", (int)Math.Ceiling(months / PlayerUtils.MonthsInYear)));
    }
}
