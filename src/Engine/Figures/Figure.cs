using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;

namespace Tovlin.Engine.Figures;

/// <summary>
/// A person made of parts on bones. Animations play on numbered tracks; a higher track covers the lower ones where both move
/// the same thing. The figure breathes and blinks by itself, and comes softly from one pose to the next.
/// </summary>
public sealed class Figure : Graphic, IMover
{
    /// <summary>Canvas units a second; a faster figure is drawn at the window's full rate.</summary>
    private const float CalmSpeed = 60;

    private readonly List<FigureTrack?> tracks = [];
    private FigureBody? body;
    private FigurePicture? thing;
    private string outfit = "";
    private (FigureBody? Body, Color Color) prepared;
    private SKRect? moved;

    /// <summary>The skeleton. A new one ends the animations and takes off the outfit.</summary>
    public FigureData? Data
    {
        get => body?.Data;
        set
        {
            if (value == Data)
                return;
            ClearTracks();
            (Skin, outfit) = (null, "");
            body = value is null ? null : new(value, World.Tweens.Chance);
            Object.Changed();
        }
    }

    /// <summary>Loads the skeleton of this name, for templates: <c>source="hero"</c>.</summary>
    public string Source
    {
        get => Data?.Name ?? "";
        set
        {
            var wanted = outfit;
            Data = World.Figures.Find(value);
            SetSkin(wanted);
            Animation = Animation;
        }
    }

    /// <summary>Names of outfits laid over each other, for templates: <c>outfit="casual happy"</c>.</summary>
    public string Outfit
    {
        get => outfit;
        set => SetSkin(value);
    }

    /// <summary>What it does again and again on the lowest track, for templates: <c>animation="idle"</c>.</summary>
    public string Animation
    {
        get;
        set
        {
            field = value;
            if (Data is not null && value.Length > 0)
                Play(value, loop: true);
        }
    } = "";

    /// <summary>What it has in its hands where an animation shows <c>carried</c>: the address of any picture of the game.</summary>
    public string Carried
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            thing = value.Length > 0 && World.Sprites.Find(value)?.Texture is PictureTexture picture ? new(picture) : null;
            SetSkin(outfit);
        }
    } = "";

    public Skin? Skin
    {
        get;
        set
        {
            field = value;
            Object.Changed();
        }
    }

    public float TimeScale { get; set; } = 1;

    /// <summary>Holds the pose as it stands.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>Seconds in which the figure comes from the pose it stands in to the one of a new animation; 0 jumps.</summary>
    public float MixSeconds { get; set; } = 0.2f;

    /// <summary>Wears the outfits of these names, later ones over earlier ones.</summary>
    /// <returns>False, with a line in the log, when one is missing.</returns>
    public bool SetSkin(string names)
    {
        outfit = names;
        if (Data is not { } data)
            return false;
        Skin? all = null;
        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!data.Skins.TryGetValue(name, out var skin))
            {
                Log.Error($"the figure \"{data.Name}\" has no outfit \"{name}\"", Object);
                return false;
            }

            all = all?.With(skin) ?? skin;
        }

        Skin = thing is null ? all : all?.With(nameof(Carried).ToLowerInvariant(), thing);
        return true;
    }

    /// <summary>Sets an animation on a track in place of what plays there.</summary>
    /// <returns>Its entry. One that can't play is complete from the start and never tells anything.</returns>
    public FigureTrack Play(string animation, bool loop = false, int track = 0)
    {
        var found = Data?.Animations.GetValueOrDefault(animation);
        if (found is null)
        {
            Log.Error($"the figure \"{Data?.Name}\" has no animation \"{animation}\"", Object);
            return new(animation, null, loop);
        }

        return Put(new(animation, found, loop), track, MixSeconds);
    }

    /// <summary>Lets a track fall back to what lies below it.</summary>
    public FigureTrack PlayNothing(int track = 0, float mixSeconds = 0) => Put(new("", null, false), track, mixSeconds);

    public FigureTrack? Current(int track = 0) => track < tracks.Count ? tracks[track] : null;

    /// <summary>Ends every animation without completing it. The figure goes back to standing.</summary>
    public void ClearTracks()
    {
        for (var i = 0; i < tracks.Count; i++)
            ClearTrack(i);
    }

    public void ClearTrack(int track)
    {
        if (Current(track) is not { } entry)
            return;
        tracks[track] = null;
        body?.ChangeSoftly(MixSeconds);
        entry.End(interrupted: false);
    }

    /// <summary>Goes back to standing as it was drawn, within <see cref="MixSeconds"/>. What still plays goes on from there.</summary>
    public void SetToSetupPose() => body?.ChangeSoftly(MixSeconds);

    /// <summary>Moves on by that much and takes the pose now, not only with the next frame.</summary>
    public void UpdateNow(float seconds = 0)
    {
        if (body is null || IsDestroyed)
            return;
        for (var i = 0; i < tracks.Count; i++)
            tracks[i]?.Advance(seconds);

        // A listener may have swapped the skeleton.
        body?.Advance(seconds, tracks);
        Object.Changed();
    }

    /// <summary>Where the joint of a bone is, as a canvas point; for bubbles, hats and sparks.</summary>
    public Vector2 BonePosition(string bone)
    {
        if (body is null)
            return Placement.CanvasPosition;
        var size = Placement.Size;
        var point = Vector2.Transform(body.JointOf(bone, tracks), Fit(size));
        var rect = Placement.Rect;
        return Placement.ToCanvas(new(rect.XMin + point.X, rect.YMax - point.Y));
    }

    /// <summary>Raised arms and jumps leave the frame.</summary>
    protected internal override float Overhang => Placement.Height / 3;

    public override Vector2 Measure(float maxWidth) => Data?.Size ?? base.Measure(maxWidth);

    protected internal override void OnActiveChanged(bool active)
    {
        if (active)
            World.Tweens.Add(this);
    }

    /// <summary>Whoever waits for an animation must not wait for one that will never move again.</summary>
    protected internal override void OnDetached() => ClearTracks();

    internal override SKRect? ChangedPart => moved;

    internal override SKRect? Prepare(Vector2 size)
    {
        var isAsBefore = prepared == (body, Color) && Material is null;
        (prepared, moved) = (Material is null ? (body, Color) : default, null);
        if (body is null)
            return SKRect.Empty;
        var fit = Fit(size).ToSkia();
        var reach = fit.MapRect(body.Hold(Skin, tracks));
        if (isAsBefore)
            moved = fit.MapRect(body.Moved);
        return reach;
    }

    protected internal override void Draw(in DrawContext context)
    {
        if (body is null)
            return;
        var fit = Fit(context.Size);
        body.Draw(context, fit, Color.WithAlpha(Color.A * context.Alpha));
    }

    bool IMover.Move(double seconds)
    {
        if (IsDestroyed || !Object.IsActive)
            return false;
        if (IsFrozen || body is null)
            return true;
        var time = (float)seconds * TimeScale;
        for (var i = 0; i < tracks.Count; i++)
            tracks[i]?.Advance(time);
        if (body is null)
            return true;
        body.Advance(time, tracks);
        var way = body.WayMoved();
        if (way > CalmSpeed * seconds)
            World.Tweens.Moved(this);
        if (body.WantsDrawing(World.IsInCorner))
            Object.Changed();
        return true;
    }

    private FigureTrack Put(FigureTrack entry, int track, float mixSeconds)
    {
        while (tracks.Count <= track)
            tracks.Add(null);
        var old = tracks[track];
        tracks[track] = entry;
        body?.ChangeSoftly(mixSeconds);
        old?.End(interrupted: true);
        return entry;
    }

    /// <summary>The drawing stands in the middle of the rectangle's lower edge, as large as fits in.</summary>
    private Matrix3x2 Fit(Vector2 size)
    {
        var own = Data!.Size;
        var scale = Math.Min(size.X / own.X, size.Y / own.Y);
        return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation((size.X - own.X * scale) / 2, size.Y - own.Y * scale);
    }
}
