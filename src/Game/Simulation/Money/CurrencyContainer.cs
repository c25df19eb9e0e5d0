namespace Tovlin.Simulation.Money;

/// <summary>The data of money.</summary>
[Pending("money")]
public sealed class CurrencyContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
