namespace Tovlin.Screens.Banking;

/// <summary>Asks how much money shall sleep.</summary>
public sealed class BankDepositConfirmDialogView : BaseDialogView
{
    public Image Icon = null!;
    public Label Title = null!;
    public Label Duration = null!;
    public Label Rate = null!;

    /// <summary>What that is of the chosen sum.</summary>
    public Label Gain = null!;
    public Slider MoneySlider = null!;
    public Label InvestMoney = null!;

    /// <summary>What comes back, interest included.</summary>
    public Label ProfitMoney = null!;

    // The bank takes no tickets so far, so the template keeps these out of sight.
    public Slider TicketsSlider = null!;
    public Label InvestTickets = null!;
    public Label ProfitTickets = null!;

    public UIButton Close = null!;
    public UIButton Apply = null!;
    public UIButton ApplyTicket = null!;
    public Label TicketCount = null!;

    public override ViewType Type => TovlinViewType.BankDepositConfirmDialogView;
}
