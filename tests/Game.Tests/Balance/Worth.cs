using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Balance;

/// <summary>Checks in the tables whether things and side work are worth what they cost.</summary>
internal sealed class Worth(QuietGame game)
{
    private const int DaysOfMonth = 30;

    /// <summary>The number of months of life that are worth about as much as a month's pay.</summary>
    private const double MonthsOfSalary = 4;

    /// <summary>
    /// How much more each thing must do for health and joy than the one before. Clothes needn't do more, since jobs require them. Vehicles
    /// are left out: whoever is driven walks less, which costs health.
    /// </summary>
    private static readonly (PropertyType Type, int Gain)[] Ladders =
    [
        (PropertyType.Home, 1), (PropertyType.Food, 1), (PropertyType.Relations, 1), (PropertyType.Clothes, 0),
    ];

    /// <summary>Tables whose rewards may be higher: goals reward the career itself, and the others are paid for.</summary>
    private static readonly string[] Earned = ["Goals", "iap", "IapOffersNew"];

    private IReadOnlyList<WorkPropertyPrototype> Jobs => game.Tables.Work.Repository.List;

    public IEnumerable<Verdict> Judge() =>
    [
        Verdict.AtMost(
            "homes, dishes or partners do no more for health and joy than the one before, or clothes do less",
            Ladders.Sum(ladder => UselessSteps(ladder.Type, ladder.Gain)), 0),
        Verdict.AtMost("stories end with an answer that is worth far less than the other", UnevenStories(), 0),
        Verdict.AtMost(
            "chapters after the first have a dish as dear as clothes, a ride as dear as a car, or clothes as dear as a home",
            Jobs.GroupBy(job => job.Category).Skip(1).Count(IsUpsideDown), 0),
        Verdict.AtLeast(
            "% of a salary from a new business each month, the least of all",
            100 * game.Tables.Business.Prototypes.List.Min(business => BusinessShare(business, stars: 0)), 7),
        Verdict.AtLeast(
            "% of a salary from one with all its stars, the least of all",
            100 * game.Tables.Business.Prototypes.List.Min(business => BusinessShare(business, MaxStars)), 14),
        Verdict.AtMost(
            "chapters have a business that begins as the best and stays it",
            game.Tables.Business.Prototypes.List.GroupBy(business => business.Category).Count(IsNoChoice), 0),
        Verdict.Within("% of a salary from a full money gun", 100 * FullGun(), 33, 50),
        Verdict.AtMost("% of a salary from a film, the most of all", 100 * BestFilm(), 25),
        Verdict.Within("minutes of football are worth a film at the gym, at first", Football().First(), 2, 4),
        Verdict.Within("are, at the highest level", Football().Last(), 4, 6),
        Verdict.AtMost("% of a salary from any reward that is neither a goal nor paid for", 100 * BestReward(), 50),
        Verdict.Within("% of the lowest stake come back from the slots when the pier opens", 100 * SlotsReturn(), 80, 99),
        Verdict.Within("months until the quickest side income has paid for itself", PaysBack().Min(), 8, 10),
        Verdict.Within("months until the slowest has", PaysBack().Max(), 24, 30),
        Verdict.AtMost("side incomes cost more than another and bring no more", UselessIncomes(), 0),
    ];

    /// <summary>
    /// The number of stories in which one answer is worth so much more than the other that there is nothing to decide. The last stories of
    /// a life don't count, since money is worth nothing then.
    /// </summary>
    private int UnevenStories()
    {
        var awaited = game.Tables.StoryEventPrototype.List.SelectMany(story => story.Conditions)
            .SelectMany(condition => condition.Triggers ?? []).Select(trigger => trigger.TrimStart('!')).ToHashSet();
        return game.Tables.StoryEventPrototype.List
            .Where(story => !story.Manual && !story.WorkChoice
                && !story.TypedConditions.Exists(condition => condition.Type is nameof(AgeLeftLessThenCondition)))
            .Select(story => story.Actions.FindAll(answer => answer.Enabled))
            .Where(answers => answers.TrueForAll(IsPlain) && answers.DistinctBy(WhatComesOfIt).Count() == 1)
            .Select(answers => answers.ConvertAll(Of))
            .Count(values => values.Max() - values.Min() > Math.Max(0.3, 0.4 * values.Max(Math.Abs)));

        string WhatComesOfIt(StoryActionPrototype answer) => string.Join(' ', (answer.TriggersArray ?? []).Where(awaited.Contains).Order());

        static bool IsPlain(StoryActionPrototype answer) =>
            !answer.SubGame.IsValid() && (answer.Rewards ?? []).All(reward => reward.Type == nameof(LifeTimeReward));
    }

    /// <summary>The worth of what an answer brings, in salaries.</summary>
    public static double Of(StoryActionPrototype answer) =>
        answer.Money + ((answer.Health + answer.Happiness) / StoryActionPrototype.PointsOfSalary)
            + (answer.Rewards ?? []).Sum(reward => reward.Type switch
            {
                nameof(LifeTimeReward) => Number(reward.Value) / MonthsOfSalary,
                nameof(HealthReward) or nameof(JoyReward) => Number(reward.Value) / StoryActionPrototype.PointsOfSalary,
                _ => 0,
            });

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

    /// <summary>Whether the dearest of the small things costs as much as the cheapest of the big ones, or more.</summary>
    private static bool IsAbove(IEnumerable<double> small, IEnumerable<double> big) =>
        small.DefaultIfEmpty(0).Max() >= big.DefaultIfEmpty(double.MaxValue).Min();

    private IEnumerable<double> Prices(IEnumerable<WorkPropertyPrototype> jobs, PropertyType type) =>
        Asked(jobs, type).Select(row => (double)row.Cost);

    /// <summary>The things of this kind that these jobs are the first to require.</summary>
    private IEnumerable<EnvironmentPropertyPrototype> Asked(IEnumerable<WorkPropertyPrototype> jobs, PropertyType type) =>
        from job in jobs
        let level = Level(job, type)
        where job.Level > 1 && level > Jobs.Take(job.Level - 1).Max(earlier => Level(earlier, type))
        from row in Sold(type)
        where row.Level == level
        select row;

    private static int Level(WorkPropertyPrototype job, PropertyType type) =>
        job.Requirements.Find(one => one.Type == type)?.Value ?? 0;

    private int MaxStars => game.Tables.GeneralSettings.BusinessMaxStars;

    private double BusinessShare(BusinessPrototype business, int stars) =>
        business.StarsIncomeCoef[stars] * business.Income * DaysOfMonth / business.CycleDays
        / Jobs.First(job => (int)job.Category == business.Category).Monthly;

    private bool IsNoChoice(IEnumerable<BusinessPrototype> chapter) =>
        chapter.MaxBy(business => BusinessShare(business, stars: 0)) == chapter.MaxBy(business => BusinessShare(business, MaxStars));

    private double FullGun() => Enumerable.Range(1, game.Data.MoneyGun.MaxEnergy)
        .Sum(shot => game.Services.MoneyGunScreen.GetTapIncome(Math.Min(shot, MoneyGunScreenService.MaxTapCount)))
        / game.Data.Work.Salary;

    /// <summary>
    /// The most that one advert pays, in salaries: at the button of the main screen, in the offers that come with a job, or in the film
    /// club.
    /// </summary>
    private double BestFilm()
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

    /// <summary>For each level of the gym, the minutes of football that bring as much as an advert. An advert fills the level.</summary>
    private IEnumerable<double> Football() =>
        game.Tables.Gym.List.Select(level => (double)level.Points / level.Points1 * level.Timer1 / 60);

    /// <summary>The highest reward in salaries. It reads all tables, so that new ones are checked, too.</summary>
    private static double BestReward()
    {
        var rewards =
            from file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets/PrototypesJson"), "*.json")
            where !Earned.Contains(Path.GetFileNameWithoutExtension(file))
            from cell in ((JContainer)JToken.Parse(File.ReadAllText(file))).Descendants().OfType<JObject>()
            where (cell["Type"] as JValue)?.Value is nameof(ImmediateSalaryReward)
                && !cell.Path.Contains(nameof(BattlePassPrototype.PremiumRewards), StringComparison.Ordinal)
            select (double)cell["Value"]!;
        return rewards.Max();
    }

    /// <summary>
    /// How much of the lowest stake comes back from the slots when the pier opens. The jackpot is large beside this stake.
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

    private IEnumerable<double> PaysBack() => SideIncomes().Select(offer => (double)offer.SoftCost / offer.Income);

    private int UselessIncomes() => SideIncomes().Zip(SideIncomes().Skip(1)).Count(pair => pair.Second.Income <= pair.First.Income);

    private static double Number(object? value) => Convert.ToDouble(value, CultureInfo.InvariantCulture);
}
