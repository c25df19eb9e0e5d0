namespace Tovlin.Game.Tests.Balance;

/// <summary>Records a life while it is played. Times are seconds of play since the life began.</summary>
internal sealed class Diary(QuietGame game)
{
    /// <summary>Below this, health or joy is in danger of running out.</summary>
    public const float Danger = 30;

    /// <summary>In days. Shorter waits for money aren't counted, since players hardly notice them.</summary>
    private const int NoticedWait = 15;

    /// <summary>Below this health or joy the hero is ill or sad, and the player wants to do something about it.</summary>
    private const float Down = 40;

    private const double QuarterOfAnHour = 900;
    private const double Hour = 3600;

    private static readonly int[] MoneyMinutes = [15, 60, 120, 240];

    private readonly double begin = game.Played;
    private readonly int collapsesBefore = game.Collapses;
    private double lastDeed;
    private double lastCall;
    private double lastChance;
    private double lastNews;
    private (int Doors, WorkCategory Chapter, int Businesses, int Cars, int Home) opened;
    private int month;

    /// <summary>When each chapter was reached.</summary>
    public Dictionary<WorkCategory, double> Chapters { get; } = [];

    /// <summary>The age at which each job was taken.</summary>
    public Dictionary<int, int> Jobs { get; } = [];

    /// <summary>
    /// For each job, the days on which the hero had worked long enough for the next one, but lacked the money for what it requires.
    /// </summary>
    public Dictionary<int, int> ShortDays { get; } = [];

    /// <summary>The hero's money after certain minutes of play, which are the keys.</summary>
    public Dictionary<int, double> Wealth { get; } = [];

    /// <summary>When the months with health below 30 began, and those with joy below 30.</summary>
    public Dictionary<PropertyType, List<double>> Dangers { get; } = new() { [PropertyType.Health] = [], [PropertyType.Joy] = [] };

    /// <summary>From the third chapter on, the number of months that began with health below 40, and of those with joy below 40.</summary>
    public Dictionary<PropertyType, int> MonthsDown { get; } = new() { [PropertyType.Health] = 0, [PropertyType.Joy] = 0 };

    /// <summary>How often health or joy fell to zero, and the hero was rescued.</summary>
    public int Rescues { get; private set; }

    /// <summary>
    /// The shortest time between health or joy getting low and the rescue, in seconds of play. Earlier lives in the same game count, too.
    /// Infinite without a rescue.
    /// </summary>
    public double ShortestWarning { get; private set; } = double.PositiveInfinity;

    /// <summary>A line for each deed, and for each time that the game offered something new.</summary>
    public List<string> Pages { get; } = [];

    public Ledger Ledger { get; } = new(game);

    public List<CareVisit> CareVisits { get; } = [];

    /// <summary>
    /// The lulls: times between two deeds that need the player's attention, each with the diary's line for the deed that ended it.
    /// </summary>
    public List<(double Seconds, WorkCategory Chapter, string End)> Lulls { get; } = [];

    public double Length { get; private set; }

    public int Age { get; private set; }

    public double Money { get; private set; }

    public int Work { get; private set; }

    public bool IsAtTheTop { get; private set; }

    public int Goals { get; private set; }

    /// <summary>The longest time between two deeds in the first quarter of an hour.</summary>
    public double LongestQuiet { get; private set; }

    /// <summary>The longest time in the first hour in which the player found nothing worth doing.</summary>
    public double LongestWait { get; private set; }

    /// <summary>
    /// The longest time in the first hour without a new door, chapter, business or home, and without a car that goes on sale or is bought.
    /// Promotions, clothes, dishes and stories don't count.
    /// </summary>
    public double LongestWithoutNews { get; private set; }

    /// <summary>The share of the promotions that had to wait for money for fifteen days or more.</summary>
    public double HeldByMoney => (double)ShortDays.Count(job => job.Key < Work && job.Value >= NoticedWait) / (Work - Jobs.Keys.Min());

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
        if (deed.Gain > 0)
            WriteCare(deed.Kind);
        if (deed.AsksForHim)
        {
            Lulls.Add((Length - lastCall, data.Work.Category, Pages[^1]));
            lastCall = Length;
        }

        if (deed.IsPromotion)
            Ledger.CloseJob();
    }

    public void PassDay(IPlayer player)
    {
        var data = game.Data;
        if (!data.GameApi.IsGameCycleActive)
            return;
        Length = game.Played - begin;
        (Age, Money, Work, Goals) = (data.PlayerInfo.Age, data.Currency.Money.Value, data.Work.Level, data.Goal.GoalIndex);
        Chapters.TryAdd(data.Work.Category, Length);
        IsAtTheTop = Work == game.Tables.Work.Repository.List.Count;
        Jobs.TryAdd(Work, Age);
        foreach (var minutes in MoneyMinutes.Where(minutes => Length >= minutes * 60))
            Wealth.TryAdd(minutes, Money);
        if (player.IsShortOfMoney())
            ShortDays[Work] = ShortDays.GetValueOrDefault(Work) + 1;
        (Rescues, ShortestWarning) = (game.Collapses - collapsesBefore, game.ShortestWarning);
        if (Length <= Hour && player is SensiblePlayer)
            WatchFirstHour(player);
        if (month != data.Cycle.MonthCount)
            PassMonth();
        month = data.Cycle.MonthCount;
    }

    private void WriteCare(PropertyType type)
    {
        if (CareVisits.FindLast(visit => visit.Type == type) is not { } visit || visit.Time != Length)
        {
            var offered = new Choices(game).Care(type).Count(treat => treat.Price <= game.Data.Currency.Money.Value);
            CareVisits.Add(visit = new(type, Length, game.Data.PlayerInfo.Age, offered));
        }

        visit.Taken++;
    }

    private void PassMonth()
    {
        if (game.Data.Health.Value.Value < Danger)
            Dangers[PropertyType.Health].Add(Length);
        if (game.Data.Joy.Value.Value < Danger)
            Dangers[PropertyType.Joy].Add(Length);
        if (game.Data.Work.Category >= WorkCategory.Journal)
        {
            MonthsDown[PropertyType.Health] += game.Data.Health.Value.Value < Down ? 1 : 0;
            MonthsDown[PropertyType.Joy] += game.Data.Joy.Value.Value < Down ? 1 : 0;
        }

        Ledger.Copy();
    }

    private void WatchFirstHour(IPlayer player)
    {
        if (player.Choose() is not null)
            lastChance = Length;
        LongestWait = Math.Max(LongestWait, Length - lastChance);

        var data = game.Data;
        var doors = game.Tables.Work.Repository.List.Take(Work)
            .Count(job => job.OnStart.Exists(reward => reward.Type is nameof(UnlockFtueReward) or nameof(DigEventOn)));
        var cars = game.Tables.Garage.Repository.List.Count(game.Services.Garage.IsAvailable) + data.Garage.HistoryList.Count;
        var now = (doors, data.Work.Category, data.Business.ActiveBusinesses.Count, cars, data.Environment[PropertyType.Home].Level);
        LongestWithoutNews = Math.Max(LongestWithoutNews, Length - lastNews);
        if (now == opened)
            return;
        Pages.Add($"{Length / 60,6:0.0} min  something new, after {Length - lastNews:0} s");
        (opened, lastNews) = (now, Length);
    }
}
