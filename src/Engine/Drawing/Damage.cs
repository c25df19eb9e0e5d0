using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>The parts of a window that must be redrawn, as a few rectangles that don't overlap.</summary>
internal sealed class Damage
{
    private const int MostAreas = 8;

    private readonly List<SKRectI> areas = [];
    private SKRectI window;

    public ReadOnlySpan<SKRectI> Areas => CollectionsMarshal.AsSpan(areas);

    public void Begin(SKRectI whole)
    {
        window = whole;
        areas.Clear();
    }

    public void Add(SKRect pixels)
    {
        var area = SKRectI.Ceiling(SKRect.Intersect(pixels, window), outwards: true);
        if (area.Width <= 0 || area.Height <= 0)
            return;
        for (var i = areas.Count - 1; i >= 0; i--)
        {
            if (areas.Count < MostAreas && !areas[i].IntersectsWith(area))
                continue;

            // The merged rectangle is larger, so it is compared with all others again.
            area = SKRectI.Union(area, areas[i]);
            areas.RemoveAt(i);
            i = areas.Count;
        }

        areas.Add(area);
    }
}
