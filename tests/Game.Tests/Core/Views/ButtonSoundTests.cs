/*
 * Checks which sound a button plays when the pointer is released, and how the repeats of a held
 * button speed up. The tests get their button from Make, report pointer events to the world's
 * input and step the world so that the button handles them. LoudButton is its own sound service,
 * so the keys it was asked to play can be read back from the component.
 */
namespace Tovlin.Game.Tests.Core.Views;

public sealed class ButtonSoundTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("tap", "Click")]
    [InlineData("tap while disabled", "Nope")]
    [InlineData("leave before the release", "")]
    [InlineData("disabled while held", "Nope")]
    public void A_button_plays_the_sound_that_fits_the_release(string what, string sound)
    {
        var button = Make<LoudButton>();
        var point = button.Placement.CanvasPosition;
        button.Button.Interactable = what != "tap while disabled";
        world.Input.ReportDown(point);
        world.Step();
        // The &= keeps a button disabled that was disabled before the press; a plain assignment
        // would enable it again in the "tap while disabled" case.
        button.Button.Interactable &= what != "disabled while held";
        if (what == "leave before the release")
            point.X += 500;
        world.Input.ReportUp(point);
        world.Step();
        Assert.Equal(sound, string.Join(',', button.Played));
        Assert.False(button.Down);
    }

    [Fact]
    public void A_held_button_repeats_faster_and_faster()
    {
        var button = Make<ButtonWithLongTapExample>();
        var repeats = new List<float>();
        world.Input.ReportDown(button.Placement.CanvasPosition);
        world.Step(0.005);
        var pressedAt = world.Clock.UnscaledElapsed;
        // LongEvent is set after the step that handled the press, so the times are counted from
        // that frame.
        button.LongEvent = () => repeats.Add((float)(world.Clock.UnscaledElapsed - pressedAt));
        world.Run(1, 0.005);
        // The gaps are 0.4, 0.3 and 0.225 seconds, so each is three quarters of the one before.
        // The tolerance is slightly more than one step of 0.005.
        foreach (var (expected, repeat) in new[] { 0.4f, 0.7f, 0.925f }.Zip(repeats))
            Assert.Equal(expected, repeat, 0.006f);

        var count = repeats.Count;
        world.Input.ReportUp(button.Placement.CanvasPosition);
        world.Run(1, 0.005);
        Assert.Equal(count, repeats.Count);
    }

    private static T Make<T>()
        where T : ButtonStateAndSounds, new()
    {
        // The object stays inactive until the three components are on it, so activation finds the
        // set complete.
        var o = new SceneObject("Button", active: false);
        o.Add<TapTarget>();
        o.Add<Button>();
        var sounding = o.Add<T>();
        o.SetActive(true);
        return sounding;
    }

    private sealed class LoudButton : ButtonStateAndSounds, ISoundService
    {
        public LoudButton() => (_soundService, _disableSound) = (this, "Nope");

        public List<string> Played { get; } = [];

        public R3.ReadOnlyReactiveProperty<bool> Mute => throw new NotSupportedException();

        public void SetMute(bool mute) => throw new NotSupportedException();

        public void Play(string key, AudioParameters? parameters = null) => Played.Add(key);
    }
}
