/*
 * Shows the bank page and keeps it current while it is open. FillPage builds everything, and
 * FillNode records each deposit with its node in _dataList, so that later updates can reach the
 * nodes without binding the grid again. ReDraw refreshes deposits and cashback after a new day or
 * an action by the player, a timer updates the remaining times each second, and changes in rates
 * or income refill the monthly overview. What a deposit's button looks like and what it does both
 * follow from the deposit's state.
 */
using R3;

namespace Tovlin.Screens.Banking;

/// <summary>The bank page. The player collects cashback here, and opens and collects deposits.</summary>
public sealed class BankScreenServiceNew : BaseScreenService2<BankScreenView>
{
    private const string GainColor = "#098D0A";
    private const float WarningTime = 1.5f;

    /// <summary>How full the jar looks as soon as there is any money in it.</summary>
    private const float SmallestFill = 0.28f;

    /// <summary>
    /// Filled by FillNode and read by ReDraw and ShowRestTimes. It must match the nodes now in the
    /// grid, so it is emptied before each rebuild and on release.
    /// </summary>
    private readonly List<Entity> _dataList = [];
    private readonly BankOperationViewManager _operations;

    public BankScreenServiceNew(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => _operations = new(api, context);

    public override ViewType ViewType => TovlinViewType.BankScreenView;

    private BankServiceNew Bank => _context.Services.Bank;

    private CashbackDynamic Cashback => _dynamic.Bank.Cashback;

    private UiToolsHub Tools => _api.UiTools;

    public Task Show() => ShowAsyncInner();

    /// <summary>Redraws the deposits and the cashback.</summary>
    public void ReDraw()
    {
        // The deposit dialog holds this method as its callback, so it can be called when the page
        // is no longer there.
        if (!_view.Exists())
            return;
        foreach (var entity in _dataList)
            FillDeposit(entity.View, entity.Data);
        FillCashback();
    }

    protected override Task DoFill(BankScreenView view)
    {
        _view.DepositsContainer.SetActive(_context.Services.Trigger.IsActivated(GameTriggers.DepositsUnlocked));
        // The opposite of the container, so either the deposits or the notice is visible. ReDraw
        // doesn't look at the trigger again, so this is decided once per fill.
        _view.DepositsLater.SetActive(!_view.DepositsContainer.ActiveSelf);
        _view.CashbackView.Button.ReBind(ApplyCashback);
        FillPage();
        // A new day redraws deposits and cashback only. The monthly overview has its own sources
        // below.
        _collector.Add(_context.Events.Cycle.DayObservable.Subscribe(_ => ReDraw()));
        var events = _context.Events;
        // Only the fact that something changed matters, so the three sources are reduced to one
        // stream without values, and each event refills the whole overview.
        var changes = events.Joy.OnRatesChanged.Merge(events.Health.OnRatesChanged).AsUnitObservable();
        changes = changes.Merge(events.Income.OnChanged.AsUnitObservable());
        _collector.Add(changes.Subscribe(_ => _operations.Fill(_view.Operations)));
        // Each second only the text of running deposits is renewed, which spares a full redraw.
        _collector.Add(Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => ShowRestTimes()));
        // Needs the whole page and not ReDraw, because the titles are set in FillCommon, which
        // ReDraw doesn't call.
        WhenLanguageChanges(FillPage);
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _dataList.Clear();

    private string RestTime(BankDepositDynamic deposit) => Bank.TimeLeft(deposit).ToTimer();

    private void FillPage()
    {
        // FillNode adds an entry for each deposit, so without this a rebuild would leave every
        // deposit in the list twice.
        _dataList.Clear();
        _view.GridView.Bind<BankDepositDynamic, BankDepositeNodeView>(_dynamic.Bank.Deposits, FillNode);
        FillCashback();
        _operations.Fill(_view.Operations);
    }

    private void FillNode(BankDepositDynamic deposit, BankDepositeNodeView node)
    {
        var entity = new Entity(node, deposit);
        _dataList.Add(entity);
        node.Object.Name = deposit.Prototype.ID;
        // The handler captures the entity and not its state, so a tap acts on the state at that
        // moment.
        node.Button.ReBind(() => ApplyDeposit(entity));
        FillCommon(node, deposit);
        FillDeposit(node, deposit);
    }

    /// <summary>
    /// Sets what doesn't depend on the deposit's state. Whatever can change belongs in FillDeposit,
    /// or a redraw would miss it.
    /// </summary>
    private void FillCommon(BankDepositeNodeView node, BankDepositDynamic deposit)
    {
        node.Info.Text = Text("ui.bank.node.title", Text(deposit.Prototype.Title));
        node.Duration.Text = TimeSpan.FromSeconds(deposit.Prototype.SecondsInterval).ToTimer();
        Tools.DoSprite(node.Icon, deposit.Prototype.Key);
    }

    private void FillDeposit(BankDepositeNodeView node, BankDepositDynamic deposit)
    {
        var isUsed = deposit.IsOpen;
        node.Card.Look = isUsed ? CardLook.Current : CardLook.Open;
        node.Alert.SetState(deposit.State == BankDepositState.Done);
        node.Profit.Text = $"+{Bank.Rate(deposit)}%";
        // The rate is an offer for a deposit that isn't open. Once it is open, the money in it is
        // shown instead.
        node.Profit.Object.SetActive(!isUsed);
        node.Money.Text = Tools.MoneyText(deposit.Money);
        node.Tickets.Text = deposit.Tickets.ToReadableString();
        // The parent is switched, so whatever shares it with the label disappears too.
        node.Tickets.Object.Parent!.SetActive(isUsed && deposit.Tickets > 0);
        node.Money.Object.SetActive(isUsed);
        node.Counter.Text = CounterText(deposit);
        // Relies on the text set just above: an empty counter hides its whole box.
        node.Counter.Object.Parent!.SetActive(node.Counter.Text.Length > 0);
        switch (deposit.State)
        {
            case BankDepositState.Available:
                Tools.ButtonText(node.Button, Text("ui.bank.node.button.deposit"));
                Tools.ButtonApply(node.Button);
                break;
            case BankDepositState.Cooldown:
                Tools.ButtonAds(node.Button, Tools.AdText("ui.bank.node.button.super_deposit"));
                break;
            case BankDepositState.InProgress:
                Tools.ButtonText(node.Button, RestTime(deposit));
                // Only the look is set here. ApplyDeposit still has a case for a tap in this state
                // and answers with the remaining time.
                Tools.ButtonDisabled(node.Button);
                break;
            case BankDepositState.Done:
                Tools.ButtonText(node.Button, Text("ui.button.collect"));
                Tools.ButtonBuy(node.Button);
                break;
        }
    }

    /// <summary>How often the deposit can still be opened today. Empty for deposits without a limit.</summary>
    private static string CounterText(BankDepositDynamic deposit) =>
        deposit.State != BankDepositState.Cooldown && deposit.Prototype.Tries > 0 && deposit.Tries != 0
            ? $"{deposit.Tries}\\{deposit.Prototype.Tries}"
            : "";

    private void ShowRestTimes()
    {
        foreach (var (node, deposit) in _dataList)
        {
            // A finished deposit is skipped, and its collect button comes from the next
            // FillDeposit.
            if (deposit.State == BankDepositState.InProgress)
                Tools.ButtonText(node.Button, RestTime(deposit));
        }
    }

    private void FillCashback()
    {
        var view = _view.CashbackView;
        var accumulated = Cashback.Accumulated;
        var limit = _dynamic.Work.MaxCashback;
        view.ProgressText.Text = accumulated.ToReadableString(whole: false);
        // Reuses the text set just above, so both labels show the same rounding.
        view.AccumulatedValue.Text = Tools.MoneyRawText(view.ProgressText.Text);
        view.Alert.SetState(Bank.CashbackReady());
        // The next work is mentioned only if its level is above the present one. Without such work
        // the text says that the maximum is reached.
        view.Info.Text = _context.Services.Work.GetNextWork() is { } next && next.Level > _dynamic.Work.Level
            ? Text("ui.bank.cashback.info").Format($"<b><color={GainColor}>{next.MaxCashback.ToReadableString()}")
            : Text("ui.bank.cashback.info.max");
        // A limit of zero would mean a division by zero, so the bar is then left empty.
        view.Progress.Value = limit > 0 ? accumulated / limit : 0;
        // Depends on the progress set just above. With 50 collected of 200 the progress is 0.25,
        // and the jar is filled to 0.28 + 0.72 * 0.25 = 0.46. An empty jar stays at 0.
        view.Coins.FillAmount = accumulated > 0 ? float.Lerp(SmallestFill, 1, view.Progress.Value) : 0;
        if (accumulated > 0)
            Tools.ButtonGreen(view.Button);
        else
            Tools.ButtonDisabled(view.Button);
    }

    private void ApplyCashback()
    {
        // Nothing is claimed at zero or below. Written as a negated comparison, it also turns away
        // NaN.
        if (!(Cashback.Accumulated > 0))
            return;
        _api.Bank.ClaimBankCashback();
        ReDraw();
    }

    private void ApplyDeposit(Entity entity)
    {
        var deposit = entity.Data;
        switch (deposit.State)
        {
            case BankDepositState.Available:
            // A deposit in cooldown can be opened only if its prototype has at least one try.
            // Otherwise no case matches and the tap does nothing.
            case BankDepositState.Cooldown when deposit.Prototype.Tries >= 1:
                // ReDraw runs only after a successful deposit, so a cancelled dialog leaves the
                // page as it was.
                _context.Services.BankDepositConfirmDialog.Show(deposit, ReDraw).Forget("asking for a deposit");
                break;
            case BankDepositState.InProgress:
                _ui.ShowWarningText(Text("ui.bank.deposit.warning.cooldown").Format(RestTime(deposit)), WarningTime);
                break;
            case BankDepositState.Done:
                // Claiming comes first, so that the redraw already shows the deposit's new state.
                Bank.ClaimDepositReward(deposit);
                ReDraw();
                break;
        }
    }

    private sealed record Entity(BankDepositeNodeView View, BankDepositDynamic Data);
}
