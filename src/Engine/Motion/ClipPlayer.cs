using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>
/// Plays prepared motions of the objects below it by name, one at a time. When a clip ends or this component is switched off, all objects
/// stay where they are.
/// </summary>
public sealed class ClipPlayer : Behaviour
{
    private readonly List<(SceneObject Thing, ClipLine Line)> lines = [];
    private readonly Dictionary<string, float> values = [];
    private Clip? playing;
    private double time;
    private TaskCompletionSource? over;

    /// <summary>The clips that can be played, by name.</summary>
    public IReadOnlyDictionary<string, Clip> Clips { get; set; } = new Dictionary<string, Clip>();

    /// <summary>The file below assets/clips from which the clips are read. Set by templates.</summary>
    public string Source
    {
        get;
        set
        {
            field = value;
            Clips = Read(value);
        }
    } = "";

    /// <summary>The name of the clip that plays when the object first becomes active. Set by templates.</summary>
    public string First { get; set; } = "";

    /// <summary>The clip that was started last.</summary>
    public string Current { get; private set; } = "";

    public bool IsPlaying => playing is not null;

    public double TimeScale { get; set; } = 1;

    /// <summary>A task that ends when the clip has reached its end or another clip is started.</summary>
    public Task Over => IsPlaying && !IsDestroyed ? (over ??= new()).Task : Task.CompletedTask;

    /// <summary>Plays a clip from its start and shows its first moment at once.</summary>
    /// <returns>The clip's length in seconds, or 0 if there is no clip of that name, which is also logged.</returns>
    public float Play(string name)
    {
        Stop();
        if (!Clips.TryGetValue(name, out var clip))
        {
            Log.Error($"{this} has no clip \"{name}\"", Object);
            return 0;
        }

        (Current, playing, time) = (name, clip, 0);
        foreach (var line in clip.Lines)
        {
            if (ThingOf(line) is { } thing)
                lines.Add((thing, line));
            else
                Log.Error($"{this}: there is no \"{line.Path}\" for the clip \"{name}\"", Object);
        }

        Show(0);
        return clip.Seconds;
    }

    /// <summary>Whether there is a clip of this name and all objects that it moves exist.</summary>
    public bool CanPlay(string name) => Clips.TryGetValue(name, out var clip) && clip.Lines.All(line => ThingOf(line) is not null);

    /// <summary>Stops the clip and leaves all objects where they are.</summary>
    public void Stop()
    {
        playing = null;
        lines.Clear();
        var waiting = over;
        over = null;
        waiting?.TrySetResult();
    }

    /// <summary>Keeps a named value for <see cref="GetValue"/>. This component doesn't use it itself.</summary>
    public void SetValue(string name, float value) => values[name] = value;

    public float GetValue(string name) => values.GetValueOrDefault(name);

    protected override void OnWake()
    {
        if (First.Length > 0)
            Play(First);
    }

    protected internal override void OnFrame()
    {
        if (playing is not { } clip)
            return;
        time += World.Clock.Delta * TimeScale;
        var isOver = !clip.Loops && time >= clip.Seconds - 1e-6;
        Show(isOver ? clip.Seconds : (float)(clip.Loops && clip.Seconds > 0 ? time % clip.Seconds : time));
        World.StayLively();
        if (isOver)
            Stop();
    }

    protected override void OnDestroyed() => Stop();

    private static void Set(SceneObject thing, ClipChannel channel, float value)
    {
        var place = thing.Placement;
        switch (channel)
        {
            case ClipChannel.X:
                place.AnchoredPosition = place.AnchoredPosition with { X = value };
                break;
            case ClipChannel.Y:
                place.AnchoredPosition = place.AnchoredPosition with { Y = value };
                break;
            case ClipChannel.Turn:
                place.LocalRotation = place.LocalRotation with { Z = value };
                break;
            case ClipChannel.Scale:
                place.LocalScale = new(value, value, place.LocalScale.Z);
                break;
            case ClipChannel.Wide:
                place.LocalScale = place.LocalScale with { X = value };
                break;
            case ClipChannel.Tall:
                place.LocalScale = place.LocalScale with { Y = value };
                break;
            case ClipChannel.Active:
                thing.SetActive(value >= 0.5f);
                break;
            case ClipChannel.Alpha when thing.Get<Group>() is { } group:
                group.Alpha = value;
                break;
            case ClipChannel.Alpha when thing.Get<Graphic>() is { } graphic:
                graphic.Alpha = value;
                break;
        }
    }

    private SceneObject? ThingOf(ClipLine line) => line.Path == "." ? Object : Object.Find(line.Path);

    private void Show(float at)
    {
        // A loop by index: switching an object on may start another clip, which changes the list.
        for (var i = 0; i < lines.Count; i++)
        {
            var (thing, line) = lines[i];
            if (thing.Exists())
                Set(thing, line.Channel, line.Curve.At(at));
        }
    }

    private IReadOnlyDictionary<string, Clip> Read(string name)
    {
        try
        {
            var json = World.Resources.Text("clips/" + name, ".json") ?? throw new FileNotFoundException($"there is no clips/{name}.json");
            return Clip.ParseAll(json);
        }
        catch (Exception e) when (e is IOException or FormatException or Newtonsoft.Json.JsonException)
        {
            Log.Exception(e, $"reading the clips \"{name}\"", Object);
            return new Dictionary<string, Clip>();
        }
    }
}
