/*
 * Checks the animated hero and partner on the main scene of the whole game. The constructor lets
 * the scene settle for two seconds and then stops the day cycle, so that the passing of days does
 * not disturb the animations under test. Tests start a move through the services or on the figure
 * itself, advance time with World.Run or the skeleton's UpdateNow, and then read which animation
 * is current.
 */
namespace Tovlin.Game.Tests.Relations;

public sealed class FigureTests : IDisposable
{
    private readonly WholeGame _game = new WholeGame().UntilReady();

    public FigureTests()
    {
        _game.World.Run(2);
        _game.Context.DynamicData.Cycle.Work = false;
    }

    private MainSceneContent Stage => _game.Context.DynamicData.MainScreen.View!.MainSceneContent;

    private DaskAnimation Hero => Stage.Clothes.Animation;

    private Services Services => _game.Context.Services;

    public void Dispose() => _game.End();

    [Fact]
    public void Figures_have_all_animations_and_outfits_that_the_settings_name()
    {
        var (looks, data) = (HeroLooks.Loaded, Hero.Skeleton.Data!);
        // Reads the public fields by reflection, so a new field with a name or one of these
        // collections is checked without a change here. A value of any other type is turned into
        // text and would be reported as a missing animation.
        var hero = typeof(HeroMoves).GetFields().SelectMany(field => field.GetValue(looks.Hero) switch
        {
            List<WeightedAnimation> idles => idles.Select(idle => idle.Animation),
            List<string> names => names,
            Dictionary<string, string> emotions => emotions.Values,
            var name => [$"{name}"],
        });
        // The partner's emotions are stored without their folder, which is added here; the hero's
        // are stored in full. Both are looked up in the data of the hero's skeleton.
        var partner = looks.Partner.Idles.Values.SelectMany(idles => idles).Concat(looks.Partner.Actions).Append(looks.Partner.Kiss)
            .Select(move => move.Animation).Concat(looks.Partner.Emotions.Select(emotion => "emotions/" + emotion));
        // An empty name means that one of the two has no part in the pastime, so it is left out.
        var pastimes = looks.Pastimes.SelectMany(pastime => new[] { pastime.Hero, pastime.Partner }).Where(move => move.Length > 0);
        Assert.Empty(hero.Concat(partner).Concat(pastimes).Except(data.Animations.Keys));
        Assert.Empty(looks.Partners.Values.Concat(looks.TallHats.Keys).Except(data.Skins.Keys));
    }

    [Fact]
    public void The_hero_reacts_differently_to_each_kind_of_new_thing_and_then_rests()
    {
        PropertyType[] kinds = [PropertyType.Home, PropertyType.Food, PropertyType.Transport, PropertyType.Relations, PropertyType.Work];
        var seen = new HashSet<string>();
        foreach (var kind in kinds)
        {
            Assert.True(Services.DaskAnimationService.GoodThingHappen(kind, Stage.Clothes).IsCompleted);
            Services.DaskAnimationService.Update(Stage.Clothes);
            // Add returns false for an animation seen before, so two kinds with the same reaction
            // fail here.
            Assert.True(seen.Add(Hero.Skeleton.Current()!.Animation));
            _game.World.Run(3.2);
            Assert.Equal("idle", Hero.Skeleton.Current()!.Animation);
        }
    }

    [Fact]
    public void A_later_animation_cancels_the_earlier_one_and_new_clothes_end_a_frozen_pose()
    {
        var ended = new List<string>();
        var first = Hero.Animate("joy", () => ended.Add("first"));
        Hero.Animate("wave", () => ended.Add("second")).Forget();
        _game.World.Run(3);
        // The replaced animation is cancelled and its callback does not run, so code that waits
        // for "joy" must not count on that callback.
        Assert.True(first.IsCanceled);
        Assert.Equal(["second"], ended);

        Hero.AnimateStatic();
        _game.World.Run(0.3);
        Assert.True(Hero.Skeleton.IsFrozen);
        Hero.SetSkin("navy", "happy");
        Assert.False(Hero.Skeleton.IsFrozen);
    }

    [Theory]
    [InlineData(20, "hop", "doze")]
    [InlineData(60, "doze", "hop")]
    public void The_idle_animations_fit_the_heros_age(int age, string seen, string unseen)
    {
        _game.Context.DynamicData.PlayerInfo.Age = age;
        Services.DaskAnimationService.SetEmotion(Stage.Clothes, Emotion.Happy);
        var moves = new HashSet<string>();
        // Idle animations are drawn by weight, so one look proves little. 300 steps of 10 seconds
        // make it very unlikely that a fitting one is missed or an unfitting one stays hidden.
        for (var i = 0; i < 300; i++)
        {
            Hero.Skeleton.UpdateNow(10);
            moves.Add(Hero.Skeleton.Current()!.Animation);
        }

        Assert.Contains(seen, moves);
        Assert.DoesNotContain(unseen, moves);
    }

    [Fact]
    public void The_partner_looks_worried_while_the_hero_is_sad()
    {
        Services.RelationAnimation.Init(Stage.Relations, "relation_8").Forget();
        // The mood changes before the kiss, yet the kiss is played first. Only when it is over,
        // three seconds later, does an idle for the sad mood follow.
        _game.Context.DynamicData.PlayerInfo.CurrentEmotion.Value = Emotion.Sad;
        Services.RelationAnimation.Kiss(Stage.Relations);
        var figure = Stage.Relations.Skeleton;
        Assert.Equal(("robin-bride", "kiss"), (figure.Outfit, figure.Current()!.Animation));
        figure.UpdateNow(3);
        Assert.Matches("worry|comfort", figure.Current()!.Animation);
    }

    [Fact]
    public void The_partner_fades_only_when_her_outfit_needs_another_skeleton()
    {
        var partner = Stage.Relations;
        var other = new SkinContainer { Skins = ["navy"], SkeletonDataRef = "hero" };
        // Adds an outfit that belongs to the hero's skeleton, in a new list, so that wearing it
        // forces an exchange of skeletons.
        partner.AnimationContainer = [.. partner.AnimationContainer, other];
        Assert.True(Services.RelationAnimation.SetSkin(partner, "dot").IsCompleted);
        Assert.Equal(1, partner.Skeleton.Alpha);

        // "dot" was put on at once and stayed visible. This change hides the partner first, and
        // after half a second she is visible again with the new outfit and container.
        Services.RelationAnimation.SetSkin(partner, "navy").Forget();
        Assert.Equal(0, partner.Skeleton.Alpha);
        _game.World.Run(0.5);
        Assert.Equal((1f, "navy", other), (partner.Skeleton.Alpha, partner.CurrentSkin, partner.CurrentSkinContainer));
    }
}
