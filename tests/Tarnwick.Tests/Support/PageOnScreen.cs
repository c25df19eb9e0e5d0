using Tovlin.Engine.Headless;

namespace Tarnwick.Tests.Support;

/// <summary>A developer page in its window, used by pointer and keys. An icon's caption is its name in brackets: "&lt;Exit&gt;".</summary>
internal sealed class PageOnScreen : IDisposable
{
    private readonly World? _ownWorld = World.IsRunning ? null : new();
    private readonly SceneObject _host = new("Page");
    private readonly LogBook _log = new();

    /// <summary>Uses the game that runs on this thread, or else an empty world of its own.</summary>
    public PageOnScreen(ITAVI page)
    {
        _host.Add<Host>().Draw = () => Window.Render(page);
        World.Step();
    }

    public PageOnScreen(Action page)
        : this(new Page(page))
    {
    }

    public World World => World.Current;

    public tavi.GameView.Window Window { get; } = new();

    public IEnumerable<string> Errors => _log.Errors;

    /// <summary>Labels, buttons and the texts of fields, in the order of their calls.</summary>
    public List<string> Captions => [.. World.Controls().Select(control => control.Caption).Where(text => text.Trim().Length > 0)];

    /// <summary>Taps buttons by caption or tooltip, one after the other.</summary>
    public void Tap(params string[] captions) => Array.ForEach(captions, caption => World.TapCaption(caption));

    /// <summary>Replaces the text of the field after a label; "\n" is Return.</summary>
    public void Type(string? label, string text, int skip = 0) =>
        World.TypeInto(World.ControlAfter(label, GuiControlKind.Field, skip), text);

    /// <summary>Presses the slider after a label, from its left end (0) to its right end (1).</summary>
    public void Slide(string? label, float across) => World.Tap(World.ControlAfter(label, GuiControlKind.Slider), across);

    public void Picture(string name) => World.Renderer.ToPng(PathOfPicture(name));

    public static string PathOfPicture(string name) =>
        Path.Combine(AppContext.BaseDirectory, "../../../../../build/pictures", name + ".png");

    public void Dispose()
    {
        _log.Dispose();
        _host.Destroy();
        _ownWorld?.Dispose();
    }

    private sealed class Page(Action draw) : ITAVI
    {
        public void Inspect() => draw();
    }

    private sealed class Host : Behaviour
    {
        public Action? Draw { get; set; }

        protected override void OnGui() => Draw?.Invoke();
    }
}
