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

    /// <summary>Where nothing else tells what he saves for: a treat may have to wait for it.</summary>
    public bool TellsSavings;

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
        var unpaid = _context.DynamicData.Currency.Unpaid;
        Object.SetActive(true);
        if (unpaid > 0)
            ShowDebt(Text("main_screen.due.now"), Text("main_screen.unpaid"), (-unpaid).ToReadableString(), Missing);
        else if (TellsSavings && SavesFor() is { } thing)
            ShowWish(Text("main_screen.saving"), Text(thing.Name), thing.Picture, thing.Price, () => GoTo(thing).Forget("going to a wish"));
        else
            Object.SetActive(false);
    }

    /// <summary>Jobs cost nothing: for the next one he saves for what it asks for.</summary>
    private Purchase? SavesFor() => _context.Services.Goal.SavesFor() is var wanted && wanted?.Type == PropertyType.Work
        ? new WayToJob(_context).ToSaveFor ?? wanted
        : wanted;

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

    /// <summary>The plate stands on pages, too, and what he saves for is sold on another.</summary>
    private async Task GoTo(Purchase thing)
    {
        var api = _context.Api;
        if (!await api.Ui.LeavePages())
            return;
        if (thing.Type == PropertyType.Work)
            _context.Services.WorkScreen.Show();
        else
            await api.GoToEnvironmentMarket(thing.Type, thing.Level);
    }
}
