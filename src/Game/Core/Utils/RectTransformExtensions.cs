using System.Numerics;

namespace Tovlin.Core.Utils;

public static class RectTransformExtensions
{
    /// <summary>The position in its own parent at which <paramref name="relative"/> lies on the middle of the cell.</summary>
    public static Vector2 AnchoredPosRelativeTo(this Component cell, Placement relative) =>
        (relative.Object.Parent?.Placement ?? relative).FromCanvas(cell.Placement.ToCanvas(cell.Placement.Rect.Center));
}
