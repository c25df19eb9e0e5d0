using R3;

namespace Tovlin.Screens.Main;

/// <summary>What he owes, to whom and how soon. It is there only while there is something, and a tap tells more.</summary>
public sealed class DuePlate : GameBehaviour
{
    public UIButton Plate = null!;
    public Image Icon = null!;
    public Label Owner = null!;
    public Label Sum = null!;

    public Sprite? BillIcon;
    public Sprite? WishIcon;
    public Sprite? SavingsIcon;

    /// <summary>Colours of the sum: he won't have it in time, he will, or it is only a wish.</summary>
    public Color Missing;
    public Color Covered;
    public Color Wished;

    /// <summary>Where nothing else tells what he saves for: a treat may have to wait for it.</summary>
    public bool TellsSavings;

    private Context _context = null!;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _context = context;
        Collector.Clear();
        ReBindClick(Plate, () => new IncomeBreakdown(context).Open());
        var events = context.Events;
        Observable.Merge(
                events.Cycle.DayObservable.AsUnitObservable(),
                events.Currency.OnCurrencyUpdated.AsUnitObservable(),
                events.Story.OnStoryEnd.AsUnitObservable(),
                events.Work.OnSalaryUpdated.AsUnitObservable(),
                context.Services.Localization.CurrentLanguage.AsUnitObservable())
            .Subscribe(_ => Refresh())
            .AddTo(Collector);
    }

    public void Refresh()
    {
        var costs = _context.Services.Story.Costs;
        var unpaid = _context.DynamicData.Currency.Unpaid;
        var bills = unpaid > 0 ? [] : costs.AnnouncedBills.ToList();
        var bill = bills.FirstOrDefault();
        Object.SetActive(true);
        if (unpaid > 0)
            Show(BillIcon, Text("main_screen.unpaid"), (-unpaid).ToReadableString(), Missing);
        else if (bill is not null)
            Show(bill, others: bills.Count - 1);
        else if (costs.Wish is { } wish)
            Show(WishIcon, Text($"{wish.Name}.wish"), wish.Sum.ToReadableString(), Wished);
        else if (TellsSavings && _context.Services.Goal.SavesFor() is { } thing)
            Show(SavingsIcon, Text(thing.Name), _context.Api.UiTools.PriceInDays(thing.Price), Covered);
        else
            Object.SetActive(false);
    }

    private void Show(Bill bill, int others)
    {
        // Who comes for it may have to wait until the player is at home.
        var days = (int)Math.Ceiling((bill.Day - _context.DynamicData.Cycle.CurrentDate).TotalDays);
        var time = days > 0 ? RequirementTexts.InDays(days) : Text("main_screen.bill_due");
        var (owner, sum) = (Text(bill.Name) + (others > 0 ? $" (+{others})" : ""), (-bill.Sum).ToReadableString());

        // Two prices fill their line.
        var isBet = bill.Instead.Length > 0;
        Show(
            BillIcon,
            isBet ? $"{owner} · {time}" : owner,
            isBet ? Text("story.hint.bet", bill.Instead, sum) : $"{sum} · {time}",
            _context.Services.Story.Costs.MoneyFor(bill) < bill.Sum ? Missing : Covered);
    }

    private void Show(Sprite? icon, string owner, string sum, Color color) =>
        (Icon.Sprite, Owner.Text, Sum.Text, Sum.Color) = (icon, owner, sum, color);
}
