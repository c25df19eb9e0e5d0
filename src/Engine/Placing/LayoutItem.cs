using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>
/// What an object asks of the row, column or grid that it stands in. Without one it gets the size of its content.
/// </summary>
public sealed class LayoutItem : Component
{
    /// <summary>Takes no place in the layout and keeps its own rectangle, like a badge on a corner.</summary>
    public bool Ignore { get; set => Set(ref field, value); }

    public float MinWidth { get; set => Set(ref field, value); }

    public float MinHeight { get; set => Set(ref field, value); }

    public float MaxWidth { get; set => Set(ref field, value); } = float.PositiveInfinity;

    public float MaxHeight { get; set => Set(ref field, value); } = float.PositiveInfinity;

    /// <summary>The width it gets where nothing is shared or stretched; null asks its content.</summary>
    public float? PreferredWidth { get; set => Set(ref field, value); }

    public float? PreferredHeight { get; set => Set(ref field, value); }

    /// <summary>Its part of the width that the others in its row leave: 2 gets twice as much as 1. With 0 it takes no part.</summary>
    public float FlexWidth { get; set => Set(ref field, value); }

    /// <summary>Its part of the height that the others in its column leave.</summary>
    public float FlexHeight { get; set => Set(ref field, value); }

    /// <summary>Stands otherwise than its siblings; null follows the row, column or grid.</summary>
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
