namespace Tovlin.App.Hubs;

/// <content>What a player hears who can't afford something.</content>
public sealed partial class UiToolsHub
{
    /// <summary>From here on months are hard to imagine.</summary>
    private const int ManyMonths = 24;

    /// <summary>More than this share of the money is much. What a month pays for is small change all the same.</summary>
    private const double MuchOfMoney = 0.5;

    /// <summary>It takes a great part of the money, so it is asked about: nobody shall lose that by a slip of the finger.</summary>
    public bool IsDear(double price) => price > MuchOfMoney * _data.Currency.Money.Value && price > _data.Work.Salary;

    /// <summary>For whatever one tap would buy. Only what is dear is asked about.</summary>
    /// <param name="price">Not more than the player has.</param>
    /// <param name="title">The key of its name.</param>
    /// <param name="picture">The key of its picture.</param>
    public async Task<bool> IsSureToPay(double price, string title, string picture)
    {
        List<string> reasons = [];
        if (IsDear(price))
            reasons.Add(Text("warning.dear", $"{100 * price / _data.Currency.Money.Value:0}%"));
        if (reasons.Count == 0)
            return true;
        reasons.Add(DelayBy(price));
        var isSure = false;
        await _ui.ShowConfirm(new()
        {
            Title = Text(title),
            Info = string.Join('\n', reasons).TrimEnd(),
            SetArt = image => DoSprite(image, picture),
            CancelText = Text("ui.bancrupt.cancel"),
            OkText = PriceText(price),
            OnOkAction = () => isSure = true,
        });
        return isSure;
    }

    /// <summary>
    /// How much later he will have what he saves for: "Paper Carrier: 50 days later". Empty when he will have it all the same.
    /// </summary>
    /// <param name="price">Of something that he buys now.</param>
    /// <param name="total">What is left of a month's daily payments by then; what is left now, when none is given.</param>
    public string DelayBy(double price, double? total = null)
    {
        if (_api.Services.Goal.SavesFor(price) is not { } thing)
            return "";
        var income = _api.Services.Income;
        var missing = thing.Price - _data.Currency.Money.Value;
        var days = income.DaysToEarn(missing + price, total) - (missing > 0 ? income.DaysToEarn(missing) : 0);
        return days > 0 ? Text("warning.later", Text(thing.Name), days) : "";
    }

    public string PriceText(double price) => MoneyRawText(PriceBesideMoney(price));

    /// <summary>What something costs. It never reads as if his money were enough when it isn't.</summary>
    public string PriceBesideMoney(double price) => CurrencyUtils.Compare(_data.Currency.Money.Value, price).Price;

    /// <summary>A price, and in how many days he will have it: "6.5k · 158 days".</summary>
    public string PriceInDays(double price) => _api.Services.Income.DaysUntil(price) is { } days
        ? $"{PriceBesideMoney(price)} · {Text("health_joy_store.button.days", days)}"
        : PriceBesideMoney(price);

    /// <summary>How much of a price he has: from 0 to 1, and in words.</summary>
    public (float Share, string Words) SavingsFor(double price)
    {
        var money = _data.Currency.Money.Value;
        return ((float)Math.Min(1, money / price), $"{CurrencyUtils.Compare(money, price).Money}/{PriceInDays(price)}");
    }

    /// <summary>Tells how much is missing for a price, and when it will be there. Returns whether the player asks for the shop.</summary>
    public Task<bool> TellMissingMoney(double price)
    {
        // Money comes in parts of a coin. Who lacks one of them must not hear that he needs nothing more.
        var missing = Math.Ceiling(price - _data.Currency.Money.Value);
        return Refuse(Text("warning.missing.money", MoneyText(missing)), TimeToEarn(missing));
    }

    /// <summary>The same for a thing that also costs something every month: no saving helps who can't bear that.</summary>
    public void TellMissingMoney(EduEnvWorkPrototype thing, Action goToShop)
    {
        var services = _api.Services;
        var (monthly, left) = (services.Properies.MonthlyCostOf(thing), services.Income.TotalWith(thing));
        if (left >= 0)
            TellMissingMoney(services.Properies.NeededFor(thing), goToShop);
        else
            RunIfWanted(
                Refuse(
                    Text("warning.missing.monthly", MoneyText(monthly), MoneyText(Math.Max(0, monthly + left))),
                    Text("warning.missing.better_job")),
                goToShop);
    }

    private async Task<bool> Refuse(string reason, string wayOut)
    {
        PlayForbidden();
        var wantsShop = false;
        await _ui.ShowConfirm(new ConfirmDialogService.Data(Text("alert_title_warning"), $"<b>{reason}</b>\n{wayOut}".TrimEnd())
        {
            Buttons =
            {
                new(Text("ui.button.ok"), null, ConfirmDialogService.ButtonType.Green, IsCancel: true),
                new(Text("button_title_go_to_shop"), () => wantsShop = true, ConfirmDialogService.ButtonType.Quiet),
            },
        });
        return wantsShop;
    }

    /// <param name="price">More than the player has.</param>
    /// <param name="goToShop">Runs when he asks for the shop.</param>
    public void TellMissingMoney(double price, Action goToShop) => RunIfWanted(TellMissingMoney(price), goToShop);

    private static void RunIfWanted(Task<bool> question, Action action)
    {
        Ask().Forget("telling how much money is missing");

        async Task Ask()
        {
            if (await question)
                action();
        }
    }

    /// <summary>Who won't have it in this life hears what would help.</summary>
    private string TimeToEarn(double missing)
    {
        var monthly = _api.Services.Income.Lasting;
        if (monthly <= 0)
            return Text("warning.missing.nothing_left");
        var months = Math.Ceiling(missing / monthly);
        if (months > _data.PlayerInfo.LifeTimeLeft.TotalDays / PlayerUtils.DaysInMonth)
            return Text("warning.missing.better_job");
        if (months <= 1 && _api.Services.Income.DaysToEarn(missing) is { } days)
            return Text("warning.missing.days", days);
        return months < ManyMonths
            ? Text("warning.missing.months", (int)months)
            : Text("warning.missing.years", (int)Math.Ceiling(months / PlayerUtils.MonthsInYear));
    }
}
