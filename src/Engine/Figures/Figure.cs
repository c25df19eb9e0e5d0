using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;

namespace Tovlin.Engine.Figures;

/// <summary>
/// A person made of parts on bones. Animations play on numbered tracks; where two of them move the same part, the higher track counts. The
/// figure breathes and blinks by itself, and changes smoothly from one pose to the next.
/// </summary>
public sealed class Figure : Graphic, IMover
{
    /// <summary>Units of the drawing per second. If a part moves faster, the window draws at its full frame rate.</summary>
    private const float CalmSpeed = 60;

    private readonly List<FigureTrack?> tracks = [];
    private FigureBody? body;
    private FigurePicture? carriedPicture;
    private string outfit = "";

    /// <summary>What the drawing before showed. If it is still the same, only the parts that have moved are drawn again.</summary>
    private (FigureBody? Body, Color Color) lastPrepared;

    /// <summary>Where parts have moved since the drawing before; null if the whole figure must be drawn again.</summary>
    private SKRect? movedArea;

    /// <summary>The skeleton. Setting another one ends all animations and removes the outfit.</summary>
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

    /// <summary>The name of the skeleton, for templates: <c>source="hero"</c>.</summary>
    public string Source
    {
        get => Data?.Name ?? "";
        set
        {
            var wanted = outfit;
            Data = World.Figures.Find(value);
            SetSkin(wanted);

            // Plays the animation on the new skeleton.
            Animation = Animation;
        }
    }

    /// <summary>The names of outfits, later ones over earlier ones, for templates: <c>outfit="casual happy"</c>.</summary>
    public string Outfit
    {
        get => outfit;
        set => SetSkin(value);
    }

    /// <summary>The name of an animation that repeats on the lowest track, for templates: <c>animation="idle"</c>.</summary>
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

    /// <summary>The address of a picture that the figure holds in its hands, in animations that show <c>carried</c>.</summary>
    public string Carried
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            carriedPicture = value.Length > 0 && World.Sprites.Find(value)?.Texture is PictureTexture picture ? new(picture) : null;
            SetSkin(outfit);
        }
    } = "";

    /// <summary>The pictures that the figure wears, those of all its outfits together.</summary>
    public Skin? Skin
    {
        get;
        set
        {
            field = value;
            Object.Changed();
        }
    }

    /// <summary>The speed of the animations; 1 is normal.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Stops all movement; the figure keeps its current pose.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>Seconds that the figure takes to change from its current pose to that of a new animation; 0 changes it at once.</summary>
    public float MixSeconds { get; set; } = 0.2f;

    /// <summary>Puts on the outfits with these names, later ones over earlier ones.</summary>
    /// <returns>False without a skeleton, or if one of them is missing, which is logged.</returns>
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

        Skin = carriedPicture is null ? all : all?.With(nameof(Carried).ToLowerInvariant(), carriedPicture);
        return true;
    }

    /// <summary>Plays an animation on a track, in place of the current one.</summary>
    /// <returns>The new entry of the track. If there is no such animation, the entry counts as complete and raises no events.</returns>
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

    /// <summary>Ends the animation on a track without a new one, so that those on lower tracks show.</summary>
    public FigureTrack PlayNothing(int track = 0, float mixSeconds = 0) => Put(new("", null, false), track, mixSeconds);

    public FigureTrack? Current(int track = 0) => track < tracks.Count ? tracks[track] : null;

    /// <summary>Removes all animations without completing them. The figure returns to its standing pose.</summary>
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

    /// <summary>
    /// Changes within <see cref="MixSeconds"/> to the standing pose, or to that of the animations that are still playing.
    /// </summary>
    public void SetToSetupPose() => body?.ChangeSoftly(MixSeconds);

    /// <summary>Advances the animations by <paramref name="seconds"/> and updates the pose at once, instead of in the next frame.</summary>
    public void UpdateNow(float seconds = 0)
    {
        if (body is null || IsDestroyed)
            return;
        for (var i = 0; i < tracks.Count; i++)
            tracks[i]?.Advance(seconds);

        // An event handler of an animation may have replaced the skeleton.
        body?.Advance(seconds, tracks);
        Object.Changed();
    }

    /// <summary>The canvas point of a bone's joint, for example to place a speech bubble there.</summary>
    public Vector2 BonePosition(string bone)
    {
        if (body is null)
            return Placement.CanvasPosition;
        var size = Placement.Size;
        var point = Vector2.Transform(body.JointOf(bone, tracks), Fit(size));
        var rect = Placement.Rect;
        return Placement.ToCanvas(new(rect.XMin + point.X, rect.YMax - point.Y));
    }

    /// <summary>Raised arms and jumps reach beyond the rectangle.</summary>
    protected internal override float Overhang => Placement.Height / 3;

    public override Vector2 Measure(float maxWidth) => Data?.Size ?? base.Measure(maxWidth);

    protected internal override void OnActiveChanged(bool active)
    {
        if (active)
            World.Tweens.Add(this);
    }

    /// <summary>Ends all animations, so that no caller waits for one that can't continue.</summary>
    protected internal override void OnDetached() => ClearTracks();

    internal override SKRect? ChangedPart => movedArea;

    internal override SKRect? Prepare(Vector2 size)
    {
        var isAsBefore = lastPrepared == (body, Color) && Material is null;
        (lastPrepared, movedArea) = (Material is null ? (body, Color) : default, null);
        if (body is null)
            return SKRect.Empty;
        var fit = Fit(size).ToSkia();
        var reach = fit.MapRect(body.Hold(Skin, tracks));
        if (isAsBefore)
            movedArea = fit.MapRect(body.Moved);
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
        var distance = body.WayMoved();
        if (distance > CalmSpeed * seconds)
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

    /// <summary>Places the drawing at the middle of the rectangle's lower edge, as large as fits.</summary>
    private Matrix3x2 Fit(Vector2 size)
    {
        var own = Data!.Size;
        var scale = Math.Min(size.X / own.X, size.Y / own.Y);
        return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation((size.X - own.X * scale) / 2, size.Y - own.Y * scale);
    }
}
