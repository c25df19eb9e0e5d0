using System.Numerics;

namespace Tovlin.Game.Tests.Effects;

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
    public void A_reward_that_flies_counts_exactly_once_whatever_happens_meanwhile(string interruption, bool countsAtOnce)
    {
        using var game = new WholeGame().UntilReady();
        var arrivals = 0;
        game.Context.Services.FxService.MoneyFx(100, () => arrivals++, Vector3.Zero);
        game.World.Run(1.3);
        Assert.Equal(0, arrivals);

        Interrupt(game, interruption);
        Assert.Equal(countsAtOnce ? 1 : 0, arrivals);
        game.World.Run(0.5);
        Assert.Equal(1, arrivals);
        game.World.Run(5);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void A_reward_comes_without_its_picture_too()
    {
        using var game = new WholeGame().UntilReady();
        var arrivals = 0;
        game.Context.Services.FxService.CustomRewardFlyFx("no_such_picture", 1, Vector3.Zero, Vector3.One, () => arrivals++);
        game.World.Run(3);
        Assert.Equal(1, arrivals);
        Assert.Contains(game.Errors, line => line.Contains("no_such_picture"));
    }

    [Fact]
    public void An_effect_that_showed_its_picture_alone_has_its_words_again_for_the_next_reward()
    {
        using var game = new WholeGame().UntilReady();
        var service = game.Context.Services.FxService;
        service.CustomRewardShortIconFx("Star", Vector3.Zero);
        game.World.Run(0.4);
        var fx = game.World.Registry.FindAll<RewardFlyWithTextFx>().Single();
        Assert.Equal((true, false), (fx.Image.Object.IsActive, fx.Text.Object.IsActive));
        game.World.Run(1);
        service.CustomRewardShortFx("Star", 3, Vector3.Zero, Vector3.Zero);
        game.World.Run(0.4);
        Assert.Equal((true, "+3"), (fx.Text.Object.IsActive, fx.Text.Text));
    }

    [Fact]
    public void A_picture_with_its_amount_slides_to_its_place_and_tells_when_it_is_gone()
    {
        using var game = new WholeGame().UntilReady();
        var icon = game.World.Views.Create("unopened/effects/CustomRewardFlyIcon", game.World.Root).Get<CustomRewardFlyIcon>()!;
        var arrivals = 0;
        icon.Run(game.World.Sprites.Get("icons/star"), "3", Vector3.Zero, new(200, 0, 0), () => arrivals++).Forget("a flight");
        game.World.Run(2.1);
        Assert.Equal(("+ 3", 200, 0), (icon.Text.Text, icon.Placement.LocalPosition.X, arrivals));
        game.World.Run(0.4);
        Assert.Equal((0, 1), (icon.Placement.LocalScale.X, arrivals));
    }

    [Fact]
    public void Every_effect_in_stock_has_its_template()
    {
        using var world = new World();
        var stock = world.Resources.Config<FxPrefabs>(nameof(FxPrefabs))!;
        Assert.All(typeof(FxPrefabs).GetFields(), field => Assert.True(world.Views.Has((string)field.GetValue(stock)!), field.Name));
    }

    [Fact]
    public void As_many_stars_arrive_as_were_sent_also_none()
    {
        using var game = new WholeGame().UntilReady();
        foreach (var stars in new[] { 3, 0 })
        {
            var arrivals = 0;
            game.Context.Services.FxService.StarFx(stars, Vector3.Zero, null, () => arrivals++);
            game.World.Run(3);
            Assert.Equal(stars, arrivals);
        }
    }

    [Fact]
    public void A_face_outlives_what_it_rose_from_and_a_chip_leaves_nothing_behind()
    {
        using var game = new WholeGame().UntilReady();
        var (fx, stage) = (game.Context.Services.FxService, game.Context.DynamicData.UI.FxContent!.Object);
        var anchor = game.World.Views.Create("effects/MonthFx", stage);
        var arrivals = 0;
        fx.EmojiFx(game.World.Sprites.Get("emoji/smile"), Vector3.Zero, anchor.Placement, () => arrivals++);
        var face = anchor.Children[^1];
        fx.ChipsFx(0, 5, () => arrivals++).Forget();
        game.World.Run(0.5);
        anchor.Destroy();
        game.World.Run(2);

        Assert.Equal((2, stage, false), (arrivals, face.Parent, face.IsDestroyed || face.ActiveSelf));
        Assert.Empty(game.World.Registry.FindAll<RewardChipsFx>());
        game.End();
    }

    [Fact]
    public void Joy_takes_its_time_to_a_bar_that_is_still_locked_too()
    {
        using var game = new WholeGame().UntilReady();
        var arrivals = 0;
        game.Context.Services.FxService.JoyFx(5, () => arrivals++);
        game.World.Run(1.6);
        Assert.Equal(0, arrivals);
        game.World.Run(0.2);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void Where_nobody_can_see_it_a_reward_counts_at_once()
    {
        using var game = new FrameOfGame(hasScene: true);
        var arrivals = 0;
        game.Context.Services.FxService.MoneyFx(100, () => arrivals++, Vector3.Zero);
        Assert.Equal(1, arrivals);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-5)]
    public void A_reward_from_the_edge_of_the_screen_can_be_read(float x)
    {
        using var game = new WholeGame().UntilReady();
        game.Context.Services.FxService.FirstSalaryFx(123_456_789, new(x, 0, 0));
        game.World.Run(0.6);
        var words = game.World.Registry.Find<RewardFlyWithTextFx>()!.TextContent!.CanvasBounds();
        Assert.InRange(words.Min.X, -540, 540);
        Assert.InRange(words.Max.X, -540, 540);
    }

    [Fact]
    public void Effects_are_used_again_and_leave_nothing_behind()
    {
        using var game = new WholeGame().UntilReady();
        var stage = game.Context.DynamicData.UI.FxContent!.Object;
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
    public void Rewards_fly_where_they_did_when_all_windows_are_closed(bool closesDialogFirst)
    {
        using var game = new WholeGame().UntilReady();
        var (services, stage) = (game.Context.Services, game.Context.DynamicData.UI.FxContent!.Object);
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
    public void Every_salary_rises_from_the_bar_and_the_first_of_a_life_is_celebrated_too()
    {
        using var game = new WholeGame().UntilReady();
        var sum = game.World.Registry.Find<MainScreenView>()!.WorkIncomeProgress.Text!;
        foreach (var (month, isCelebrated) in new[] { (1, true), (2, false) })
        {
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
    public void Who_starts_the_game_again_on_payday_does_not_celebrate_it_again()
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
