using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// Shows a value between two ends with a fill, a handle or both. If the player can't change the value, presses and drags go to whatever the
/// slider lies on.
/// </summary>
public sealed class Slider : Behaviour, IDrag
{
    private float value;
    private float gripOffset;
    private Vector2 shownTrackSize;

    /// <summary>Raised for every new value, whether set by the player or by code.</summary>
    public event Action<float>? ValueChanged;

    public float Min
    {
        get;
        set
        {
            field = value;
            SetValue(Value);
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            SetValue(Value);
        }
    } = 1;

    /// <summary>The value, limited to the range from <see cref="Min"/> to <see cref="Max"/>. Setting NaN has no effect.</summary>
    public float Value
    {
        get => value;
        set => SetValue(value);
    }

    /// <summary>The position of the value between the ends, from 0 to 1.</summary>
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
            SetValue(Value);
        }
    }

    /// <summary>Whether the player can drag the slider. False by default.</summary>
    public bool Interactable { get; set; }

    /// <summary>Whether the slider runs from bottom to top instead of from left to right.</summary>
    public bool IsVertical
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>
    /// The object that is stretched from the low end to the value, inside its parent. Above the lowest value, it is at least as long as
    /// it is thick, so that its round ends fit.
    /// </summary>
    public SceneObject? Fill
    {
        get => field.OrNull();
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>The object that is moved to the value, inside its parent.</summary>
    public SceneObject? Handle
    {
        get => field.OrNull();
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>The area in which the handle or the fill moves.</summary>
    private Placement Track => (Handle?.Parent ?? Fill?.Parent ?? Object).Placement;

    /// <summary>Removes all listeners.</summary>
    public void ClearValueChanged() => ValueChanged = null;

    bool IDrag.TakesDrag(Vector2 direction) => IsDraggable;

    void IDrag.OnDragPrepared(PointerEvent e)
    {
        if (!IsDraggable)
            return;
        e.Use();

        // If the handle is pressed, it keeps its distance from the pointer. Elsewhere, the value jumps to the pointer.
        var isOnHandle = Handle is { } handle && handle.Placement.Rect.Contains(handle.Placement.FromCanvas(e.Position));
        gripOffset = isOnHandle ? FractionAt(e.Position) - Fraction : 0;
        Fraction = FractionAt(e.Position) - gripOffset;
    }

    void IDrag.OnDragBegin(PointerEvent e)
    {
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (IsDraggable)
            Fraction = FractionAt(e.Position) - gripOffset;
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

    /// <summary>Limits and sets the value.</summary>
    private void SetValue(float wanted)
    {
        if (float.IsNaN(wanted))
            return;
        var limited = MathF.Max(Min, MathF.Min(Max, WholeNumbers ? MathF.Round(wanted) : wanted));
        if (limited != value)
        {
            value = limited;
            Show();
            ValueChanged?.Invoke(value);
            return;
        }

        // The ends may have changed even if the value hasn't.
        Show();
    }

    /// <summary>
    /// Converts a point to a share of the track. The result may be below 0 or above 1: a handle that is held beside its middle needs that
    /// to reach the ends.
    /// </summary>
    private float FractionAt(Vector2 canvasPoint)
    {
        var rect = Track.Rect;
        var position = (Track.FromCanvas(canvasPoint) - rect.Min) / Vector2.Max(rect.Size, Vector2.One);
        return IsVertical ? position.Y : position.X;
    }

    /// <summary>Updates the fill when the track has changed its size, as the shortest fill depends on it.</summary>
    private void FollowLayout()
    {
        if (Track.Size != shownTrackSize)
            Show();
    }

    private void Show()
    {
        if (Object is null)
            return;
        shownTrackSize = Track.Size;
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
        var extraLength = Vector2.Dot(track, across) - Vector2.Dot(track, along) * Fraction;
        fill.Pivot = fill.Pivot * across;
        fill.AnchorMin = fill.AnchorMin * across;
        fill.AnchorMax = fill.AnchorMax * across + along * Fraction;
        fill.AnchoredPosition *= across;
        fill.SizeDelta = fill.SizeDelta * across + along * (Fraction > 0 ? Math.Max(0, extraLength) : 0);
    }
}
