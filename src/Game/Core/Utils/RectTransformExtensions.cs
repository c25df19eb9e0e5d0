using System.Numerics;

namespace Tovlin.Core.Utils;

public static class RectTransformExtensions
{
    /// <summary>Where something must stand in its own parent to lie on the middle of a cell.</summary>
    public static Vector2 AnchoredPosRelativeTo(this Component cell, Placement relative) =>
        (relative.Object.Parent?.Placement ?? relative).FromCanvas(cell.Placement.ToCanvas(cell.Placement.Rect.Center));
}
