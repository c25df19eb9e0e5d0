/*
 * Gives tweens one form, a Vector4, for values as different as a position, a colour or a volume,
 * with a pair of delegates to read and write it. PropertyTween reads a starting value here and
 * then calls WriteParts with a mask of the parts it may change. It compares families to find rival
 * tweens on one target. Targets come untyped and are cast, so each must have the type its property
 * expects.
 */
using System.Numerics;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Motion;

/// <summary>
/// A value of up to four parts that tweens can change. Properties of one family are different views of the same value, such as the position
/// in the parent and the position on the screen.
/// </summary>
internal sealed record Property(string Family, Func<object, Vector4> Read, Action<object, Vector4> Write)
{
    /// <summary>
    /// PropertyTween.IsMove tests for this family, so the three position properties must share it.
    /// </summary>
    public const string Position = "position";

    /// <summary>
    /// The parts are single bits, so that masks can be joined and parts removed: X | Y is 3, and 3
    /// &amp; ~X leaves Y.
    /// </summary>
    public const int X = 1;
    public const int Y = 2;
    public const int Z = 4;
    public const int W = 8;
    public const int All = X | Y | Z | W;

    public static readonly Property Anchored = Of(Position, p => p.AnchoredPosition, (p, v) => p.AnchoredPosition = v);
    public static readonly Property Local = Of(Position, p => p.LocalPosition, (p, v) => p.LocalPosition = v);
    public static readonly Property World = Of(Position, p => p.Position, (p, v) => p.Position = v);
    public static readonly Property Scale = Of("scale", p => p.LocalScale, (p, v) => p.LocalScale = v);
    public static readonly Property Turn = Of("turn", p => p.LocalRotation, (p, v) => p.LocalRotation = v);
    public static readonly Property Size = Of("size", p => p.SizeDelta, (p, v) => p.SizeDelta = v);

    public static readonly Property Color =
        new("color", g => ((Graphic)g).Color.AsVector, (g, v) => ((Graphic)g).Color = Drawing.Color.FromVector(v));

    /// <summary>
    /// The single number fills all four parts on reading, but only X is written back.
    /// </summary>
    public static readonly Property GroupAlpha =
        new("alpha", g => new(((Group)g).Alpha), (g, v) => ((Group)g).Alpha = v.X);

    public static readonly Property Fill =
        new("fill", i => new(((Image)i).FillAmount), (i, v) => ((Image)i).FillAmount = v.X);

    public static readonly Property SliderValue =
        new("value", s => new(((Slider)s).Value), (s, v) => ((Slider)s).Value = v.X);

    public static readonly Property Volume =
        new("volume", a => new(((AudioSource)a).Volume), (a, v) => ((AudioSource)a).Volume = v.X);

    public static readonly Property Pitch =
        new("pitch", a => new(((AudioSource)a).Pitch), (a, v) => ((AudioSource)a).Pitch = v.X);

    /// <summary>Writes only the given parts of the value and leaves the others as they are.</summary>
    public void WriteParts(object target, Vector4 value, int parts)
    {
        if (parts != All)
        {
            // Reads afresh at each write, so that changes others made to the remaining parts
            // survive. For MoveY, (0, 50, 0, 0) with mask Y becomes (now.X, 50, now.Z, now.W).
            var now = Read(target);
            value = new(
                (parts & X) != 0 ? value.X : now.X,
                (parts & Y) != 0 ? value.Y : now.Y,
                (parts & Z) != 0 ? value.Z : now.Z,
                (parts & W) != 0 ? value.W : now.W);
        }

        Write(target, value);
    }

    /// <summary>
    /// Pads Z and W with 0 on reading and drops them on writing.
    /// </summary>
    private static Property Of(string family, Func<Placement, Vector2> read, Action<Placement, Vector2> write) =>
        new(family, p => new(read((Placement)p), 0, 0), (p, v) => write((Placement)p, new(v.X, v.Y)));

    private static Property Of(string family, Func<Placement, Vector3> read, Action<Placement, Vector3> write) =>
        new(family, p => new(read((Placement)p), 0), (p, v) => write((Placement)p, new(v.X, v.Y, v.Z)));
}
