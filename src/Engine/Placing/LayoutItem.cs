using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>
/// What an object asks of the row, column or grid around it. Without this component the object gets the size of its content.
/// </summary>
public sealed class LayoutItem : Component
{
    /// <summary>Whether the layout skips the object, which then keeps its own rectangle, like a badge on a corner.</summary>
    public bool Ignore { get; set => Set(ref field, value); }

    public float MinWidth { get; set => Set(ref field, value); }

    public float MinHeight { get; set => Set(ref field, value); }

    public float MaxWidth { get; set => Set(ref field, value); } = float.PositiveInfinity;

    public float MaxHeight { get; set => Set(ref field, value); } = float.PositiveInfinity;

    /// <summary>The width where the object neither stretches nor shares free width; null takes that of the content.</summary>
    public float? PreferredWidth { get; set => Set(ref field, value); }

    public float? PreferredHeight { get; set => Set(ref field, value); }

    /// <summary>The object's share of the width that the others in its row leave: 2 gets twice as much as 1, and 0 gets none.</summary>
    public float FlexWidth { get; set => Set(ref field, value); }

    /// <summary>The object's share of the height that the others in its column leave.</summary>
    public float FlexHeight { get; set => Set(ref field, value); }

    /// <summary>The alignment of this object alone; null takes that of the row, column or grid.</summary>
    public Alignment? AlignX { get; set => Set(ref field, value); }

    public Alignment? AlignY { get; set => Set(ref field, value); }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object?.LayoutChanged();
    }
}
