namespace Tovlin.Simulation.Money;

/// <summary>The data of money earned while away.</summary>
[Pending("money earned while away")]
public sealed class OfflineIncomeContainer
{
    public sealed class Dynamic
    {
    }
}
