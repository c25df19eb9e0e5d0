namespace Tovlin.Simulation.Money;

/// <summary>Where the game loop pays and charges a life.</summary>
public sealed class IncomeHub : IHub
{
    private IncomeService _income = null!;

    public void Init(Context context) => _income = context.Services.Income;

    /// <param name="timeFactor">The part of a month that has passed.</param>
    public void Update(float timeFactor) => _income.Update(timeFactor);
}
