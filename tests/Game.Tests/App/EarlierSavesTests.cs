/*
 * Takes saves of an earlier build, one for each stage of a life, and checks that the game opens
 * them with the expected age, date and job, plays two months without an error and opens again from
 * what it wrote itself. Every case works in a temporary folder of its own, since xUnit makes a new
 * instance for each.
 */
using System.Runtime.CompilerServices;

namespace Tovlin.Game.Tests.App;

/// <summary>Lives of a simulated player, saved by the game of December 2026, go on in the game of today.</summary>
public sealed class EarlierSavesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("early", 22, "2030-12-31", "15")]
    [InlineData("middle", 42, "2050-12-02", "31")]
    [InlineData("late", 48, "2056-01-12", "33")]
    public void A_save_of_an_earlier_build_can_be_played_on(string save, int age, string date, string job)
    {
        File.Copy(PathOf(save), Path.Combine(folder, "preferences.json"));
        using (var game = new WholeGame(folder).UntilReady())
        {
            var data = game.Context.DynamicData;
            Assert.Equal((age, date, job), (data.PlayerInfo.Age, $"{data.Cycle.CurrentDate:yyyy-MM-dd}", $"{data.Work.Level}"));

            // Two months bring wages, guests and whatever else was under way.
            var end = data.Cycle.CurrentDate.AddMonths(2);
            new NewPlayer(game).IdleUntil(() => data.Cycle.CurrentDate > end, 60, "end of two months");
            game.World.Life.Quit();
            Assert.DoesNotContain(game.Lines, line => line.Level >= LogLevel.Error);
        }

        using var later = new WholeGame(folder).UntilReady();
        later.End();
    }

    /// <summary>
    /// CallerFilePath fills in the path of this source file at compile time, so the saves are found
    /// beside the source and not in the build output.
    /// </summary>
    private static string PathOf(string save, [CallerFilePath] string here = "") =>
        Path.Combine(Path.GetDirectoryName(here)!, "EarlierSaves", $"{save}.json");
}
