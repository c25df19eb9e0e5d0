using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Balance;

/// <summary>Checks in the tables whether things and side work are worth what they cost.</summary>
internal sealed class Worth(QuietGame game)
{
    private const int DaysOfMonth = 30;

    /// <summary>How many further months of life are worth as much as one month's salary, as a rule of thumb.</summary>
    private const double LifeMonthsPerSalary = 4;

    /// <summary>
    /// How much more each thing must do for health and joy than the one before. Clothes needn't do more, since jobs require them. Vehicles
    /// are left out: whoever is driven walks less, which costs health.
    /// </summary>
    private static readonly (PropertyType Type, int Gain)[] ExpectedGains =
    [
        (PropertyType.Home, 1), (PropertyType.Food, 1), (PropertyType.Relations, 1), (PropertyType.Clothes, 0),
    ];

    /// <summary>Tables that <see cref="BestReward"/> leaves out: goals reward the career itself, the others sell for real money.</summary>
    private static readonly string[] TablesOfLargeRewards = ["Goals", "iap", "IapOffersNew"];

    private IReadOnlyList<WorkPropertyPrototype> Jobs => game.Tables.Work.Repository.List;

    public IEnumerable<Verdict> Judge() =>
    [
        Verdict.AtMost(
            "homes, dishes or partners that do no more for health and joy than the one before, or clothes that do less",
            ExpectedGains.Sum(kind => UselessSteps(kind.Type, kind.Gain)), 0),
        Verdict.AtMost("stories have an answer that is worth far less than the other", UnevenStories(), 0),
        Verdict.AtMost(
            "chapters after the first have a dish as dear as clothes, a ride as dear as a car, or clothes as dear as a home",
            Jobs.GroupBy(job => job.Category).Skip(1).Count(HasPricesUpsideDown), 0),
        Verdict.AtLeast(
            "% of a salary: monthly income of the poorest new business",
            100 * game.Tables.Business.Prototypes.List.Min(business => BusinessShare(business, stars: 0)), 7),
        Verdict.AtLeast(
            "% of a salary: monthly income of the poorest business with all its stars",
            100 * game.Tables.Business.Prototypes.List.Min(business => BusinessShare(business, MaxStars)), 14),
        Verdict.AtMost(
            "chapters have a business that earns the most both without stars and with all of them",
            game.Tables.Business.Prototypes.List.GroupBy(business => business.Category).Count(IsOneBusinessAlwaysBest), 0),
        Verdict.Within("% of a salary: income from a full money gun", 100 * FullMoneyGun(), 33, 50),
        Verdict.AtMost("% of a salary: the best reward for watching an advert", 100 * BestAdvert(), 25),
        Verdict.Within("minutes of football train as much as an advert at the lowest level of the gym", MinutesPerAdvert().First(), 2, 4),
        Verdict.Within("minutes of football train as much as an advert at the highest level of the gym", MinutesPerAdvert().Last(), 4, 6),
        Verdict.AtMost("% of a salary: the highest reward that is neither for a goal nor sold for real money", 100 * BestReward(), 50),
        Verdict.Within("% of the lowest stake come back from the slots when the pier opens", 100 * SlotsReturn(), 80, 99),
        Verdict.Within("months until the quickest side income has earned its price", MonthsToPayBack().Min(), 8, 10),
        Verdict.Within("months until the slowest side income has earned its price", MonthsToPayBack().Max(), 24, 30),
        Verdict.AtMost("side incomes cost more than the cheaper one before and bring no more", UselessIncomes(), 0),
    ];

    /// <summary>
    /// The number of stories in which one answer is worth so much more than the other that there is nothing to decide. Stories near the
    /// end of a life don't count, since money is worth nothing then.
    /// </summary>
    private int UnevenStories()
    {
        var awaited = game.Tables.StoryEventPrototype.List.SelectMany(story => story.Conditions)
            .SelectMany(condition => condition.Triggers ?? []).Select(trigger => trigger.TrimStart('!')).ToHashSet();
        return game.Tables.StoryEventPrototype.List
            .Where(story => !story.Manual && !story.WorkChoice
                && !story.TypedConditions.Exists(condition => condition.Type is nameof(AgeLeftLessThenCondition)))
            .Select(story => story.Actions.FindAll(answer => answer.Enabled))
            .Where(answers => answers.TrueForAll(HasComparableWorth) && answers.DistinctBy(StoriesAfter).Count() == 1)
            .Select(answers => answers.ConvertAll(Of))
            .Count(values => values.Max() - values.Min() > Math.Max(0.3, 0.4 * values.Max(Math.Abs)));

        string StoriesAfter(StoryActionPrototype answer) => string.Join(' ', (answer.TriggersArray ?? []).Where(awaited.Contains).Order());

        static bool HasComparableWorth(StoryActionPrototype answer) =>
            !answer.SubGame.IsValid() && (answer.Rewards ?? []).All(reward => reward.Type == nameof(LifeTimeReward));
    }

    /// <summary>The worth of what an answer brings, in salaries.</summary>
    public static double Of(StoryActionPrototype answer) =>
        answer.Money + ((answer.Health + answer.Happiness) / StoryActionPrototype.PointsOfSalary)
            + (answer.Rewards ?? []).Sum(reward => reward.Type switch
            {
                nameof(LifeTimeReward) => Number(reward.Value) / LifeMonthsPerSalary,
                nameof(HealthReward) or nameof(JoyReward) => Number(reward.Value) / StoryActionPrototype.PointsOfSalary,
                _ => 0,
            });

    /// <summary>The number of things for sale that do less than the cheaper one before, or whose advantage is smaller than expected.</summary>
    private int UselessSteps(PropertyType type, int gain)
    {
        List<int> good = [.. Sold(type).Select(thing => thing.MonthlyBonus.Sum(bonus => bonus.Value))];
        return good.Zip(good.Skip(1)).Count(step => step.Second < step.First + gain);
    }

    /// <summary>The things of this kind that are for sale, the cheapest first.</summary>
    private IEnumerable<EnvironmentPropertyPrototype> Sold(PropertyType type) =>
        game.Tables.Environments.GetByType(type)!.Where(row => row.StoreType is EnvironmentStoreType.Active);

    /// <summary>Whether a chapter has a dish as dear as clothes, a ride as dear as a car, or clothes as dear as a home.</summary>
    private bool HasPricesUpsideDown(IGrouping<WorkCategory, WorkPropertyPrototype> chapter)
    {
        var dishes = NewlyRequired(chapter, PropertyType.Food).SelectMany(
            food => game.Tables.Environments.FoodPrototypes.List.Where(row => row.Level == food.Level - 1).SelectMany(row => row.Upgrades));
        var (clothes, rides) = (Prices(chapter, PropertyType.Clothes), Prices(chapter, PropertyType.Transport));
        var cars = game.Tables.Garage.Repository.List.Where(car => car.WorkCategory == (int)chapter.Key).Select(car => (double)car.Cost);
        return ReachesPriceOf(dishes.Select(dish => (double)dish.Cost), clothes) || ReachesPriceOf(rides, cars)
            || ReachesPriceOf(clothes, Prices(chapter, PropertyType.Home));
    }

    /// <summary>Whether the dearest of the small things costs as much as the cheapest of the big ones, or more.</summary>
    private static bool ReachesPriceOf(IEnumerable<double> small, IEnumerable<double> big) =>
        small.DefaultIfEmpty(0).Max() >= big.DefaultIfEmpty(double.MaxValue).Min();

    private IEnumerable<double> Prices(IEnumerable<WorkPropertyPrototype> jobs, PropertyType type) =>
        NewlyRequired(jobs, type).Select(row => (double)row.Cost);

    /// <summary>The things of this kind that these jobs are the first to require.</summary>
    private IEnumerable<EnvironmentPropertyPrototype> NewlyRequired(IEnumerable<WorkPropertyPrototype> jobs, PropertyType type) =>
        from job in jobs
        let level = Level(job, type)
        where job.Level > 1 && level > Jobs.Take(job.Level - 1).Max(earlier => Level(earlier, type))
        from row in Sold(type)
        where row.Level == level
        select row;

    private static int Level(WorkPropertyPrototype job, PropertyType type) =>
        job.Requirements.Find(one => one.Type == type)?.Value ?? 0;

    private int MaxStars => game.Tables.GeneralSettings.BusinessMaxStars;

    /// <summary>The monthly income from a business, as a share of the salary when its chapter begins.</summary>
    private double BusinessShare(BusinessPrototype business, int stars) =>
        business.StarsIncomeCoef[stars] * business.Income * DaysOfMonth / business.CycleDays
        / Jobs.First(job => (int)job.Category == business.Category).Monthly;

    private bool IsOneBusinessAlwaysBest(IEnumerable<BusinessPrototype> chapter) =>
        chapter.MaxBy(business => BusinessShare(business, stars: 0)) == chapter.MaxBy(business => BusinessShare(business, MaxStars));

    private double FullMoneyGun() => Enumerable.Range(1, game.Data.MoneyGun.MaxEnergy)
        .Sum(shot => game.Services.MoneyGunScreen.GetTapIncome(Math.Min(shot, MoneyGunScreenService.MaxTapCount)))
        / game.Data.Work.Salary;

    /// <summary>
    /// The most that one advert pays, in salaries: at the button of the main screen, in the offers that come with a job, or in the
    /// club for watching adverts.
    /// </summary>
    private double BestAdvert()
    {
        var offers =
            from job in Jobs
            from reward in job.OnStart
            where reward.Type.StartsWith(nameof(AdsOffer), StringComparison.Ordinal)
            select Number(Convert.ToString(reward.Value, CultureInfo.InvariantCulture)!.Split('_')[^1]) / job.Monthly;
        var club = game.Tables.AdCascade.Repository.List.SelectMany(step => step.Rewards)
            .Where(reward => reward.Type == nameof(ImmediateSalaryReward)).Select(reward => Number(reward.Value));
        return Jobs.Select(job => (double)job.AdRewardMoney / job.Monthly).Concat(offers).Concat(club).Max();
    }

    /// <summary>For each level of the gym, the minutes of football that fill it. An advert fills it at once.</summary>
    private IEnumerable<double> MinutesPerAdvert() =>
        game.Tables.Gym.List.Select(level => (double)level.Points / level.Points1 * level.Timer1 / 60);

    /// <summary>The highest money reward in all tables, in salaries. New tables are read without being named here.</summary>
    private static double BestReward()
    {
        var rewards =
            from file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets/PrototypesJson"), "*.json")
            where !TablesOfLargeRewards.Contains(Path.GetFileNameWithoutExtension(file))
            from cell in ((JContainer)JToken.Parse(File.ReadAllText(file))).Descendants().OfType<JObject>()
            where (cell["Type"] as JValue)?.Value is nameof(ImmediateSalaryReward)
                && !cell.Path.Contains(nameof(BattlePassPrototype.PremiumRewards), StringComparison.Ordinal)
            select (double)cell["Value"]!;
        return rewards.Max();
    }

    /// <summary>
    /// The share of the lowest stake that the slots pay back on average when the pier opens. The jackpot weighs most then, as stakes grow
    /// with the salary.
    /// </summary>
    private double SlotsReturn()
    {
        var config = game.Tables.Slots.Config!;
        var pier = Jobs.First(job => job.OnStart.Exists(reward => reward.Value is "DigGameUnlocked"));
        var stake = config.Multipliers[0] * pier.Monthly;
        var paid = config.Rolls.Sum(
            roll => roll.RollWeight * (roll.IsJackpot ? config.StartJackpot / stake : Math.Max(0, roll.Multiplier)));
        return paid / config.Rolls.Sum(roll => roll.RollWeight);
    }

    private IEnumerable<IncomeOfferPrototype> SideIncomes() =>
        game.Tables.IncomeOffers.Repository.List.Where(offer => !offer.Iap.IsValid()).OrderBy(offer => offer.SoftCost);

    private IEnumerable<double> MonthsToPayBack() => SideIncomes().Select(offer => (double)offer.SoftCost / offer.Income);

    private int UselessIncomes() => SideIncomes().Zip(SideIncomes().Skip(1)).Count(pair => pair.Second.Income <= pair.First.Income);

    private static double Number(object? value) => Convert.ToDouble(value, CultureInfo.InvariantCulture);
}
