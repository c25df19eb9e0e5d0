namespace Tovlin.Simulation.Banking;

[Pending("the bank")]
public sealed class BankDepositPrototype : IId
{
    public string ID { get; set; } = "";
}
