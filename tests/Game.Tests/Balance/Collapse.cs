namespace Tovlin.Game.Tests.Balance;

/// <summary>Somebody stops looking after himself until he has to be rescued, and from then on takes what costs nothing, or little.</summary>
/// <param name="MinutesToRescue">Since he stopped; endless when it never came.</param>
/// <param name="MonthsToClimbOut">From the rescue until health and joy were both out of danger; endless when they never were.</param>
/// <param name="Relapses">Further rescues in the three years after the first, once he had been out of danger.</param>
internal sealed record Collapse(double MinutesToRescue, double MonthsToClimbOut, int Relapses)
{
    private const int WatchedMonths = 36;

    /// <param name="age">Until then he lives as a normal player does.</param>
    /// <param name="rescued">How he lives when he has been rescued.</param>
    public static Collapse From(int age, PlayerKind rescued)
    {
        using var game = new QuietGame();
        var data = game.Data;
        Life.Live(game, PlayerKind.Unaided, isOver: () => data.PlayerInfo.Age >= age);
        var fall = Life.Live(game, PlayerKind.Heedless, isOver: () => game.Collapses > 0);
        if (game.Collapses == 0)
            return new(double.PositiveInfinity, double.PositiveInfinity, 0);

        var (rescuedIn, months, firstFall) = (data.Cycle.MonthCount, double.PositiveInfinity, game.Collapses);
        Life.Live(game, rescued, isOver: () =>
        {
            // Who has run out of both is rescued twice before he is on his feet again.
            if (double.IsInfinity(months))
                firstFall = game.Collapses;
            if (Math.Min(data.Health.Value.Value, data.Joy.Value.Value) > Diary.Danger)
                months = Math.Min(months, data.Cycle.MonthCount - rescuedIn);
            return data.Cycle.MonthCount >= rescuedIn + WatchedMonths;
        });
        Findings.AssertNone(game.Errors);
        return new(fall.Length / 60, months, game.Collapses - firstFall);
    }

    public IEnumerable<Verdict> Judge(string who) =>
    [
        Verdict.AtMost($"minutes until {who} who ignores health and joy is rescued", MinutesToRescue, 20),
        Verdict.AtMost("months until both are above 30 again", MonthsToClimbOut, 24),
        Verdict.AtMost("further rescues meanwhile", Relapses, 0),
    ];
}
