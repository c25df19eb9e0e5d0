namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// A player who works towards the next job. He first buys what it requires, and other things when he has money to spare. His kind tells how
/// far he plans ahead and how well he cares for health and joy.
/// </summary>
internal sealed class SensiblePlayer(QuietGame game, PlayerKind kind) : IPlayer
{
    /// <summary>The player buys what he doesn't need only if he has at least this many times its price.</summary>
    private const double Spare = 2;

    /// <summary>Replaces <see cref="Spare"/> while the player saves for something that he needs.</summary>
    private const double SpareWhileSaving = 5;

    /// <summary>The player buys a side income only if it costs no more than this many salaries.</summary>
    private const double Investment = 5;

    /// <summary>
    /// The worth of a point of health or joy when the player isn't short of it, in tenths of a salary. It saves him money in the shop.
    /// </summary>
    private const float WorthOfPoint = 0.3f;

    /// <summary>
    /// On a visit to the shop, the player goes on until health or joy is this far above the value at which he begins to care for it.
    /// </summary>
    private const float Refill = 30;

    /// <summary>
    /// The highest health or joy. The player buys no treat that would exceed it by more than <see cref="AcceptedWaste"/>.
    /// </summary>
    private const float Full = 100;
    private const float AcceptedWaste = 5;

    private readonly Choices choices = new(game);
    private (PropertyType Type, double Time) lastVisit;
    private double nextAdvert = game.Played + kind.AdvertPause;

    /// <summary>The next job; null in the last one.</summary>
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

    /// <summary>Puts the player's money into the longest deposit while he is away.</summary>
    public void Leave()
    {
        if (kind.PlansAhead)
            choices.Deposits().LastOrDefault()?.Do();
    }

    /// <summary>What the player collects at the bank. He doesn't go there for a little cashback, unless the goal asks for it.</summary>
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

    /// <summary>What helps with the current goal, except for goals that the career reaches anyway.</summary>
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
    /// How much the player likes an answer, in tenths of a salary. A month of life is worth far more than money. Health and joy are worth
    /// what they save in the shop, or more if the player is short of them or would be afterwards. An answer that uses them up comes last.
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
        _ => WorthOfPoint * change,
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

    /// <summary>What the player does while he waits for the next job.</summary>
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

    /// <summary>
    /// The treat that the player buys now, as his habit has it. There is none while he has enough and neither the next job nor the goal
    /// asks for more.
    /// </summary>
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
        var open = choices.Care(type).Where(deed => deed.Price <= most && (isGoal || value + deed.Gain <= Full + AcceptedWaste));
        return (kind.CareHabit == CareHabit.Patient ? open.Take(1) : open.TakeLast(1)).Select(deed => deed with { Do = () => Visit(deed) });
    }

    /// <summary>
    /// Whether the next job requires nothing else but health and joy. The player raises them last, because they fall again.
    /// </summary>
    private bool NeedsOnlyCare() =>
        game.Data.Work.Experience >= game.Data.Work.NeedExperience && NextWork?.Requirements.TrueForAll(
            one => one.Type is PropertyType.Health or PropertyType.Joy || game.Services.Requirements.Check(one)) == true;

    private void Visit(Deed care)
    {
        lastVisit = (care.Kind, game.Played);
        care.Do();
    }

    private bool IsAskedFor<T>() => game.Data.Goal.Goal is { Status: GoalStatus.Active, ProgressManager: T };

    /// <summary>
    /// The adverts that the player watches: for health or joy if the next job requires more of it or little is left, and otherwise for
    /// months of work or for money.
    /// </summary>
    private IEnumerable<Deed> Adverts()
    {
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        if (!Has(PropertyType.Health) || (health < joy && health < 0.8 * kind.Care))
            return choices.CareAdvert(PropertyType.Health);
        return !Has(PropertyType.Joy) || joy < 0.8 * kind.Care
            ? choices.CareAdvert(PropertyType.Joy)
            : choices.WorkAdvert().Concat(choices.MoneyAdvert());
    }

    /// <summary>Whether the hero has as much of it as the next job requires.</summary>
    private bool Has(PropertyType type) => game.Services.Requirements.Check(NextWork?.GroupedRequirement, type);

    private void Watch(Deed advert)
    {
        advert.Do();
        nextAdvert = game.Played + kind.AdvertPause;
    }
}
