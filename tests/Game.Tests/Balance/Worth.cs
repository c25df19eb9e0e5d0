namespace Tovlin.Game.Tests.Balance;

/// <summary>What the tables ask for things and work, and what these give for it.</summary>
internal sealed class Worth(QuietGame game)
{
    private const int DaysOfMonth = 30;

    /// <summary>What each thing must do for health and joy beyond the one before. Clothes and vehicles are there for the job.</summary>
    private static readonly (PropertyType Type, int Gain)[] Ladders =
    [
        (PropertyType.Home, 1), (PropertyType.Food, 1), (PropertyType.Relations, 1), (PropertyType.Clothes, 0), (PropertyType.Transport, 0),
    ];

    private IReadOnlyList<WorkPropertyPrototype> Jobs => game.Tables.Work.Repository.List;

    public IEnumerable<Verdict> Judge() =>
    [
        Verdict.AtMost(
            "homes, dishes or partners do no more for health and joy than the one before, or clothes or vehicles do less",
            Ladders.Sum(ladder => UselessSteps(ladder.Type, ladder.Gain)), 0),
        Verdict.AtMost(
            "chapters after the first have a dish as dear as clothes, a ride as dear as a car, or clothes as dear as a home",
            Jobs.GroupBy(job => job.Category).Skip(1).Count(IsUpsideDown), 0),
        Verdict.AtLeast(
            "% of a salary from a new business each month, the least of all",
            100 * game.Tables.Business.Prototypes.List.Min(NewBusiness), 9),
        Verdict.Within("% of a salary from a full money gun", 100 * FullGun(), 100, 200),
        Verdict.Within("% of a salary from the first find in the old harbour", 100 * FirstFind(), 100, 200),
        .. new[] { PaysBack().Min(), PaysBack().Max() }.Select(
            months => Verdict.Within("months until a side income has paid for itself", months, 12, 24)),
    ];

    private int UselessSteps(PropertyType type, int gain)
    {
        List<int> good = [.. Sold(type).Select(thing => thing.MonthlyBonus.Sum(bonus => bonus.Value))];
        return good.Zip(good.Skip(1)).Count(step => step.Second < step.First + gain);
    }

    private IEnumerable<EnvironmentPropertyPrototype> Sold(PropertyType type) =>
        game.Tables.Environments.GetByType(type)!.Where(row => row.StoreType is EnvironmentStoreType.Active);

    private bool IsUpsideDown(IGrouping<WorkCategory, WorkPropertyPrototype> chapter)
    {
        var dishes = Asked(chapter, PropertyType.Food).SelectMany(
            food => game.Tables.Environments.FoodPrototypes.List.Where(row => row.Level == food.Level - 1).SelectMany(row => row.Upgrades));
        var (clothes, rides) = (Prices(chapter, PropertyType.Clothes), Prices(chapter, PropertyType.Transport));
        var cars = game.Tables.Garage.Repository.List.Where(car => car.WorkCategory == (int)chapter.Key).Select(car => (double)car.Cost);
        return IsAbove(dishes.Select(dish => (double)dish.Cost), clothes) || IsAbove(rides, cars)
            || IsAbove(clothes, Prices(chapter, PropertyType.Home));
    }

    /// <summary>The dearest of the one is no cheaper than the cheapest of the other.</summary>
    private static bool IsAbove(IEnumerable<double> small, IEnumerable<double> big) =>
        small.DefaultIfEmpty(0).Max() >= big.DefaultIfEmpty(double.MaxValue).Min();

    private IEnumerable<double> Prices(IEnumerable<WorkPropertyPrototype> jobs, PropertyType type) =>
        Asked(jobs, type).Select(row => (double)row.Cost);

    /// <summary>What these jobs are the first to ask for.</summary>
    private IEnumerable<EnvironmentPropertyPrototype> Asked(IEnumerable<WorkPropertyPrototype> jobs, PropertyType type) =>
        from job in jobs
        let level = Level(job, type)
        where job.Level > 1 && level > Jobs.Take(job.Level - 1).Max(earlier => Level(earlier, type))
        from row in Sold(type)
        where row.Level == level
        select row;

    private static int Level(WorkPropertyPrototype job, PropertyType type) =>
        job.Requirements.Find(one => one.Type == type)?.Value ?? 0;

    private double NewBusiness(BusinessPrototype business) =>
        business.Income * DaysOfMonth / business.CycleDays / Jobs.First(job => (int)job.Category == business.Category).Monthly;

    private double FullGun() => Enumerable.Range(1, game.Data.MoneyGun.MaxEnergy)
        .Sum(shot => game.Services.MoneyGunScreen.GetTapIncome(Math.Min(shot, MoneyGunScreenService.MaxTapCount)))
        / game.Data.Work.Salary;

    private double FirstFind() =>
        Convert.ToDouble(game.Tables.DigMiniGame.Repository.List[0].Rewards[0].Value, System.Globalization.CultureInfo.InvariantCulture);

    private IEnumerable<double> PaysBack() => game.Tables.IncomeOffers.Repository.List
        .Where(offer => !offer.Iap.IsValid()).Select(offer => (double)offer.SoftCost / offer.Income);
}
