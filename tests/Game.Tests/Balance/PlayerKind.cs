namespace Tovlin.Game.Tests.Balance;

/// <summary>What a player takes when health or joy is low.</summary>
internal enum CareHabit
{
    /// <summary>The best treat within his budget.</summary>
    Sensible,

    /// <summary>The dearest treat that he has the money for.</summary>
    Lavish,

    /// <summary>The cheapest treats, one after the other.</summary>
    Patient,

    /// <summary>Only treats that cost no money.</summary>
    Free,

    /// <summary>No treats at all.</summary>
    None,
}

/// <summary>The habits of a simulated player.</summary>
/// <param name="Name">The player's name in the tables.</param>
internal sealed record PlayerKind(string Name)
{
    /// <summary>Seconds between two looks at the game.</summary>
    public double Pace { get; init; }

    /// <summary>The number of things that the player does at one look.</summary>
    public int Hands { get; init; }

    /// <summary>The player takes care of health and joy when they are below this.</summary>
    public float Care { get; init; }

    public CareHabit CareHabit { get; init; }

    /// <summary>The most that the player pays for one treat, in salaries, unless health or joy is urgent.</summary>
    public double CareBudget { get; init; } = 6;

    public bool RunsBusinesses { get; init; } = true;

    /// <summary>Whether the player buys the offers of the markets that pay every month, even if the next job has to wait for it.</summary>
    public bool Invests { get; init; } = true;

    /// <summary>Whether the player earns as much as he can on the pier and at the bank.</summary>
    public bool Gambles { get; init; }

    /// <summary>Whether the player does more than the next job requires: learns, trains, and improves food and home ahead of it.</summary>
    public bool PlansAhead { get; init; }

    /// <summary>Seconds between two adverts that the player watches; infinite if he watches none.</summary>
    public double AdvertPause { get; init; } = double.PositiveInfinity;

    /// <summary>How long the player plays at a stretch; `MaxValue` if he never closes the game.</summary>
    public TimeSpan Session { get; init; } = TimeSpan.MaxValue;

    /// <summary>How long the game then stays closed.</summary>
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

    /// <summary>The same player without adverts and breaks, both of which help.</summary>
    public PlayerKind OnHisOwn => this with { AdvertPause = double.PositiveInfinity, Session = TimeSpan.MaxValue };
}
