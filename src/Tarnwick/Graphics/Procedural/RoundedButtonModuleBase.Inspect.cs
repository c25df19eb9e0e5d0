/*
 * Draws the rows of the two module tools, which change RoundedGraphic.inspected and so need
 * RoundedGraphic.Inspect to have set it first.
 */
using System.Numerics;

namespace Tarnwick.Graphics.Procedural;

public abstract partial class RoundedButtonModuleBase : ITAVI
{
    /// <summary>Draws nothing: all controls of a module are in its row.</summary>
    public virtual void Inspect()
    {
    }
}

public sealed partial class RoundedButtonStretchedUniformOffset : ITAVI_ListInspect
{
    public void InspectInList(ref int edited, int index)
    {
        if (RoundedGraphic.inspected?.Placement is not { } place)
            return;
        // Only with anchors at the parent's corners are the offsets distances from its sides, so
        // other anchors get a button instead of the slider.
        if (place.AnchorMin != Vector2.Zero || place.AnchorMax != Vector2.One)
        {
            "Stretch Anchors".TaviLabel().Click(() => (place.AnchorMin, place.AnchorMax) = (Vector2.Zero, Vector2.One));
            return;
        }

        if (Icon.Refresh.Click(TwGeneral.F("Refresh size ({0})", size), 26))
            size = MathF.Max(MathF.Abs(place.Width), MathF.Abs(place.Height));
        // The left offset stands for all four: 10 gives OffsetMin (10, 10) and OffsetMax (-10,
        // -10), a margin of 10 inside the parent.
        var offset = place.OffsetMin.X;
        if ("Offset".TaviLabel(50).Edit(ref offset, -size, size))
            (place.OffsetMin, place.OffsetMax) = (new(offset), new(-offset));
    }
}

public sealed partial class RoundedButtonNativeSizeForOverlayOffset : ITAVI_ListInspect
{
    public void InspectInList(ref int edited, int index)
    {
        if (RoundedGraphic.inspected is not { Material: { } material } graphic)
        {
            "No Material".TaviLabel().Write();
            return;
        }

        tavi.Select_or_edit_TextureProperty(ref referenceTexture, material);
        // A 64 x 32 texture tiled (2, 1) gives a size of 128 x 32.
        if (material.Get(referenceTexture) is { } texture && Icon.Size.Click("Set Native Size for Texture, using it's Tile/Offset", 26))
            graphic.Placement.SizeDelta = material.GetTiling(referenceTexture) * new Vector2(texture.Width, texture.Height);
    }
}
