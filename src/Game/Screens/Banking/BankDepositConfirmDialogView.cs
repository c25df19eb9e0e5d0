namespace Tovlin.Screens.Banking;

/// <summary>The dialog in which the player chooses how much money to deposit.</summary>
public sealed class BankDepositConfirmDialogView : BaseDialogView
{
    public Image Icon = null!;
    public Label Title = null!;
    public Label Duration = null!;
    public Label Rate = null!;

    /// <summary>The profit on the chosen amount.</summary>
    public Label Gain = null!;
    public Slider MoneySlider = null!;
    public Label InvestMoney = null!;

    /// <summary>The amount that the player gets back, with interest.</summary>
    public Label ProfitMoney = null!;

    // Tickets can't be deposited at present, so the template hides these.
    public Slider TicketsSlider = null!;
    public Label InvestTickets = null!;
    public Label ProfitTickets = null!;

    public UIButton Close = null!;
    public UIButton Apply = null!;
    public UIButton ApplyTicket = null!;
    public Label TicketCount = null!;

    public override ViewType Type => TovlinViewType.BankDepositConfirmDialogView;
}
