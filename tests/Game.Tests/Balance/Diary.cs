namespace Tovlin.Game.Tests.Balance;

/// <summary>What is worth knowing about a life. Times are seconds of play since it began.</summary>
internal sealed class Diary(QuietGame game)
{
    private const float Danger = 30;
    private const double QuarterOfAnHour = 900;
    private const double Hour = 3600;

    private static readonly int[] MoneyMinutes = [15, 60, 120, 240];

    private readonly double begin = game.Played;
    private double lastDeed;
    private double lastChance;
    private int month;

    /// <summary>When each chapter was reached.</summary>
    public Dictionary<WorkCategory, double> Chapters { get; } = [];

    /// <summary>The money at some moments, by minutes.</summary>
    public Dictionary<int, double> Wealth { get; } = [];

    /// <summary>When months with low health began, and those with low joy.</summary>
    public Dictionary<PropertyType, List<double>> Dangers { get; } = new() { [PropertyType.Health] = [], [PropertyType.Joy] = [] };

    /// <summary>A line for everything that he did.</summary>
    public List<string> Pages { get; } = [];

    public double Length { get; private set; }

    public int Age { get; private set; }

    public double Money { get; private set; }

    public int Work { get; private set; }

    public int Goals { get; private set; }

    /// <summary>Months at the very bottom: health or joy fell to nothing and was rescued.</summary>
    public int Rescues { get; private set; }

    /// <summary>The longest time between two things that he did, in the first quarter of an hour.</summary>
    public double LongestQuiet { get; private set; }

    /// <summary>The longest time in which there was nothing to do, in the first hour.</summary>
    public double LongestWait { get; private set; }

    public void Write(Deed deed)
    {
        var data = game.Data;
        var state =
            $"age {data.PlayerInfo.Age}  job {data.Work.Level,2}  health {data.Health.Value.Value,3:0}  joy {data.Joy.Value.Value,3:0}";
        var price = deed.Price > 0 ? $" for {deed.Price:0}" : "";
        Pages.Add($"{Length / 60,6:0.0} min  {state}  money {data.Currency.Money.Value,13:0}  {deed.Name}{price}");
        if (Length <= QuarterOfAnHour)
            LongestQuiet = Math.Max(LongestQuiet, Length - lastDeed);
        lastDeed = Length;
    }

    public void PassDay(IPlayer player)
    {
        var data = game.Data;
        Length = game.Played - begin;
        (Age, Money, Work, Goals) = (data.PlayerInfo.Age, data.Currency.Money.Value, data.Work.Level, data.Goal.GoalIndex);
        Chapters.TryAdd(data.Work.Category, Length);
        foreach (var minutes in MoneyMinutes.Where(minutes => Length >= minutes * 60))
            Wealth.TryAdd(minutes, Money);
        Wait(player);
        if (month != data.Cycle.MonthCount)
            PassMonth();
        month = data.Cycle.MonthCount;
    }

    private void PassMonth()
    {
        var (health, joy) = (game.Data.Health.Value.Value, game.Data.Joy.Value.Value);
        if (health < Danger)
            Dangers[PropertyType.Health].Add(Length);
        if (joy < Danger)
            Dangers[PropertyType.Joy].Add(Length);
        if (Math.Min(health, joy) <= 1)
            Rescues++;
    }

    private void Wait(IPlayer player)
    {
        if (Length > Hour)
            return;
        if (player.Choose() is not null)
            lastChance = Length;
        LongestWait = Math.Max(LongestWait, Length - lastChance);
    }
}
