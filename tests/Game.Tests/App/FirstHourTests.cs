/*
 * Plays a guided game from its opening to the second chapter, quits once on the way to check that
 * the save brings back the same life, then lets the hero be neglected and recover, and ends in a
 * next life. Beginner handles the opening, and NewPlayer plays on from there. Both games use one
 * temporary folder, so the first has to quit and be disposed before the second opens it.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

/// <summary>Plays the first hour by taps alone, and only does what the game suggests.</summary>
public sealed class FirstHourTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-life-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_new_player_reaches_the_second_chapter_and_then_plays_a_next_life()
    {
        string before;
        using (var game = new WholeGame(folder, isGuided: true).UntilReady())
        {
            new Beginner(game).PlayOpening();
            var player = new NewPlayer(game);
            player.PlayUntil(() => Data(game).Work.Current?.ID == "1_5", 10, "job with hot dogs");
            before = Life(game);
            Assert.Empty(game.Errors);
            game.World.Life.Quit();
        }

        using (var game = new WholeGame(folder, isGuided: true).UntilReady())
        {
            Assert.Equal(before, Life(game));
            var player = new NewPlayer(game);
            player.PlayUntil(() => Data(game).Work.Current?.ID == "2_1", 15, "job of the second chapter");

            player.IdleUntil(() => game.Api.Ui.Current == TovlinViewType.ConfirmDialogView, 15, "warning for who neglects himself");
            var neglected = Wellbeing(game);
            Assert.InRange(neglected, 0, 100);
            // Wellbeing is the sum of health and joy. A hero who had 60 in all at the warning has
            // to get above 70 by playing on.
            player.PlayUntil(() => Wellbeing(game) > neglected + 10, 5, "way to feel better");

            player.PlayUntil(() => game.Api.Ui.IsMainScreen && IsAlone(game), 2, "way home");
            game.World.Tap("TopBar/Settings");
            game.TapWords("Start a new life");
            game.TapWords("Yes");
            game.TapWords("The next one");
            game.World.WaitFor(() => Data(game).Death.DeathCount == 1 && game.Api.Ui.IsMainScreen, 20, "the next life");
            player.PlayUntil(() => Data(game).Work.Current?.ID == "1_3", 10, "better job in the next life");
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>Whether no guest is there or on his way. A neglected hero gets one, and the settings don't open meanwhile.</summary>
    private static bool IsAlone(WholeGame game) =>
        Data(game).Input.Enable && Data(game).StoryEvents.ShowQueue.Count == 0 && !game.Api.Persona.HasGuest;

    private static float Wellbeing(WholeGame game) => Data(game).Health.Value.Value + Data(game).Joy.Value.Value;

    private static DynamicData Data(WholeGame game) => game.Context.DynamicData;

    /// <summary>
    /// Two lives are compared as one line of text, so a job, goal or item that is null leaves a gap
    /// in the line instead of failing.
    /// </summary>
    private static string Life(WholeGame game) =>
        $"{Data(game).Work.Current?.ID} {Data(game).PlayerInfo.Age} {Data(game).Goal.Goal?.Prototype.ID} "
        + string.Join(' ', new[] { PropertyType.Home, PropertyType.Clothes, PropertyType.Food, PropertyType.Transport }.Select(
            type => Data(game).Environment[type].Current?.ID));
}
