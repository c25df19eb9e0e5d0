namespace Tovlin.Screens.Banking;

/// <summary>Money waits in the bank.</summary>
public sealed class BankAlert : YesNoAlert
{
    protected override bool IsOn() => Context.Services.Bank.CashbackReady() || Context.Api.Bank.HasDoneDeposites();
}
