namespace Tovlin.Ui.Warnings;

/// <content>Warnings about money.</content>
public sealed partial class WarningHub
{
    private const int AlertAverageLevel = 5;
    private const int AlertLevelStep = 3;

    public enum BankruptResult
    {
        None = 0,
        Accept = 1,
        Refuse = 2,
    }

    private enum WayOut
    {
        Close,
        Shop,
        Advert,
    }

    /// <summary>
    /// Warns the player and offers the shop, or a month's salary for an advert. If he breaks the advert off, the warning comes again.
    /// </summary>
    /// <param name="info">Shown as it is.</param>
    /// <param name="messenger">The guest who says it. If it is null, the warning shows only a picture.</param>
    public async Task ShowAdShopWarning(string info, string? messenger = null)
    {
        WayOut way;
        do
        {
            way = await AskForWayOut(info, messenger);
        }
        while (way == WayOut.Advert && !await EarnByAdvert());

        if (way == WayOut.Shop)
            _ui.ShowShop(IapShopLotType.None);
    }

    /// <summary>Whether a thing is so far above what the hero owns that the player should confirm the purchase.</summary>
    public bool IsBankruptAlert(BaseElementPrototype prototype)
    {
        var levels = _dynamic.Environment.Map.Values
            .Where(kind => kind.Current.Type != PropertyType.Relations && kind.Current.ID.IsValid())
            .Select(kind => kind.Current.Level)
            .ToList();
        var average = levels.Count > 0 ? (float)levels.Sum() / levels.Count : 0;
        return average <= AlertAverageLevel && prototype.Level - average >= AlertLevelStep;
    }

    /// <summary>Asks the player to confirm a purchase that is far above what the hero owns. Returns whether to go on.</summary>
    public async Task<bool> CheckBankruptTips(BaseElementPrototype prototype, double monthly, double cost) =>
        !IsBankruptAlert(prototype) || await ShowBankruptTips(
            place => new IncomeBreakdown(_context).ShowMonthWith(place, prototype, monthly));

    /// <param name="month">Draws what a month would cost after the purchase. If it is null, the dialog shows only a picture.</param>
    public async Task<bool> ShowBankruptTips(Action<SceneObject>? month = null)
    {
        var result = BankruptResult.None;
        await WhenFree(() => _ui.ShowConfirm(new()
        {
            Title = Text("alert_title_warning"),
            Info = Text("ui.bancrupt.message"),
            SetArt = month is null ? image => _api.UiTools.DoSprite(image, "Wallet") : null,
            Scene = month,
            OkText = Text("ui.bancrupt.accept"),
            OnOkAction = () => result = BankruptResult.Accept,
            CancelText = Text("ui.bancrupt.cancel"),
            OnCancelAction = () => result = BankruptResult.Refuse,
        }));
        return result == BankruptResult.Accept;
    }

    /// <summary>Warns the player if his money and salary don't cover the costs of the month. Returns whether it did.</summary>
    public async Task<bool> CheckSoonBankruptTips()
    {
        var costs = _dynamic.Environment.Map.Values.Where(kind => kind.Current.ID.IsValid())
            .Sum(kind => Services.Environment.GetMonthlyCost(kind.Current))
            + Services.Education.GetMonthlyCost();
        if (_dynamic.Currency.Money.Value + _dynamic.Work.Salary - costs > 0)
            return false;
        var hasPartner = _dynamic.Environment[PropertyType.Relations].Current.ID.IsValid();
        await ShowAdShopWarning(Text("character_stat_money_zero"), hasPartner ? Messenger.Robin : Messenger.Dot);
        return true;
    }

    /// <summary>Shows the picture of a thing as soon as it is loaded.</summary>
    public async Task SetArt(Image image, BaseElementPrototype prototype)
    {
        await Services.Sprites.SetSprite(image, prototype);
        image.Activate();
    }

    /// <summary>Shows a warning with the offers. Returns <see cref="WayOut.Close"/> if the dialog ends without an answer.</summary>
    private async Task<WayOut> AskForWayOut(string info, string? messenger)
    {
        var way = WayOut.Close;
        var dialog = new ConfirmDialogService.Data(Text("alert_title_warning"), info)
        {
            SetArt = messenger is null ? image => _api.UiTools.DoSprite(image, "WalletIcon") : null,
            Drawing = messenger is null ? null : Messenger.Says(info, messenger, _context),
        }.CloseButton();
        dialog.BlueOKButton(Text("button_title_go_to_shop"), () => way = WayOut.Shop);
        dialog.AdButton(_api.UiTools.AdText("button_title_show_ad"), () => way = WayOut.Advert);
        await WhenFree(() => _ui.ShowConfirm(dialog));
        return way;
    }

    /// <summary>
    /// Shows an advert that pays a month's salary. Returns false if the player broke it off. If he went to the shop for tickets instead,
    /// the result is true, so that the warning doesn't come again.
    /// </summary>
    private async Task<bool> EarnByAdvert()
    {
        var (isEarned, isBrokenOff) = (false, false);
        await _api.Ad.ShowAdTickets(nameof(AdRewardPlacement.free_money_alert), Earn, () => isBrokenOff = true);
        isBrokenOff |= _dynamic.Ad.IsAdShows;
        await Flow.While(() => _dynamic.Ad.IsAdShows);
        return isEarned || !isBrokenOff;

        void Earn()
        {
            Services.Reward.Grant(nameof(ImmediateSalaryReward), 1);
            isEarned = true;
        }
    }
}
