/*
 * Opens the bank on a tap and keeps the alert on its button current. Construct must run before
 * Fill, which needs the stored API and context. Fill checks the alert once at the start, then
 * again at each bank or work event it subscribes to.
 */
namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to the bank.</summary>
public sealed class BankButtonView : GameBehaviour
{
    [Wired]
    private Button _button = null!;

    [Wired]
    private Label _stateText = null!;

    [Wired]
    private AlertView _alertView = null!;

    private GameApi _api = null!;
    private Context _context = null!;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _alertView.Construct(api, context);
        (_api, _context) = (api, context);
    }

    public void Fill()
    {
        // Clears what an earlier Fill collected, so that filling again doesn't pile up
        // subscriptions.
        Collector.Clear();
        _stateText.Text = Text("ui.bank.title");
        CheckAlert();
        ReBindClick(_button, _api.Ui.ShowBank);
        var events = _context.Events;
        Subscribe(events.Bank.OnUpdateDepositStates, CheckAlert);
        Subscribe(events.Bank.OnCashbackClaimed, CheckAlert);
        Subscribe(events.Bank.OnCashbackReady, CheckAlert);
        Subscribe(events.Work.OnWorkChanged, CheckAlert);
    }

    /// <summary>Does nothing, because the door doesn't show what is in the bank.</summary>
    public void UpdateState()
    {
    }

    public void CheckAlert() => _alertView.Check(typeof(BankAlert));
}
