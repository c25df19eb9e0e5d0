using System.Globalization;

namespace Tovlin.Game.Tests.Assets;

/// <summary>
/// Checks the first-time tutorial. No day passes in it and there is hardly anything to earn, so its goals must pay for its steps. A player
/// who can't pay for the next step, or can spend that money on something else, is stuck for good.
/// </summary>
public sealed partial class DataCheck
{
    private void CheckFirstSteps()
    {
        var money = 0f;
        var owned = new Dictionary<PropertyType, int>();
        foreach (var (at, goal) in Rows("Goals", _data.GoalPrototype.List.Take(TutorialGoals.Length)))
        {
            var (type, level) = (goal.Conditions[0].Type, Convert.ToInt32(goal.Conditions[0].Value, CultureInfo.InvariantCulture));
            if (type == "MoneyCollect")
                money += level;
            else if (type == "MoneyInWallet")
                money = Math.Max(money, level);
            else if (type == "ApplyWork")
                at.Expect(CanWork(_data.Work.Repository.List[level - 1], owned), "the job asks for more than the tutorial gives");
            else
                money -= Buy(at, Enum.Parse<PropertyType>(type["Apply".Length..]), level, money, owned);
            money += goal.GoalPrize;
        }
    }

    private bool CanWork(WorkPropertyPrototype job, Dictionary<PropertyType, int> owned) =>
        job.Requirements.All(need => owned.GetValueOrDefault(need.Type) >= need.Value)
        && (job.Level == 1 || _data.Work.Repository.List[job.Level - 2].Experience == 0);

    private float Buy(Place at, PropertyType type, int level, float money, Dictionary<PropertyType, int> owned)
    {
        var price = Price(type, level);
        at.Expect(price <= money, $"there are {money} coins for something that costs {price}");
        owned[type] = level;
        var nextClothes = Price(PropertyType.Clothes, owned.GetValueOrDefault(PropertyType.Clothes) + 1);
        var temptation = Math.Min(nextClothes, Price(PropertyType.Home, 3));
        at.Expect(
            money - price < temptation,
            $"a player with {money} coins can buy something else for {temptation}, and then never afford this");
        return price;
    }

    private float Price(PropertyType type, int level) =>
        _data.Environments.GetByType(type)!.First(row => row.StoreType is EnvironmentStoreType.Active && row.Level == level).Cost;
}
