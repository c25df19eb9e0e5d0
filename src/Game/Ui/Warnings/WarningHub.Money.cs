namespace Tovlin.Ui.Warnings;

/// <content>Warnings about money.</content>
public sealed partial class WarningHub
{
    private const int ComfortableLevel = 5;
    private const int DaringStep = 3;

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
        Saving,
    }

    /// <summary>
    /// What the player should have instead of something dearer, while his money won't last and he has been told so. He is told again only
    /// when it gets worse; until then the door to it reminds of it.
    /// </summary>
    public EnvironmentPropertyPrototype? CheaperThing => Flags.ToldShortfall is not null && IsMoneyShort ? FindCheaper() : null;

    /// <summary>What a month leaves of the pay alone, without all other incomes; below nothing when it doesn't cover the month.</summary>
    private float PayLeft => _dynamic.Work.Salary - Services.Properies.GetCurrentExpenses();

    /// <summary>Together with the money there is, the pay covers the month.</summary>
    private bool IsPayEnough => _dynamic.Currency.Money.Value + PayLeft > 0;

    private bool IsPartnerHome => _dynamic.Environment[PropertyType.Relations].Current.ID.IsValid();

    /// <summary>Who has other incomes that cover the month has nothing to fear.</summary>
    private bool IsMoneyShort => !IsPayEnough && _dynamic.Income.Total <= 0;

    /// <summary>
    /// Tells bad news and offers the shop, or a month's pay for an advert. Who breaks the advert off may choose again.
    /// </summary>
    /// <param name="info">Shown as it is.</param>
    /// <param name="cheaper">What would help, too. A third button leads to where it is sold.</param>
    /// <param name="messenger">Who says it; without one there is only a picture.</param>
    public async Task ShowAdShopWarning(string info, EnvironmentPropertyPrototype? cheaper = null, string? messenger = null)
    {
        WayOut way;
        do
        {
            way = await AskForWayOut(info, canSave: cheaper is not null, messenger);
        }
        while (way == WayOut.Advert && !await EarnByAdvert());

        if (way == WayOut.Shop)
            _ui.ShowShop(IapShopLotType.None);
        else if (way == WayOut.Saving)
            _api.ShowEnvironment(cheaper!.Type);
    }

    /// <summary>The thing is so far above what the player has that he should think twice.</summary>
    public bool IsBankruptAlert(BaseElementPrototype prototype)
    {
        var levels = _dynamic.Environment.Map.Values
            .Where(kind => kind.Current.Type != PropertyType.Relations && kind.Current.ID.IsValid())
            .Select(kind => kind.Current.Level)
            .ToList();
        var average = levels.Count > 0 ? (float)levels.Sum() / levels.Count : 0;
        return average <= ComfortableLevel && prototype.Level - average >= DaringStep;
    }

    /// <summary>Returns whether the purchase goes on.</summary>
    public async Task<bool> CheckBankruptTips(BaseElementPrototype prototype, double monthly, double cost) =>
        !IsBankruptAlert(prototype) || await ShowBankruptTips(
            place => new IncomeBreakdown(_context).ShowMonthWith(place, prototype, monthly));

    /// <param name="month">Shows what the months would be like then. Without it there is only a picture.</param>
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

    /// <summary>Warns when the month will eat up the money. Returns whether it did.</summary>
    public async Task<bool> CheckSoonBankruptTips()
    {
        if (IsPayEnough)
            return false;
        Flags.ToldShortfall = PayLeft;
        await ShowAdShopWarning(
            Text("character_stat_money_zero"), FindCheaper(), IsPartnerHome ? Messenger.Robin : Messenger.Dot);
        return true;
    }

    /// <summary>The player doesn't know yet that his money won't last, or it has got worse since he was told.</summary>
    private bool IsMoneyNews()
    {
        if (PayLeft > 0)
            Flags.ToldShortfall = null;
        return IsMoneyShort && !(PayLeft >= Flags.ToldShortfall);
    }

    /// <summary>Shows the picture of a thing in a warning, once it has come.</summary>
    public async Task SetArt(Image image, BaseElementPrototype prototype)
    {
        await Services.Sprites.SetSprite(image, prototype);
        image.Activate();
    }

    /// <summary>It begins with what costs the most. Nobody is advised to look for a cheaper love.</summary>
    private EnvironmentPropertyPrototype? FindCheaper() => _dynamic.Environment.Map.Keys
        .Where(type => type != PropertyType.Relations)
        .OrderByDescending(Services.Properies.GetPropertyExpenses)
        .Select(FindCheaper)
        .FirstOrDefault(thing => thing is not null);

    /// <summary>The best one that he can have there and that the pay can carry, or else the simplest.</summary>
    private EnvironmentPropertyPrototype? FindCheaper(PropertyType type)
    {
        var properties = Services.Properies;
        var cost = properties.GetPropertyExpenses(type);
        var things = _context.StaticData.Environments.GetByType(type)?
            .Where(thing => thing.StoreType == EnvironmentStoreType.Active)
            .Where(thing => properties.MonthlyCostOf(thing) < cost && _market.IsInReach(new(thing)))
            .OrderByDescending(thing => thing.Level)
            .ToList();
        return things?.Find(thing => PayLeft + cost - properties.MonthlyCostOf(thing) > 0) ?? things?.LastOrDefault();
    }

    /// <summary>A dialog that goes without an answer is as good as closed.</summary>
    private async Task<WayOut> AskForWayOut(string info, bool canSave, string? messenger)
    {
        var way = WayOut.Close;
        var dialog = new ConfirmDialogService.Data(Text("alert_title_warning"), info)
        {
            SetArt = messenger is null ? image => _api.UiTools.DoSprite(image, "WalletIcon") : null,
            Drawing = messenger is null ? null : Messenger.Says(info, messenger, _context),
        }.CloseButton();
        dialog.AdButton(_api.UiTools.AdText("button_title_show_ad"), () => way = WayOut.Advert);
        dialog.QuietButton(Text("button_title_go_to_shop"), () => way = WayOut.Shop);
        if (canSave)
            dialog.GreenOKButton(Text("button_title_live_cheaper"), () => way = WayOut.Saving);
        await WhenFree(() => _ui.ShowConfirm(dialog));
        return way;
    }

    /// <summary>False when the player broke it off. Who went to buy tickets instead has found a way out of his own.</summary>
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
