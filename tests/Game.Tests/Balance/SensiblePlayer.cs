using Tovlin.Progression.Goals;
using Tovlin.Simulation.Belongings;
using Tovlin.Simulation.Jobs;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// Works for the next job: what it asks for comes first, and the rest when there is money to spare. How much he looks ahead and
/// after himself depends on his kind.
/// </summary>
internal sealed class SensiblePlayer(QuietGame game, PlayerKind kind) : IPlayer
{
    /// <summary>What nobody asks for may cost a half of the purse.</summary>
    private const double Spare = 2;

    /// <summary>Less while he saves for something that he needs.</summary>
    private const double SpareWhileSaving = 5;

    private readonly Choices choices = new(game);
    private double nextAdvert;

    private WorkPropertyPrototype? NextWork => game.Services.Work.GetNextWork() is { } next && next.Level > game.Data.Work.Level ? next : null;

    private double Purse => game.Data.Currency.Money.Value;

    private double Salary => game.Data.Work.ModifiedSalary;

    public Deed? Choose()
    {
        List<Deed> needs = [.. Needs()];
        var spare = needs.Count == 0 ? Spare : SpareWhileSaving;
        return needs.Find(deed => deed.Price <= Purse) ?? Extras().FirstOrDefault(deed => spare * deed.Price <= Purse);
    }

    /// <summary>Puts his money to work while he is away.</summary>
    public void Leave()
    {
        if (kind.PlansAhead)
            choices.Deposits().LastOrDefault()?.Do();
    }

    private IEnumerable<Deed> Needs()
    {
        foreach (var deed in choices.Goal().Concat(choices.NextWork()))
            yield return deed;
        if (game.Services.Bank.CashbackReady() || game.Services.Bank.HasDoneDeposites() || IsAskedFor<BankCashbackCount>())
        {
            foreach (var deed in choices.Money())
                yield return deed;
        }

        foreach (var deed in new[] { PropertyType.Health, PropertyType.Joy }.SelectMany(Care))
            yield return deed;
        var missing = NextWork?.Requirements.Where(one => one.Type != PropertyType.Work && !game.Services.Requirements.Check(one)).ToList() ?? [];
        foreach (var deed in missing.SelectMany(one => For(one.Type, one.Value)))
            yield return deed;
        if (NextWork is { } next && next.Category > game.Data.Work.Category && !game.Services.Garage.WasBoughtAll(game.Data.Work.Category))
        {
            foreach (var car in choices.Cars())
                yield return car;
        }

        if (IsAskedFor<BankDepositCount>())
        {
            foreach (var deposit in choices.Deposits().Take(1))
                yield return deposit;
        }
    }

    private IEnumerable<Deed> Extras()
    {
        var isAtTheTop = NextWork is null;
        foreach (var deed in choices.Partner().Concat(choices.Cars()))
            yield return deed;
        if (isAtTheTop)
        {
            var home = game.Data.Environment[PropertyType.Home].Level + 1;
            foreach (var deed in For(PropertyType.Home, home).Concat(choices.Next(PropertyType.Clothes)).Concat(choices.Next(PropertyType.Transport)))
                yield return deed;
        }

        if (kind.PlansAhead)
        {
            foreach (var deed in AffordableCourse().Concat(choices.Food()).Concat(choices.Gym()))
                yield return deed;
        }

        if (game.Played >= nextAdvert)
        {
            foreach (var advert in Adverts())
                yield return advert with { Do = () => Watch(advert) };
        }
    }

    private IEnumerable<Deed> For(PropertyType type, int level) => type switch
    {
        PropertyType.Home => choices.Homes().Where(deed => deed.Name == HomeOf(level)),
        PropertyType.Clothes or PropertyType.Transport => choices.Next(type),
        PropertyType.Relations => choices.Partner(),
        PropertyType.Food => choices.Food(),
        PropertyType.Education => choices.Course(),
        PropertyType.Strength => choices.Gym(),
        PropertyType.Garage => choices.Cars().Where(deed => deed.Name == game.Tables.Garage.Repository.List.Find(car => car.WorkLevel == level)?.ID),
        _ => [],
    };

    private string? HomeOf(int level) => game.Data.Environment[PropertyType.Home].All.Find(home => home.Level == level && !home.IsPremium)?.ID;

    private IEnumerable<Deed> AffordableCourse() => choices.Course().Where(course => game.Tables.Education.Repository.Get(course.Name)!.Monthly < 0.2 * Salary);

    /// <summary>The best that he can well afford, when he feels the need, or somebody asks him to.</summary>
    private IEnumerable<Deed> Care(PropertyType type)
    {
        var isHealth = type == PropertyType.Health;
        var value = isHealth ? game.Data.Health.Value.Value : game.Data.Joy.Value.Value;
        var asked = NextWork?.GroupedRequirement.GetValueOrDefault(type)?.Value + 5 ?? 0;
        var isGoal = isHealth ? IsAskedFor<HealthCount>() : IsAskedFor<JoyCount>();
        return value >= Math.Max(kind.Care, asked) && !isGoal
            ? []
            : choices.Care(type).Where(deed => deed.Price <= Math.Min(0.5 * Purse, Math.Max(0.5 * Salary, 0.1 * Purse))).TakeLast(1);
    }

    private bool IsAskedFor<T>() => game.Data.Goal.Goal is { Status: GoalStatus.Active, ProgressManager: T };

    /// <summary>For what the next job asks for, for who is in a bad way, or else for months of work.</summary>
    private IEnumerable<Deed> Adverts()
    {
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        if (!Has(PropertyType.Health) || !Has(PropertyType.Joy))
            return choices.CareAdvert(Has(PropertyType.Joy) ? PropertyType.Health : PropertyType.Joy);
        return Math.Min(health, joy) < 0.8 * kind.Care ? choices.CareAdvert(health < joy ? PropertyType.Health : PropertyType.Joy) : choices.WorkAdvert();
    }

    /// <summary>As much as the next job asks for.</summary>
    private bool Has(PropertyType type) => game.Services.Requirements.Check(NextWork?.GroupedRequirement, type);

    private void Watch(Deed advert)
    {
        advert.Do();
        nextAdvert = game.Played + kind.AdvertPause;
    }
}
