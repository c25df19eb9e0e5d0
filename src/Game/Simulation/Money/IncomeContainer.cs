namespace Tovlin.Simulation.Money;

/// <summary>The data of income.</summary>
[Pending("income")]
public sealed class IncomeContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Events
    {
    }
}
