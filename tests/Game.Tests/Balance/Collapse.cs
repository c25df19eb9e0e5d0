namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// How a player fares who ignores health and joy until he is rescued, and from then on takes only care that costs little or nothing.
/// </summary>
/// <param name="MinutesToRescue">
/// Minutes of play from when the player begins to ignore himself until the rescue; infinite if there was none.
/// </param>
/// <param name="MonthsToClimbOut">From the rescue until health and joy were both out of danger; infinite if they never were.</param>
/// <param name="Relapses">Further rescues in the three years after the first, counted from when the player was out of danger.</param>
internal sealed record Collapse(double MinutesToRescue, double MonthsToClimbOut, int Relapses)
{
    /// <summary>How long the player is watched after the rescue.</summary>
    public const int WatchedMonths = 36;

    /// <param name="age">The age at which the player begins to ignore himself. Until then he plays like a normal player.</param>
    /// <param name="rescued">How the player plays after the rescue.</param>
    public static Collapse From(int age, PlayerKind rescued, long seed = 1)
    {
        using var game = new QuietGame(seed);
        var data = game.Data;
        Life.Live(game, PlayerKind.Unaided, isOver: () => data.PlayerInfo.Age >= age);
        var fall = Life.Live(game, PlayerKind.Heedless, isOver: () => game.Collapses > 0);
        if (game.Collapses == 0)
            return new(double.PositiveInfinity, double.PositiveInfinity, 0);

        var (rescuedIn, months, firstFall) = (data.Cycle.MonthCount, double.PositiveInfinity, game.Collapses);
        Life.Live(game, rescued, isOver: () =>
        {
            // If health and joy both run out, the player is rescued twice before he recovers. Only later rescues are relapses.
            if (double.IsInfinity(months))
                firstFall = game.Collapses;
            if (Math.Min(data.Health.Value.Value, data.Joy.Value.Value) > Diary.Danger)
                months = Math.Min(months, data.Cycle.MonthCount - rescuedIn);
            return data.Cycle.MonthCount >= rescuedIn + WatchedMonths;
        });
        Findings.AssertNone(game.Errors);
        return new(fall.Length / 60, months, game.Collapses - firstFall);
    }

    /// <summary>The worst figures of eight players, because luck decides whether a single one climbs out in 7 months or in 31.</summary>
    /// <inheritdoc cref="From"/>
    public static Collapse WorstFrom(int age, PlayerKind rescued)
    {
        var all = AllCores.Run([.. Enumerable.Range(1, 8)], seed => From(age, rescued, seed));
        return new(all.Max(one => one.MinutesToRescue), all.Max(one => one.MonthsToClimbOut), all.Max(one => one.Relapses));
    }

    /// <param name="mostMonths">The longest time that the player may need to climb out.</param>
    public IEnumerable<Verdict> Judge(string who, int mostMonths) =>
    [
        Verdict.AtMost($"minutes until {who} who ignores health and joy is rescued", MinutesToRescue, 20),
        Verdict.AtMost($"months from the rescue until health and joy of {who} are both above 30", MonthsToClimbOut, mostMonths),
        Verdict.AtMost($"further rescues of {who} in the {WatchedMonths} months after the first", Relapses, 0),
    ];
}
