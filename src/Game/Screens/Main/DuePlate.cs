using R3;

namespace Tovlin.Screens.Main;

/// <summary>
/// What he needs money for, and how soon: a bill that somebody will come for, or else what he saves up for. The two look different. A tap
/// tells who comes, or leads to the thing.
/// </summary>
public sealed class DuePlate : GameBehaviour
{
    public UIButton Plate = null!;
    public Panel Bg = null!;
    public Image Icon = null!;

    /// <summary>When it is due, or that it is only saved for.</summary>
    public Label Heading = null!;
    public Label Owner = null!;
    public Label Sum = null!;

    /// <summary>In the place of the sum: how much of it he has.</summary>
    public ProgressBarWithSliderContentView Saved = null!;

    public PanelLook? BillLook;
    public PanelLook? WishLook;
    public Sprite? BillIcon;

    /// <summary>Colours of a bill's sum: he won't have it in time, or he will.</summary>
    public Color Missing;
    public Color Covered;

    private Context _context = null!;
    private Action? _tell;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _context = context;
        Collector.Clear();
        ReBindClick(Plate, () => _tell?.Invoke());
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
        Object.SetActive(true);
        if (unpaid > 0)
            ShowDebt(Text("main_screen.due.now"), Text("main_screen.unpaid"), (-unpaid).ToReadableString(), Missing);
        else if (bills.Count > 0)
            ShowBill(bills[0], others: bills.Count - 1);
        else if (costs.Wish is { } wish)
            ShowWish(Text("main_screen.wish"), Text(wish.Name), wish.Face, wish.Sum, new IncomeBreakdown(_context).OpenBills);
        else
            Object.SetActive(false);
    }

    private void ShowBill(Bill bill, int others)
    {
        var sum = (-bill.Sum).ToReadableString();
        ShowDebt(
            // Who comes for it may have to wait until the player is at home.
            RequirementTexts.DueIn((int)Math.Ceiling((bill.Day - _context.DynamicData.Cycle.CurrentDate).TotalDays)),
            Text(bill.Name) + (others > 0 ? $" (+{others})" : ""),
            bill.Instead.Length > 0 ? Text("story.hint.bet", bill.Instead, sum) : sum,
            _context.Services.Story.Costs.MoneyFor(bill) < bill.Sum ? Missing : Covered);
    }

    private void ShowDebt(string heading, string owner, string sum, Color color)
    {
        Show(isWish: false, heading, owner, new IncomeBreakdown(_context).OpenBills);
        (Icon.Sprite, Sum.Text, Sum.Color) = (BillIcon, sum, color);
    }

    private void ShowWish(string heading, string name, string picture, double price, Action tell)
    {
        Show(isWish: true, heading, name, tell);
        Icon.Sprite = World.Sprites.Find(PictureKeys.AddressOf(picture));
        var (share, words) = _context.Api.UiTools.SavingsFor(price);
        Saved.Set(share, words);
    }

    private void Show(bool isWish, string heading, string name, Action tell)
    {
        (Bg.Look, Heading.Text, Owner.Text, _tell) = (isWish ? WishLook : BillLook, heading, name, tell);
        Sum.Object.SetActive(!isWish);
        Saved.Object.SetActive(isWish);
    }
}
