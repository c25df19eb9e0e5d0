/*
 * Opens and closes the game several times on one folder and checks after each visit that no extra
 * preferences file lies beside the save. Play does one visit: start, action, quit, end, check. The
 * manual clock is shared by the visits, so a test can let days go by between them.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

/// <summary>What the game has saved itself is never taken for damaged, whenever the player comes back.</summary>
public sealed class HealthySaveTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
    private readonly ManualDeviceClock clock = new();

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_save_made_at_the_very_start_of_a_life_is_not_taken_for_damaged()
    {
        // Nothing is saved during the opening, so the file holds the record that the start made, which no feature has filled.
        Play(game => game.World.Run(1), isGuided: true);
        Play(game => game.World.Run(1), isGuided: true);
    }

    [Fact]
    public void Boosts_and_offers_that_have_run_out_are_not_taken_for_damage()
    {
        Play(RichLife.GetEverything);
        Play(game => Assert.True(game.Context.DynamicData.Modifiers.Have(ModifierType.SalaryX2)));
        // Forty days pass while no game is open, so the next visit loads boosts and offers that
        // ran out in the meantime.
        clock.Tick(TimeSpan.FromDays(40).TotalSeconds);
        Play(game =>
        {
            Assert.False(game.Context.DynamicData.Modifiers.Have(ModifierType.SalaryX2));
            new NewPlayer(game).IdleUntil(() => game.World.Clock.Elapsed > 10, 1, "end of the visit");
        });
        Play(game => game.World.Run(1));
    }

    [Fact]
    public void Adverts_repeat_only_after_all_have_been_shown_even_after_a_restart()
    {
        var seen = new List<string>();
        // The first visit stops at half of the companies and the second goes on with the same
        // list, so a repeat after the restart shows up in Assert.Distinct. With 10 companies, 5
        // adverts come in each visit.
        Play(game => Watch(game, 0.5));
        Play(game => Watch(game, 1));
        Assert.Distinct(seen);

        void Watch(WholeGame game, double share)
        {
            while (seen.Count < share * game.Context.StaticData.Business.Prototypes.List.Count)
            {
                game.Api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, () => { });
                game.World.WaitFor(() => game.World.Registry.Find<PracticeAdvertView>() is not null, 5, "the advert");
                seen.Add(game.World.Registry.Find<PracticeAdvertView>()!.Company.Text);
                game.World.Tap("PracticeAdvertView/CloseButton");
                game.World.Run(2, 0.1);
            }
        }
    }

    private void Play(Action<WholeGame> play, bool isGuided = false)
    {
        using var game = new WholeGame(folder, clock, isGuided).UntilReady();
        play(game);
        game.World.Life.Quit();
        game.End();
        // The pattern needs something between two dots, so preferences.json itself does not match.
        Assert.Empty(Directory.GetFiles(folder, "preferences.*.json"));
    }
}
