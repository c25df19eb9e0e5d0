/*
 * Starts reward effects through FxService in a headless game and counts how often their callbacks
 * run. A typical test builds a WholeGame, launches an effect, moves the world on by some seconds
 * with Run, and then checks a local counter or the objects under FxContent. Times add up within a
 * test, so a check often sits just before or just after the moment of arrival. Later tests cover
 * the layer on which effects are drawn, their reuse, and the salary shown at the bar.
 */
using System.Numerics;

namespace Tovlin.Game.Tests.Effects;

/// <summary>
/// The strings in Interruptions are the keys that Interrupt switches on, so a new row needs a case
/// with exactly the same text. Only "nothing" is meant to match no case.
/// </summary>
public class RewardFlightTests
{
    /// <summary>What happens while a reward is in the air, and whether it counts at once because of it.</summary>
    public static TheoryData<string, bool> Interruptions => new()
    {
        { "nothing", false },
        { "another page opens", false },
        { "the game is saved", true },
        { "the life ends", true },
        { "the main screen is taken down", false },
        { "the pictures are destroyed", false },
    };

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_flying_reward_counts_exactly_once_whatever_interrupts_it(string interruption, bool countsAtOnce)
    {
        using var game = new WholeGame().UntilReady();
        var arrivals = 0;
        game.Context.Services.FxService.MoneyFx(100, () => arrivals++, Vector3.Zero);
        // At 1.3 seconds the reward is still in the air and by 1.8 it must have landed, so the
        // interruption has to fall between these two moments.
        game.World.Run(1.3);
        Assert.Equal(0, arrivals);

        Interrupt(game, interruption);
        // No time passes between a save and this check, so HardSave must settle the flight before
        // it returns. The end of a life gets 0.1 seconds inside Interrupt.
        Assert.Equal(countsAtOnce ? 1 : 0, arrivals);
        game.World.Run(0.5);
        Assert.Equal(1, arrivals);
        // A reward that was settled early could still finish its flight and count again. Five more
        // seconds would bring that second call to light.
        game.World.Run(5);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void A_reward_counts_even_if_its_picture_is_missing()
    {
        using var game = new WholeGame().UntilReady();
        var arrivals = 0;
        // The callback must not depend on the picture: the name matches no sprite, yet the reward
        // arrives once and the name turns up among the errors.
        game.Context.Services.FxService.CustomRewardFlyFx("no_such_picture", 1, Vector3.Zero, Vector3.One, () => arrivals++);
        game.World.Run(3);
        Assert.Equal(1, arrivals);
        Assert.Contains(game.Errors, line => line.Contains("no_such_picture"));
    }

    [Fact]
    public void An_effect_without_a_text_shows_the_text_of_its_next_reward()
    {
        using var game = new WholeGame().UntilReady();
        var service = game.Context.Services.FxService;
        service.CustomRewardShortIconFx("Star", Vector3.Zero);
        game.World.Run(0.4);
        // Single also proves that one effect object exists. The variable is kept, because the
        // second reward is checked on this same object.
        var fx = game.World.Registry.FindAll<RewardFlyWithTextFx>().Single();
        Assert.Equal((true, false), (fx.Image.Object.IsActive, fx.Text.Object.IsActive));
        // After 1.4 seconds in all, the first effect must be free again. If the next call made a
        // new object instead, fx would still show an inactive text.
        game.World.Run(1);
        service.CustomRewardShortFx("Star", 3, Vector3.Zero, Vector3.Zero);
        game.World.Run(0.4);
        Assert.Equal((true, "+3"), (fx.Text.Object.IsActive, fx.Text.Text));
    }

    [Fact]
    public void The_icon_with_an_amount_reports_its_arrival()
    {
        using var game = new WholeGame().UntilReady();
        // The icon is created straight from its template and run by hand, so its timing is tested
        // without the service.
        var icon = game.World.Views.Create("unopened/effects/CustomRewardFlyIcon", game.World.Root).Get<CustomRewardFlyIcon>()!;
        var arrivals = 0;
        icon.Run(game.World.Sprites.Get("icons/star"), "3", Vector3.Zero, new(200, 0, 0), () => arrivals++).Forget("a flight");
        // Landing and reporting are separate moments: at 2.1 seconds the icon is at x = 200 but
        // has not reported, and by 2.5 it has shrunk to nothing and called back once.
        game.World.Run(2.1);
        Assert.Equal(("+ 3", 200, 0), (icon.Text.Text, icon.Placement.LocalPosition.X, arrivals));
        game.World.Run(0.4);
        Assert.Equal((0, 1), (icon.Placement.LocalScale.X, arrivals));
    }

    [Fact]
    public void Every_effect_has_its_template()
    {
        using var world = new World();
        var stock = world.Resources.Config<FxPrefabs>(nameof(FxPrefabs))!;
        // Reflection reads each public field, so a template name added to FxPrefabs is checked
        // without a change here. The cast demands that such fields hold strings, and the field's
        // name is the message when a template is missing.
        Assert.All(typeof(FxPrefabs).GetFields(), field => Assert.True(world.Views.Has((string)field.GetValue(stock)!), field.Name));
    }

    [Fact]
    public void The_callback_runs_once_for_each_star()
    {
        using var game = new WholeGame().UntilReady();
        // The callback belongs to a star and not to the whole effect: three stars give three
        // calls, and zero stars give none, so a caller can't wait for it then.
        foreach (var stars in new[] { 3, 0 })
        {
            var arrivals = 0;
            game.Context.Services.FxService.StarFx(stars, Vector3.Zero, null, () => arrivals++);
            game.World.Run(3);
            Assert.Equal(stars, arrivals);
        }
    }

    [Fact]
    public void An_emoji_stays_when_its_parent_is_destroyed_and_a_chip_is_removed_after_its_flight()
    {
        using var game = new WholeGame().UntilReady();
        var (fx, stage) = (game.Context.Services.FxService, game.Context.DynamicData.UI.FxContent!.Object);
        var anchor = game.World.Views.Create("effects/MonthFx", stage);
        var arrivals = 0;
        fx.EmojiFx(game.World.Sprites.Get("emoji/smile"), Vector3.Zero, anchor.Placement, () => arrivals++);
        // The emoji was just added under the anchor, so the last child is its face. It has to be
        // picked up now, before the anchor is destroyed.
        var face = anchor.Children[^1];
        fx.ChipsFx(0, 5, () => arrivals++).Forget();
        game.World.Run(0.5);
        // Half a second in, the emoji is still tied to its parent. Its face must outlive that
        // parent, because it goes back to the stage for later use.
        anchor.Destroy();
        game.World.Run(2);

        // The two arrivals are one from the emoji and one from the chips. The last value is false
        // only if the face is neither destroyed nor active.
        Assert.Equal((2, stage, false), (arrivals, face.Parent, face.IsDestroyed || face.ActiveSelf));
        Assert.Empty(game.World.Registry.FindAll<RewardChipsFx>());
        game.End();
    }

    [Fact]
    public void Joy_counts_when_its_picture_has_arrived_even_if_the_bar_is_locked()
    {
        using var game = new WholeGame().UntilReady();
        var arrivals = 0;
        game.Context.Services.FxService.JoyFx(5, () => arrivals++);
        // The arrival must fall between 1.6 and 1.8 seconds, so a change to the length of the
        // flight has to be matched here.
        game.World.Run(1.6);
        Assert.Equal(0, arrivals);
        game.World.Run(0.2);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void Without_a_main_screen_a_reward_counts_at_once()
    {
        using var game = new FrameOfGame(hasScene: true);
        var arrivals = 0;
        game.Context.Services.FxService.MoneyFx(100, () => arrivals++, Vector3.Zero);
        // The world is not run in between, so MoneyFx itself must have called back before
        // returning.
        Assert.Equal(1, arrivals);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-5)]
    public void The_text_of_a_reward_near_the_edge_stays_on_the_screen(float x)
    {
        using var game = new WholeGame().UntilReady();
        // The nine-digit sum makes the text wide, and x = 5 or -5 puts it near the right or left
        // edge, where it would stick out unless it is pushed inwards.
        game.Context.Services.FxService.FirstSalaryFx(123_456_789, new(x, 0, 0));
        game.World.Run(0.6);
        var words = game.World.Registry.Find<RewardFlyWithTextFx>()!.TextContent!.CanvasBounds();
        // The canvas is 1080 units wide with zero in its middle, which gives -540 to 540. Both
        // ends of the text must lie within it.
        Assert.InRange(words.Min.X, -540, 540);
        Assert.InRange(words.Max.X, -540, 540);
    }

    [Fact]
    public void Effects_are_reused()
    {
        using var game = new WholeGame().UntilReady();
        var stage = game.Context.DynamicData.UI.FxContent!.Object;
        // Two rewards at once need two objects. The rounds after the first must find these and
        // wake them again, or the count would grow to 4 and then 6.
        for (var i = 0; i < 3; i++)
        {
            game.Api.Reward.ApplyMoneyReward(100, AccountingType.money_reward);
            game.Api.Reward.ApplyMoneyReward(100, AccountingType.money_reward);
            game.World.Run(4);
            Assert.Equal(2, stage.Children.Count);
            Assert.DoesNotContain(stage.Children, effect => effect.ActiveSelf);
        }
    }

    /// <summary>Rewards fly above the window in which they are won, but below dialogs, whose texts must stay readable.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Flying_rewards_return_to_their_layer_when_all_windows_are_closed(bool closesDialogFirst)
    {
        using var game = new WholeGame().UntilReady();
        var (services, stage) = (game.Context.Services, game.Context.DynamicData.UI.FxContent!.Object);
        // A layer with a higher sibling index is drawn over those with lower ones. The home index
        // is read before any window opens, since it is what the layer must return to.
        var (home, dialogs) = (stage.SiblingIndex, stage.Parent!.Children.Single(layer => layer.Name == "Dialogs"));
        services.DailyRewardWindow.ShowImpl();
        game.World.Run(1);
        Assert.True(stage.SiblingIndex > dialogs.SiblingIndex);
        services.DailyRewardWindow.Hide();
        game.World.Run(1);
        Assert.Equal(home, stage.SiblingIndex);

        services.WorkConfirmDialog.Show(services.Work.GetNextWork()!, null, null);
        game.World.Run(1);
        Assert.True(stage.SiblingIndex < dialogs.SiblingIndex);
        services.NewIapShopScreen.Show(IapShopLotType.LifeTime);
        game.World.Run(1);
        Assert.True(stage.SiblingIndex > home);
        // With true the dialog closes first and then the shop, with false the other way round. The
        // index is checked after both have closed, so neither order may leave the layer raised.
        foreach (var isDialog in new[] { closesDialogFirst, !closesDialogFirst })
        {
            if (isDialog)
                services.WorkConfirmDialog.Hide();
            else
                services.NewIapShopScreen.Hide();
            game.World.Run(1);
        }

        Assert.Equal(home, stage.SiblingIndex);
    }

    [Fact]
    public void Each_salary_is_shown_at_the_bar_and_the_first_one_also_with_an_effect()
    {
        using var game = new WholeGame().UntilReady();
        var sum = game.World.Registry.Find<MainScreenView>()!.WorkIncomeProgress.Text!;
        foreach (var (month, isCelebrated) in new[] { (1, true), (2, false) })
        {
            // Steps up to the payday itself, so that the half second below is counted from the
            // moment when the salary is paid.
            while (game.Context.DynamicData.Cycle.MonthCount < month)
                game.World.Step();
            game.World.Run(0.5);
            Assert.Equal(isCelebrated, game.Context.DynamicData.UI.FxContent!.Object.Children.Any(effect => effect.ActiveSelf));
            Assert.Equal(("+<sprite name=Money>80", 1), (sum.Text, sum.Alpha));
            game.World.Run(3);
            Assert.Equal(0, sum.Alpha);
        }
    }

    [Fact]
    public void A_restart_on_payday_does_not_repeat_the_remark_about_the_salary()
    {
        var folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
        using (var game = new WholeGame(folder).UntilReady())
        {
            while (game.Context.DynamicData.Cycle.MonthCount == 0)
                game.World.Step();
            game.Api.HardSave();
        }

        using (var next = new WholeGame(folder).UntilReady())
        {
            // The month proves that the save was really loaded. Without this check the next one
            // would also pass in a fresh game, where no salary has been paid.
            Assert.Equal(1, next.Context.DynamicData.Cycle.MonthCount);
            Assert.DoesNotContain(PhraseType.Salary, next.Context.DynamicData.Character.NextCharacterMainMenuDialog.Keys);
        }

        Directory.Delete(folder, recursive: true);
    }

    private static void Interrupt(WholeGame game, string how)
    {
        switch (how)
        {
            case "another page opens":
                game.Context.Services.WorkScreen.Show();
                break;
            case "the game is saved":
                game.Api.HardSave();
                break;
            case "the life ends":
                game.Api.PersistentData.LoadSaveAfterDeath();
                // The load after a death gets a moment to take effect, so "at once" means within
                // 0.1 seconds in this case.
                game.World.Run(0.1);
                break;
            case "the main screen is taken down":
                game.Context.Services.MainScreenService.ForceHide();
                break;
            case "the pictures are destroyed":
                game.Context.DynamicData.UI.FxContent!.Object.DestroyChildren();
                break;
        }
    }
}
