namespace Tovlin.Game.Tests.Balance;

/// <summary>Somebody who decides what is done with a life.</summary>
internal interface IPlayer
{
    /// <summary>What he does next; none when he lets the days pass.</summary>
    Deed? Choose();

    /// <summary>He has served his months, and saves up for what the next job asks for.</summary>
    bool IsShortOfMoney();

    /// <summary>He is about to close the game.</summary>
    void Leave();
}

/// <summary>A life from its first day to its end, played at the pace of its player.</summary>
internal static class Life
{
    /// <param name="game">Where it is lived; the next life can be lived in the same one.</param>
    /// <param name="kind">How often the player looks, and how long he stays.</param>
    /// <param name="player">Who decides; somebody sensible without one.</param>
    /// <param name="isOver">Asked every day; ends the life earlier.</param>
    public static Diary Live(QuietGame game, PlayerKind kind, IPlayer? player = null, Func<bool>? isOver = null)
    {
        game.UntilAlive();
        player ??= new SensiblePlayer(game, kind);
        var diary = new Diary(game);
        var deaths = game.Data.Death.DeathCount;
        var (look, session) = (game.Played, game.Played);
        while (game.Data.Death.DeathCount == deaths && isOver?.Invoke() != true)
        {
            game.PassDay();
            diary.PassDay(player);
            if (game.Played - look >= kind.Pace)
            {
                look = game.Played;
                Look(game, player, kind.Hands, diary);
            }

            if (game.Played - session >= kind.Session.TotalSeconds)
            {
                player.Leave();
                game.Reopen(kind.Away);
                session = game.Played;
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
            // Who is in the shop for health or joy takes all that he wants there.
            if (deed.Kind is not (PropertyType.Health or PropertyType.Joy) || deed.Kind != shop)
                hands--;
            shop = deed.Kind;
            diary.Write(deed);
            deed.Do();
        }
    }
}
