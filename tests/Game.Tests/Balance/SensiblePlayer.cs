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

    /// <summary>A side income is for him when it costs no more than so many salaries.</summary>
    private const double Investment = 5;

    /// <summary>What a point of health or joy saves him in the shop, when a tenth of a salary is 1.</summary>
    private const float Spared = 0.3f;

    /// <summary>Whoever stands in the shop for health or joy takes more than he needs just now.</summary>
    private const float Refill = 30;

    /// <summary>Nobody pays for what he can't feel, so what would go far beyond the full measure waits for another day.</summary>
    private const float Full = 100;
    private const float Spilt = 5;

    private readonly Choices choices = new(game);
    private (PropertyType Type, double Time) lastVisit;
    private double nextAdvert = game.Played + kind.AdvertPause;

    /// <summary>None at the top.</summary>
    private WorkPropertyPrototype? NextWork =>
        game.Services.Work.GetNextWork() is { } next && next.Level > game.Data.Work.Level ? next : null;

    private double Purse => game.Data.Currency.Money.Value;

    private double Salary => game.Data.Work.ModifiedSalary;

    public Deed? Choose()
    {
        List<Deed> needs =
        [
            .. choices.Story(Liking).Take(1), .. choices.Goal(), .. choices.NextWork(), .. Earnings(), .. Care(PropertyType.Health),
            .. Care(PropertyType.Joy), .. Investments(), .. WhatIsAskedFor(), .. CarsToNextChapter(), .. WhatTheGoalAsksFor(),
        ];
        var spare = needs.Count == 0 ? Spare : SpareWhileSaving;
        return needs.Find(deed => deed.Price <= Purse) ?? Extras().Concat(Pastimes()).FirstOrDefault(deed => spare * deed.Price <= Purse);
    }

    public bool IsShortOfMoney() =>
        game.Data.Work.Experience >= game.Data.Work.NeedExperience
        && WhatIsAskedFor().Concat(CarsToNextChapter()).Any(deed => deed.Price > Purse);

    /// <summary>Puts his money to work while he is away.</summary>
    public void Leave()
    {
        if (kind.PlansAhead)
            choices.Deposits().LastOrDefault()?.Do();
    }

    /// <summary>A little cashback isn't worth the way to the bank.</summary>
    private IEnumerable<Deed> Earnings()
    {
        var bank = game.Services.Bank;
        return bank.CashbackReady() || bank.HasDoneDeposites() || IsAskedFor<BankCashbackCount>() ? choices.Money() : [];
    }

    private IEnumerable<Deed> WhatIsAskedFor() =>
        from one in NextWork?.Requirements ?? []
        where one.Type != PropertyType.Work && !game.Services.Requirements.Check(one)
        from deed in For(one.Type, one.Value)
        select deed;

    private IEnumerable<Deed> CarsToNextChapter() =>
        NextWork?.Category > game.Data.Work.Category && !game.Services.Garage.WasBoughtAll(game.Data.Work.Category) ? choices.Cars() : [];

    private IEnumerable<Deed> Investments() =>
        kind.Invests ? choices.SideIncomes().Take(1).Where(deed => deed.Price <= Investment * Salary) : [];

    /// <summary>As far as the career doesn't bring it anyway.</summary>
    private IEnumerable<Deed> WhatTheGoalAsksFor() => game.Data.Goal.Goal is not { Status: GoalStatus.Active } goal
        ? []
        : goal.ProgressManager switch
        {
            BankDepositCount => choices.Deposits().Take(1),
            SlotsSpins or SlotsWins => choices.Slots().Take(1),
            DigGameCount => choices.Harbour(knowsTheSpots: false),
            MoneyGunEarn => choices.MoneyGun(),
            { Target: GoalTarget.Business } when kind.RunsBusinesses => choices.Businesses(),
            ApplyRelations => choices.Partner(),
            ApplyHome => NextHome(),
            _ => [],
        };

    private IEnumerable<Deed> NextHome() => For(PropertyType.Home, game.Data.Environment[PropertyType.Home].Level + 1);

    /// <summary>
    /// He gives no time to live away, and knows what health and joy cost in the shop. In need of them, or if he would be after that, he wants
    /// nothing else; and nobody gives away the last of them.
    /// </summary>
    private float Liking(StoryActionPrototype answer) =>
        (10 * answer.Money) + (50 * MonthsOfLife(answer))
        + Liking(game.Data.Health.Value.Value, answer.Health) + Liking(game.Data.Joy.Value.Value, answer.Happiness);

    private static int MonthsOfLife(StoryActionPrototype answer) =>
        (answer.Rewards ?? []).Where(reward => reward.Type == nameof(LifeTimeReward)).Sum(reward => $"{reward.Value}".ToInt());

    private float Liking(float value, int change) => kind.CareHabit switch
    {
        CareHabit.None => 0,
        _ when value + change <= 0 => float.NegativeInfinity,
        _ when value + Math.Min(change, 0) < kind.Care => change,
        _ => Spared * change,
    };

    private IEnumerable<Deed> Extras()
    {
        var extras = choices.Partner().Concat(choices.Cars());
        if (NextWork is null)
            extras = extras.Concat(NextHome()).Concat(choices.Next(PropertyType.Clothes)).Concat(choices.Next(PropertyType.Transport));
        if (kind.PlansAhead)
            extras = extras.Concat(AffordableCourse()).Concat(choices.Food()).Concat(choices.Gym()).Concat(choices.Improvements());
        return game.Played < nextAdvert ? extras : extras.Concat(Adverts().Select(advert => advert with { Do = () => Watch(advert) }));
    }

    /// <summary>What he does while he waits for the next job.</summary>
    private IEnumerable<Deed> Pastimes() => choices.Gifts().Concat(choices.BattlePass()).Concat(choices.Cards())
        .Concat(kind.RunsBusinesses ? choices.Businesses() : []).Concat(choices.Rent())
        .Concat(choices.Harbour(knowsTheSpots: kind.Gambles)).Concat(choices.DigEvent()).Concat(choices.MoneyGun())
        .Concat(kind.Gambles ? choices.Deposits().Concat(choices.Slots().TakeLast(1)) : []);

    private IEnumerable<Deed> For(PropertyType type, int level) => type switch
    {
        PropertyType.Home => Named(choices.Homes(), HomeOf(level)),
        PropertyType.Clothes or PropertyType.Transport => choices.Next(type),
        PropertyType.Relations => choices.Partner(),
        PropertyType.Food => choices.Food(),
        PropertyType.Education => choices.Course(),
        PropertyType.Strength => choices.Gym(),
        PropertyType.Garage => Named(choices.Cars(), game.Tables.Garage.Repository.List.Find(car => car.WorkLevel == level)?.ID),
        _ => [],
    };

    private static IEnumerable<Deed> Named(IEnumerable<Deed> deeds, string? id) => deeds.Where(deed => deed.Name == id);

    private string? HomeOf(int level) =>
        game.Data.Environment[PropertyType.Home].All.Find(home => home.Level == level && !home.IsPremium)?.ID;

    private IEnumerable<Deed> AffordableCourse() =>
        choices.Course().Where(course => game.Tables.Education.Repository.Get(course.Name)!.Monthly < 0.2 * Salary);

    /// <summary>The best that he can well afford, when he feels the need, or somebody asks him to.</summary>
    private IEnumerable<Deed> Care(PropertyType type)
    {
        var isHealth = type == PropertyType.Health;
        var value = isHealth ? game.Data.Health.Value.Value : game.Data.Joy.Value.Value;
        var asked = NeedsOnlyCare() ? NextWork?.GroupedRequirement.GetValueOrDefault(type)?.Value + 5 ?? 0 : 0;
        var isUrgent = value < Math.Max(Diary.Danger / 2, asked);
        var isGoal = isHealth ? IsAskedFor<HealthCount>() : IsAskedFor<JoyCount>();
        var needed = Math.Max(kind.Care, asked);
        if (value >= (lastVisit == (type, game.Played) ? Math.Max(needed, kind.Care + Refill) : needed) && !isGoal)
            return [];
        var most = kind.CareHabit switch
        {
            CareHabit.Sensible or CareHabit.Patient => isUrgent ? 0.5 * Purse : Math.Min(0.5 * Purse, kind.CareBudget * Salary),
            CareHabit.Lavish => Purse,
            CareHabit.Free => 0,
            _ => -1,
        };
        var open = choices.Care(type).Where(deed => deed.Price <= most && (isGoal || value + deed.Gain <= Full + Spilt));
        return (kind.CareHabit == CareHabit.Patient ? open.Take(1) : open.TakeLast(1)).Select(deed => deed with { Do = () => Visit(deed) });
    }

    /// <summary>Health and joy don't last, so what the next job asks of them is for the day on which all else is there.</summary>
    private bool NeedsOnlyCare() =>
        game.Data.Work.Experience >= game.Data.Work.NeedExperience && NextWork?.Requirements.TrueForAll(
            one => one.Type is PropertyType.Health or PropertyType.Joy || game.Services.Requirements.Check(one)) == true;

    private void Visit(Deed care)
    {
        lastVisit = (care.Kind, game.Played);
        care.Do();
    }

    private bool IsAskedFor<T>() => game.Data.Goal.Goal is { Status: GoalStatus.Active, ProgressManager: T };

    /// <summary>For what the next job asks for, for who is in a bad way, or else for months of work or money.</summary>
    private IEnumerable<Deed> Adverts()
    {
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        if (!Has(PropertyType.Health) || (health < joy && health < 0.8 * kind.Care))
            return choices.CareAdvert(PropertyType.Health);
        return !Has(PropertyType.Joy) || joy < 0.8 * kind.Care
            ? choices.CareAdvert(PropertyType.Joy)
            : choices.WorkAdvert().Concat(choices.MoneyAdvert());
    }

    /// <summary>As much as the next job asks for.</summary>
    private bool Has(PropertyType type) => game.Services.Requirements.Check(NextWork?.GroupedRequirement, type);

    private void Watch(Deed advert)
    {
        advert.Do();
        nextAdvert = game.Played + kind.AdvertPause;
    }
}
