namespace Tovlin.Game.Tests.Balance;

/// <summary>Decides what the player of a simulated life does.</summary>
internal interface IPlayer
{
    /// <summary>The player's next deed; null when he lets the days pass.</summary>
    Deed? Choose();

    /// <summary>Whether the hero has worked long enough for the next job, but lacks the money for what it requires.</summary>
    bool IsShortOfMoney();

    /// <summary>Called just before the player closes the game.</summary>
    void Leave();
}

/// <summary>Plays a life from its first day to its end.</summary>
internal static class Life
{
    /// <param name="game">The game in which the life is played. The next life can follow in the same one.</param>
    /// <param name="kind">How often the player looks at the game, and how long he stays.</param>
    /// <param name="player">Decides what the player does; a <see cref="SensiblePlayer"/> if null.</param>
    /// <param name="isOver">Asked every day; true ends the simulation before the life is over.</param>
    public static Diary Live(QuietGame game, PlayerKind kind, IPlayer? player = null, Func<bool>? isOver = null)
    {
        game.UntilAlive();
        player ??= new SensiblePlayer(game, kind);
        var diary = new Diary(game);
        var deaths = game.Data.Death.DeathCount;
        var (lastLook, sessionStart) = (game.Played, game.Played);
        while (game.Data.Death.DeathCount == deaths && isOver?.Invoke() != true)
        {
            game.PassDay();
            diary.PassDay(player);
            if (game.Played - lastLook >= kind.Pace)
            {
                lastLook = game.Played;
                Look(game, player, kind.Hands, diary);
            }

            if (game.Played - sessionStart >= kind.Session.TotalSeconds)
            {
                player.Leave();
                game.Reopen(kind.Away);
                sessionStart = game.Played;
            }
        }

        return diary;
    }

    private static void Look(QuietGame game, IPlayer player, int hands, Diary diary)
    {
        var time = game.Data.TimeManagement;
        if (time.TimeFeature.IsAvailable() && time.CurrentState != TimeState.SpeedUp)
            game.Services.TimeManagement.SetTimeSpeed(TimeState.SpeedUp);
        var shop = PropertyType.None;
        for (var deed = player.Choose(); deed is not null && hands > 0; deed = player.Choose())
        {
            // All treats of one visit to the shop for health or joy count as a single action.
            if (deed.Kind is not (PropertyType.Health or PropertyType.Joy) || deed.Kind != shop)
                hands--;
            shop = deed.Kind;
            diary.Write(deed);
            deed.Do();
        }
    }
}
