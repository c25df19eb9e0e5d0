namespace Tovlin.Game.Tests.Balance;

/// <summary>What somebody takes when health or joy is low.</summary>
internal enum CareHabit
{
    /// <summary>The best that he can well afford.</summary>
    Sensible,

    /// <summary>The dearest that his purse allows.</summary>
    Lavish,

    /// <summary>The cheapest first, and one after the other.</summary>
    Patient,

    Free,
    None,
}

/// <summary>How somebody plays.</summary>
/// <param name="Name">As the table calls him.</param>
internal sealed record PlayerKind(string Name)
{
    /// <summary>Seconds between two looks at the game.</summary>
    public double Pace { get; init; }

    /// <summary>What he gets done at a look.</summary>
    public int Hands { get; init; }

    /// <summary>Looks after health and joy when they are below this.</summary>
    public float Care { get; init; }

    public CareHabit CareHabit { get; init; }

    /// <summary>How many salaries he pays for one thing that does him good, if nothing urges him.</summary>
    public double CareBudget { get; init; } = 6;

    public bool RunsBusinesses { get; init; } = true;

    /// <summary>Buys the offers of the markets that pay every month, though the next job has to wait for it.</summary>
    public bool Invests { get; init; } = true;

    /// <summary>Gets all that he can out of the pier and the bank.</summary>
    public bool Gambles { get; init; }

    /// <summary>Does more than the next job asks for: learns, trains and eats ahead of it.</summary>
    public bool PlansAhead { get; init; }

    /// <summary>Seconds between two adverts that he watches; endless for who watches none.</summary>
    public double AdvertPause { get; init; } = double.PositiveInfinity;

    /// <summary>How long he plays at a stretch; endless for who never closes the game.</summary>
    public TimeSpan Session { get; init; } = TimeSpan.MaxValue;

    /// <summary>How long he is away then.</summary>
    public TimeSpan Away { get; init; }

    public static PlayerKind Careless { get; } = new("careless")
    {
        Pace = 42,
        Hands = 3,
        Care = 30,
        CareBudget = 1,
        Invests = false,
        Session = TimeSpan.FromMinutes(25),
        Away = TimeSpan.FromHours(22),
    };

    public static PlayerKind Normal { get; } = new("normal")
    {
        Pace = 12,
        Hands = 3,
        Care = 50,
        PlansAhead = true,
        AdvertPause = 900,
        Session = TimeSpan.FromMinutes(40),
        Away = TimeSpan.FromHours(20),
    };

    public static PlayerKind Eager { get; } = new("eager")
    {
        Pace = 4,
        Hands = 6,
        Care = 60,
        PlansAhead = true,
        AdvertPause = 240,
        Session = TimeSpan.FromMinutes(90),
        Away = TimeSpan.FromHours(10),
    };

    public static PlayerKind Gambler { get; } = Eager with { Name = "gambler", Gambles = true, AdvertPause = double.PositiveInfinity };

    public static PlayerKind NoAdverts { get; } = Normal with { Name = "no adverts", AdvertPause = double.PositiveInfinity };

    public static PlayerKind Unaided { get; } = Normal.OnHisOwn with { Name = "unaided" };

    public static PlayerKind Employee { get; } = Unaided with { Name = "employee", RunsBusinesses = false };

    public static PlayerKind Saver { get; } = Unaided with { Name = "saver", Invests = false };

    public static PlayerKind Pampered { get; } = Unaided with { Name = "pampered", CareHabit = CareHabit.Lavish, Care = 70 };

    public static PlayerKind Patient { get; } = Unaided with { Name = "patient", CareHabit = CareHabit.Patient, Care = 70 };

    public static PlayerKind Thrifty { get; } = Unaided with { Name = "thrifty", CareHabit = CareHabit.Free };

    public static PlayerKind Heedless { get; } = Unaided with { Name = "heedless", CareHabit = CareHabit.None };

    /// <summary>The same without adverts and breaks: nothing comes to his help.</summary>
    public PlayerKind OnHisOwn => this with { AdvertPause = double.PositiveInfinity, Session = TimeSpan.MaxValue };
}
