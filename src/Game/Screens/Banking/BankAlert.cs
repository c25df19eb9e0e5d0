namespace Tovlin.Screens.Banking;

/// <summary>The mark on the bank's button: there is money to collect.</summary>
public sealed class BankAlert : YesNoAlert
{
    protected override bool IsOn() => Context.Services.Bank.CashbackReady() || Context.Api.Bank.HasDoneDeposites();
}
