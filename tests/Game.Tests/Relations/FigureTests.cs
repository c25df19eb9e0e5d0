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
    public void Every_named_move_and_outfit_is_drawn()
    {
        var (looks, data) = (HeroLooks.Loaded, Hero.Skeleton.Data!);
        var hero = typeof(HeroMoves).GetFields().SelectMany(field => field.GetValue(looks.Hero) switch
        {
            List<WeightedAnimation> idles => idles.Select(idle => idle.Animation),
            List<string> names => names,
            Dictionary<string, string> emotions => emotions.Values,
            var name => [$"{name}"],
        });
        var partner = looks.Partner.Idles.Values.SelectMany(idles => idles).Concat(looks.Partner.Actions).Append(looks.Partner.Kiss)
            .Select(move => move.Animation).Concat(looks.Partner.Emotions.Select(emotion => "emotions/" + emotion));
        var pastimes = looks.Pastimes.SelectMany(pastime => new[] { pastime.Hero, pastime.Partner }).Where(move => move.Length > 0);
        Assert.Empty(hero.Concat(partner).Concat(pastimes).Except(data.Animations.Keys));
        Assert.Empty(looks.Partners.Values.Concat(looks.TallHats.Keys).Except(data.Skins.Keys));
    }

    [Fact]
    public void Each_new_thing_has_a_move_of_its_own_and_then_he_rests()
    {
        PropertyType[] kinds = [PropertyType.Home, PropertyType.Food, PropertyType.Transport, PropertyType.Relations, PropertyType.Work];
        var seen = new HashSet<string>();
        foreach (var kind in kinds)
        {
            Assert.True(Services.DaskAnimationService.GoodThingHappen(kind, Stage.Clothes).IsCompleted);
            Services.DaskAnimationService.Update(Stage.Clothes);
            Assert.True(seen.Add(Hero.Skeleton.Current()!.Animation));
            _game.World.Run(3.2);
            Assert.Equal("idle", Hero.Skeleton.Current()!.Animation);
        }
    }

    [Fact]
    public void A_later_move_ends_the_earlier_without_its_callback_and_new_clothes_thaw_him()
    {
        var ended = new List<string>();
        var first = Hero.Animate("joy", () => ended.Add("first"));
        Hero.Animate("wave", () => ended.Add("second")).Forget();
        _game.World.Run(3);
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
    public void He_passes_the_time_as_suits_his_age(int age, string seen, string unseen)
    {
        _game.Context.DynamicData.PlayerInfo.Age = age;
        Services.DaskAnimationService.SetEmotion(Stage.Clothes, Emotion.Happy);
        var moves = new HashSet<string>();
        for (var i = 0; i < 300; i++)
        {
            Hero.Skeleton.UpdateNow(10);
            moves.Add(Hero.Skeleton.Current()!.Animation);
        }

        Assert.Contains(seen, moves);
        Assert.DoesNotContain(unseen, moves);
    }

    [Fact]
    public void Robin_worries_while_he_is_sad_also_after_a_kiss()
    {
        Services.RelationAnimation.Init(Stage.Relations, "relation_8").Forget();
        _game.Context.DynamicData.PlayerInfo.CurrentEmotion.Value = Emotion.Sad;
        Services.RelationAnimation.Kiss(Stage.Relations);
        var figure = Stage.Relations.Skeleton;
        Assert.Equal(("robin-bride", "kiss"), (figure.Outfit, figure.Current()!.Animation));
        figure.UpdateNow(3);
        Assert.Matches("worry|comfort", figure.Current()!.Animation);
    }

    [Fact]
    public void Only_an_outfit_of_another_skeleton_fades_the_partner()
    {
        var partner = Stage.Relations;
        var other = new SkinContainer { Skins = ["navy"], SkeletonDataRef = "hero" };
        partner.AnimationContainer = [.. partner.AnimationContainer, other];
        Assert.True(Services.RelationAnimation.SetSkin(partner, "dot").IsCompleted);
        Assert.Equal(1, partner.Skeleton.Alpha);

        Services.RelationAnimation.SetSkin(partner, "navy").Forget();
        Assert.Equal(0, partner.Skeleton.Alpha);
        _game.World.Run(0.5);
        Assert.Equal((1f, "navy", other), (partner.Skeleton.Alpha, partner.CurrentSkin, partner.CurrentSkinContainer));
    }
}
