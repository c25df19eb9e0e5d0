using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>Children in equal cells, line by line from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    /// <summary>A width of 0 shares the width among the columns, a height of 0 makes each line as high as its highest child.</summary>
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100, 100);

    /// <summary>How many stand side by side; 0 takes as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>Room between two lines, when it differs from <see cref="LayoutGroup.Gap"/>.</summary>
    public float? LineGap { get; set => Set(ref field, value); }
}
