namespace Tovlin.Simulation.Money;

/// <summary>Lets the game loop pay the hero's income and take his expenses.</summary>
public sealed class IncomeHub : IHub
{
    private IncomeService _income = null!;

    public void Init(Context context) => _income = context.Services.Income;

    /// <param name="timeFactor">The part of a month that has passed.</param>
    public void Update(float timeFactor) => _income.Update(timeFactor);
}
