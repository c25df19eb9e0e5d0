/*
 * Lets the player set an amount on a slider and opens the deposit with it. Show stores the deposit
 * and the callback, then the base class shows the view and DoFill binds the sliders and buttons.
 * Both buttons first pass through IfThereIsMoney. Whether the way is direct, through an advert or
 * through a ticket, it ends in DoDeposit, which alone opens the deposit, runs the callback and
 * hides the dialog.
 */
namespace Tovlin.Screens.Banking;

/// <summary>The dialog in which the player chooses an amount and opens a deposit. Some deposits also cost an advert or a ticket.</summary>
public sealed class BankDepositConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<BankDepositConfirmDialogView>(context, api, ui)
{
    /// <summary>
    /// The slider's first position, as a share of the largest deposit: with at most 1000 to
    /// deposit, the dialog starts at 300.
    /// </summary>
    private const float DefaultShare = 0.3f;

    private BankDepositDynamic _depositDynamic = null!;
    private Action? _onApply;

    public override ViewType ViewType => TovlinViewType.BankDepositConfirmDialogView;

    private BankServiceNew Bank => _context.Services.Bank;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>Shows the dialog and ends when it has closed.</summary>
    /// <param name="deposit">The deposit to open.</param>
    /// <param name="onApply">Runs when the money has been deposited.</param>
    public async Task Show(BankDepositDynamic deposit, Action? onApply)
    {
        // While the dialog is open, a second call returns at once. Its deposit and callback are
        // dropped, and the open dialog keeps its own.
        if (IsViewActive)
            return;
        (_depositDynamic, _onApply) = (deposit, onApply);
        ShowImpl();
        // Also ends when the player closes the dialog without a deposit, so the callback is the
        // only sign of success.
        await WaitClose();
    }

    public Task WaitClose() => WaitFor(ShowProcessType.Hidden);

    protected override async Task DoFill(BankDepositConfirmDialogView view)
    {
        var prototype = _depositDynamic.Prototype;
        _view.Title.Text = Text("ui.bank.node.title", Text(prototype.Title));
        _view.Duration.Text = TimeSpan.FromSeconds(prototype.SecondsInterval).ToTimer();
        _view.Rate.Text = $"+{Bank.Rate(_depositDynamic)}%";
        _view.MoneySlider.ReBind(_ => UpdateSliderValues());
        _view.MoneySlider.Value = DefaultShare;
        _view.TicketsSlider.ReBind(_ => UpdateSliderValues());
        (_view.TicketsSlider.Value, _view.TicketsSlider.Max) = (0, Bank.MaxTicketsDeposit());
        // Fills the labels once directly, so that they don't depend on the sliders calling their
        // handlers when the values are set above.
        UpdateSliderValues();

        var isAdOffer = _depositDynamic.IsAdOffer;
        const string Deposit = "ui.bank.node.button.deposit";
        _view.ApplyTicket.Object.SetActive(isAdOffer);
        _view.TicketCount.Text = _dynamic.Currency.Tickets.Value.ToReadableString();
        if (isAdOffer)
            Tools.ButtonAds(_view.Apply, Tools.AdText(Deposit));
        else
            Tools.ButtonText(_view.Apply, Text(Deposit));
        Tools.ButtonText(_view.ApplyTicket, Tools.TicketText(Deposit));
        // An advert offer puts the advert in front of the deposit. Other deposits are opened
        // straight away.
        _view.Apply.ReBind(() => IfThereIsMoney(isAdOffer ? WatchAndDeposit : DoDeposit));
        _view.ApplyTicket.ReBind(() => IfThereIsMoney(UseTicketOrGoToShop));
        await _spriteService.SetSprite(_view.Icon, prototype.Key);
    }

    /// <summary>
    /// Rounded to a whole amount, so a very small sum can become zero: at most 1 to deposit and a
    /// slider at 0.3 gives 0, which IfThereIsMoney then refuses.
    /// </summary>
    private double MoneyDeposit() => !_view.Exists() ? 0 : MathF.Round(Bank.MaxMoneyDeposit() * _view.MoneySlider.Value);

    private int TicketsDeposit() => _view.Exists() ? (int)_view.TicketsSlider.Value : 0;

    private void UpdateSliderValues()
    {
        var money = MoneyDeposit();
        // The result includes the deposit itself, so the gain is what remains after subtracting
        // it: 100 in and 110 back shows +110 and a gain of +10.
        var back = Bank.Profit(_depositDynamic, money);
        _view.InvestMoney.Text = money.ToReadableString();
        _view.ProfitMoney.Text = $"+{back.ToReadableString()}";
        _view.Gain.Text = $"= +{(back - money).ToReadableString()}";
        _view.InvestTickets.Text = ((double)TicketsDeposit()).ToReadableString();
        _view.ProfitTickets.Text = $"+{Bank.Profit(_depositDynamic, TicketsDeposit()).ToReadableString()}";
    }

    /// <summary>
    /// Runs the action only if the chosen amount isn't zero. Otherwise the player would spend an advert or a ticket for nothing.
    /// </summary>
    private void IfThereIsMoney(Action action)
    {
        if (MoneyDeposit() > 0)
            action();
        else
            Tools.ShowWarning(Text("warning.low.money")).Forget("warning of low money");
    }

    /// <summary>
    /// DoDeposit is handed over as the callback and reads the sliders when it runs, not when the
    /// advert starts.
    /// </summary>
    private void WatchAndDeposit() => _api.Ad.ShowRewardedAd(AdRewardPlacement.bank, DoDeposit);

    private void DoDeposit()
    {
        // If the bank refuses, the callback doesn't run and the dialog stays open.
        if (!Bank.SetDeposit(_depositDynamic, MoneyDeposit(), TicketsDeposit()))
            return;
        // Comes before hiding, so the page behind is already redrawn when the dialog closes.
        _onApply?.Invoke();
        Hide();
    }

    private void UseTicketOrGoToShop()
    {
        if (_api.Ad.UseTicket(AccountingType.bank))
            DoDeposit();
        else
            Tools.GoToIapShopWithTicketAlert(Hide);
    }
}
