/*
 * Identifies a panel's drawing by value and paints it: Panel builds a key whenever it is prepared,
 * and an unequal one makes it discard its shape. PanelShape paints the key into a texture and uses
 * Strip to mark the ends that stay unstretched. Painting stacks shadow, edge, face and shine with
 * one shared paint, so each step must undo the effects it sets before the next one runs.
 */
using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>All values that decide how a panel looks, and the code that paints it from them.</summary>
internal sealed record PanelKey(PanelLook Look, float Width, float Height, float Press)
{
    /// <summary>
    /// The key of a panel. Wide panels of the same look and height share one, because they differ only in how far their middle is
    /// stretched.
    /// </summary>
    public static PanelKey For(PanelLook look, Vector2 size, float press) =>
        new(look, MathF.Min(size.X, 2 * StripOf(look, size.Y) + 4), size.Y, press);

    /// <summary>Width of the left and right ends, which are never stretched.</summary>
    public float Strip => StripOf(Look, Height);

    public void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var top = Look.PressDepth * Press;
        // Goes from Lip at rest to the side edge's width when fully pressed: with Lip 10, SideEdge
        // 4 and Press 0.5 it is 7. A lip already thinner than the side edge keeps its height.
        var lip = Look.Lip + (MathF.Min(Look.Lip, Look.SideEdge) - Look.Lip) * Press;
        var box = new SKRect(0, top, Width, Height);
        var corner = MathF.Max(0, MathF.Min(Look.Corner, MathF.Min(box.Width, box.Height) / 2));
        if (Look.Shadow.A > 0)
            PaintShadow(canvas, box, corner, paint);
        // The edge fills the whole box, not just a ring, so it also shows through a translucent
        // face.
        if (Look.Edge.A > 0)
        {
            paint.ColorF = Look.Edge.ToSkia();
            Fill(canvas, box, corner, paint);
        }

        var face = new SKRect(Look.SideEdge, top + Look.TopEdge, Width - Look.SideEdge, Height - lip);
        if (face.Width <= 0 || face.Height <= 0)
            return;
        PaintFace(canvas, face, corner - Look.SideEdge, paint);
        if (Look.Shine.A > 0)
            PaintShine(canvas, face, paint);
    }

    private static float StripOf(PanelLook look, float height)
    {
        var corner = MathF.Min(look.Corner, height / 2);
        // The strip must also hold the round end of the shine, or stretching would distort it.
        // Corner 20 and ShineWidth 6 without an inset give 27.
        return MathF.Ceiling(MathF.Max(corner, (look.ShineInset ?? corner) + look.ShineWidth)) + 1;
    }

    private void PaintShadow(SKCanvas canvas, SKRect box, float corner, SKPaint paint)
    {
        // The rectangle is a struct passed by value, so the caller's box stays where it is.
        box.Offset(0, Look.ShadowDrop);
        paint.ColorF = Look.Shadow.ToSkia();
        using var blur = Look.ShadowBlur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Look.ShadowBlur / 2.5f) : null;
        paint.MaskFilter = blur;
        Fill(canvas, box, corner, paint);
        // Otherwise the edge and face would be blurred too, by a filter that is disposed on
        // return.
        paint.MaskFilter = null;
    }

    private void PaintFace(SKCanvas canvas, SKRect face, float corner, SKPaint paint)
    {
        paint.ColorF = Look.FaceTop.ToSkia();
        using var gradient = Look.FaceBottom is { } bottom ? Gradient(face, Look.FaceTop, bottom) : null;
        paint.Shader = gradient;
        // The corner is negative if the side edge is wider than the outer radius; the face is then
        // square.
        Fill(canvas, face, Math.Clamp(corner, 0, MathF.Min(face.Width, face.Height) / 2), paint);
        paint.Shader = null;
    }

    private static SKShader Gradient(SKRect face, Color top, Color bottom) =>
        SKShader.CreateLinearGradient(
            new(0, face.Top), new(0, face.Bottom), [top.ToSkia(), bottom.ToSkia()], null, null, SKShaderTileMode.Clamp);

    private void PaintShine(SKCanvas canvas, SKRect face, SKPaint paint)
    {
        var inset = Look.ShineInset ?? MathF.Min(Look.Corner, face.Height / 2);
        // No length is left between the two insets, as with width 40 and inset 20.
        if (Width - 2 * inset <= 0)
            return;
        paint.ColorF = Look.Shine.ToSkia();
        paint.StrokeWidth = Look.ShineWidth;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.IsStroke = true;
        canvas.DrawLine(inset, face.Top + Look.ShineTop, Width - inset, face.Top + Look.ShineTop, paint);
    }

    private void Fill(SKCanvas canvas, SKRect box, float corner, SKPaint paint)
    {
        using var shape = new SKRoundRect();
        var top = Look.Round.HasFlag(Corners.Top) ? new SKPoint(corner, corner) : SKPoint.Empty;
        var bottom = Look.Round.HasFlag(Corners.Bottom) ? new SKPoint(corner, corner) : SKPoint.Empty;
        // Skia expects the radii clockwise from the top left.
        shape.SetRectRadii(box, [top, top, bottom, bottom]);
        canvas.DrawRoundRect(shape, paint);
    }
}
