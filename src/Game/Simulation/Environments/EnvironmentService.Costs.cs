namespace Tovlin.Simulation.Environments;

/// <content>
/// What things cost the player. Living in a home costs something every month, like food or a car. Rent is something else: tenants pay
/// it to him (<see cref="TenantRent"/>).
/// </content>
public sealed partial class EnvironmentService
{
    /// <summary>What warnings and the books reckon with. Premium things that were bought cost nothing any more.</summary>
    public float GetMonthlyCost(EnvironmentDynamic item) => item.IsPremium && IsPremiumBought(item) ? 0 : item.Monthly;

    /// <summary>What everything in use costs a month, as it is booked.</summary>
    public Dictionary<MoneyOperationContext, float> GetCostInfo()
    {
        var costs = new Dictionary<MoneyOperationContext, float>();
        foreach (var (type, data) in _dynamic.Map)
        {
            if (GetMonthlyCost(data.Current) is var cost and > 0)
                costs.Add(new(AccountingType.environment, type.ToString(), data.Current.ID), cost);
        }

        return costs;
    }

    /// <summary>What the first things of a life take from the purse: the price or, for what has none, the first month.</summary>
    public float GetCost(EnvironmentDynamic item) => item switch
    {
        { IsPremium: true } => 0,
        { Cost: > 0 } => item.Cost,
        _ => GetMonthlyCost(item),
    };

    /// <summary>What a buyer's offer begins with.</summary>
    public float GetOwnedPropertySellCost(EnvironmentDynamic item) => item.Cost * _context.StaticData.GeneralSettings.TransportCompensation;
}
