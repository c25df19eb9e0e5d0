using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// A value between two ends, shown by a fill, a handle, or both. Most only show something: then presses and drags go to what
/// lies round them.
/// </summary>
public sealed class Slider : Behaviour, IDrag
{
    private float value;
    private float grip;
    private Vector2 seenSize;

    /// <summary>Tells every new value, whether it came from the player or from code.</summary>
    public event Action<float>? ValueChanged;

    public float Min
    {
        get;
        set
        {
            field = value;
            Take(Value);
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Take(Value);
        }
    } = 1;

    /// <summary>Always between the ends. A value that is no number leaves the old one.</summary>
    public float Value
    {
        get => value;
        set => Take(value);
    }

    /// <summary>The value as a part of the way from one end to the other.</summary>
    public float Fraction
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = Min + (Max - Min) * value;
    }

    public bool WholeNumbers
    {
        get;
        set
        {
            field = value;
            Take(Value);
        }
    }

    /// <summary>Whether the player may drag it; no at first.</summary>
    public bool Interactable { get; set; }

    /// <summary>From bottom to top instead of from left to right.</summary>
    public bool IsVertical
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Stretched inside its parent from the low end to the value, and never shorter than it is wide.</summary>
    public SceneObject? Fill
    {
        get => field.OrNull();
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Moved inside its parent to the value.</summary>
    public SceneObject? Handle
    {
        get => field.OrNull();
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Where the handle or the fill moves.</summary>
    private Placement Track => (Handle?.Parent ?? Fill?.Parent ?? Object).Placement;

    /// <summary>Removes all listeners.</summary>
    public void ClearValueChanged() => ValueChanged = null;

    bool IDrag.TakesDrag(Vector2 direction) => IsDraggable;

    void IDrag.OnDragPrepared(PointerEvent e)
    {
        if (!IsDraggable)
            return;
        e.Use();

        // A handle is taken where it is held; elsewhere the value jumps to the pointer.
        var isOnHandle = Handle is { } handle && handle.Placement.Rect.Contains(handle.Placement.FromCanvas(e.Position));
        grip = isOnHandle ? FractionAt(e.Position) - Fraction : 0;
        Fraction = FractionAt(e.Position) - grip;
    }

    void IDrag.OnDragBegin(PointerEvent e)
    {
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (IsDraggable)
            Fraction = FractionAt(e.Position) - grip;
    }

    void IDrag.OnDragEnd(PointerEvent e)
    {
    }

    protected override void OnEnabled()
    {
        Show();
        World.FrameEnded += FollowLayout;
    }

    protected override void OnDisabled() => World.FrameEnded -= FollowLayout;

    private bool IsDraggable => Interactable && Handlers.Answers(Object);

    private void Take(float wanted)
    {
        if (float.IsNaN(wanted))
            return;
        var taken = MathF.Max(Min, MathF.Min(Max, WholeNumbers ? MathF.Round(wanted) : wanted));
        if (taken != value)
        {
            value = taken;
            Show();
            ValueChanged?.Invoke(value);
            return;
        }

        // The ends may have moved while the value stayed.
        Show();
    }

    /// <summary>It goes on beyond the ends, so that a handle that is held off its middle reaches them, too.</summary>
    private float FractionAt(Vector2 canvasPoint)
    {
        var rect = Track.Rect;
        var way = (Track.FromCanvas(canvasPoint) - rect.Min) / Vector2.Max(rect.Size, Vector2.One);
        return IsVertical ? way.Y : way.X;
    }

    /// <summary>The track may get another size after the value was set; the shortest fill depends on it.</summary>
    private void FollowLayout()
    {
        if (Track.Size != seenSize)
            Show();
    }

    private void Show()
    {
        if (Object is null)
            return;
        seenSize = Track.Size;
        var along = IsVertical ? Vector2.UnitY : Vector2.UnitX;
        var across = Vector2.One - along;
        if (Handle?.Placement is { } handle)
        {
            handle.AnchorMin = handle.AnchorMin * across + along * Fraction;
            handle.AnchorMax = handle.AnchorMax * across + along * Fraction;
            handle.AnchoredPosition *= across;
        }

        if (Fill is { Parent: { } track } fill)
            Stretch(fill.Placement, track.Placement.Size, along, across);
    }

    private void Stretch(Placement fill, Vector2 track, Vector2 along, Vector2 across)
    {
        var missing = Vector2.Dot(track, across) - Vector2.Dot(track, along) * Fraction;
        fill.Pivot = fill.Pivot * across;
        fill.AnchorMin = fill.AnchorMin * across;
        fill.AnchorMax = fill.AnchorMax * across + along * Fraction;
        fill.AnchoredPosition *= across;
        fill.SizeDelta = fill.SizeDelta * across + along * (Fraction > 0 ? Math.Max(0, missing) : 0);
    }
}
