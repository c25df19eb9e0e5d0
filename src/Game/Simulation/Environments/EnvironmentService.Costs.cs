namespace Tovlin.Simulation.Environments;

/// <content>
/// What belongings cost the player. A home has a monthly cost, like food or a car. Rent is the opposite: tenants pay it to the player
/// (<see cref="TenantRent"/>).
/// </content>
public sealed partial class EnvironmentService
{
    /// <summary>The monthly cost that warnings and accounts use. A premium belonging that the player has bought costs nothing.</summary>
    public float GetMonthlyCost(EnvironmentDynamic item) =>
        item.IsPremium && IsPremiumBought(item) ? 0 : _context.Services.Properies.MonthlyCostOf(item.Prototype);

    /// <summary>The monthly costs of everything in use with their purposes, for the accounts.</summary>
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

    /// <summary>
    /// What the hero pays for a belonging that he chooses in the introduction: its price or, if it has none, its first month.
    /// </summary>
    public float GetCost(EnvironmentDynamic item) => item switch
    {
        { IsPremium: true } => 0,
        _ when _context.Services.Properies.PriceOf(item.Prototype) is > 0 and var price => price,
        _ => GetMonthlyCost(item),
    };

    /// <summary>The value from which a buyer's offer for the vehicle is worked out.</summary>
    public float GetOwnedPropertySellCost(EnvironmentDynamic item) => item.Cost * _context.StaticData.GeneralSettings.TransportCompensation;
}
