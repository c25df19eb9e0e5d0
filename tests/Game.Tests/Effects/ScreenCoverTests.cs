namespace Tovlin.Game.Tests.Effects;

public sealed class ScreenCoverTests : IDisposable
{
    private readonly World world = new(new() { PixelSize = new(270, 480) });
    private readonly Singleton_BlurTransition cover;
    private readonly SceneObject page;

    public ScreenCoverTests()
    {
        world.Views.Register(typeof(GameApi).Assembly);
        page = world.Views.CreateScene().Find("LoadingWindowView")!;
        world.Renderer.IsWatched = true;
        world.Step();
        cover = Singleton.Get<Singleton_BlurTransition>()!;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_change_begins_behind_the_picture_of_what_was_there_and_then_comes_out()
    {
        var before = Picture();
        cover.Transition(() => page.SetActive(false), ProcessCommand.Nothing);
        Assert.True(page.IsActive);
        world.Step();
        Assert.False(page.IsActive);
        Assert.Equal(before, Picture());

        world.Run(1);
        var after = Picture();
        Assert.NotEqual(before, after);
        page.SetActive(true);
        Assert.Equal(before, Picture());
    }

    [Theory]
    [InlineData(ProcessCommand.Blur)]
    [InlineData(ProcessCommand.WashAway)]
    [InlineData(ProcessCommand.ZoomOut)]
    public void The_picture_changes_in_ten_steps_and_then_rests(ProcessCommand command)
    {
        var isTaken = false;
        var copy = new SceneObject("Copy").Add<Image>();
        copy.Placement.Fill();
        Singleton.Get<Singleton_ScreenBlur>()!.RequestUpdate(() => isTaken = true, command);
        world.Step();
        Assert.True(isTaken);
        copy.Material = Singleton_ScreenBlur.CreateMaterial();

        var pictures = new List<string>();
        for (var i = 0; i < 13; i++)
        {
            pictures.Add(Picture());
            world.Step();
        }

        Assert.Equal(11, pictures.Distinct().Count());
        Assert.Equal(pictures[10], pictures[12]);
    }

    [Fact]
    public void All_who_wait_for_a_picture_are_told_once_and_in_turn_even_when_one_fails()
    {
        var told = "";
        var blur = Singleton.Get<Singleton_ScreenBlur>()!;
        blur.RequestUpdate(() => told += "a");
        blur.RequestUpdate(() => throw new InvalidOperationException("a change that fails"));
        blur.RequestUpdate(() => told += "b");
        world.Run(1);
        Assert.Equal("ab", told);
    }

    [Fact]
    public void Without_a_player_who_looks_changes_come_at_once()
    {
        world.Renderer.IsWatched = false;
        cover.Transition(() => page.SetActive(false));
        Assert.False(page.IsActive);
    }

    private string Picture()
    {
        using var picture = world.Renderer.TakeSnapshot();
        return Convert.ToBase64String(picture.ToPng());
    }
}
