using System.Numerics;

namespace Tarnwick.Foundation.Numbers;

public enum ColorChanel
{
    R,
    G,
    B,
    A,
}

/// <summary>A set of colour channels.</summary>
[Flags]
public enum ColorMask
{
    R = 1,
    G = 2,
    B = 4,
    A = 8,
    Color = R | G | B,
    All = Color | A,
}

public static partial class TwMath
{
    public static string ToText(ColorChanel chan) => chan switch
    {
        ColorChanel.R => "Red",
        ColorChanel.G => "Green",
        ColorChanel.B => "Blue",
        ColorChanel.A => "Alpha",
        _ => "Unknown channel",
    };

    public static string ToText(ColorMask mask) => mask switch
    {
        ColorMask.R => "Red",
        ColorMask.G => "Green",
        ColorMask.B => "Blue",
        ColorMask.A => "Alpha",
        ColorMask.Color => "RGB",
        ColorMask.All => "All",
        _ => "Unknown channel",
    };

    public static float GetValueFrom(ColorChanel chan, Color col) => chan switch
    {
        ColorChanel.R => col.R,
        ColorChanel.G => col.G,
        ColorChanel.B => col.B,
        _ => col.A,
    };

    public static void SetValueOn(ColorChanel chan, ref Color col, float value) => col = chan switch
    {
        ColorChanel.R => col with { R = value },
        ColorChanel.G => col with { G = value },
        ColorChanel.B => col with { B = value },
        ColorChanel.A => col with { A = value },
        _ => col,
    };

    /// <summary>Copies the channels in the mask from one colour to the other.</summary>
    public static void SetValuesOn(ColorMask bm, ref Color target, Color source) => SetValuesOn(bm, ref target, source, 1);

    /// <summary>Mixes the source colour into the channels in the mask.</summary>
    public static void SetValuesOn(ColorMask bm, ref Color target, Color source, float alpha)
    {
        var values = target.AsVector;
        var share = ToVector4(bm) * alpha;
        target = Color.FromVector(source.AsVector * share + values * (Vector4.One - share));
    }

    public static void SetValuesOn(ColorMask bm, ref Vector4 target, Color source)
    {
        var color = Color.FromVector(target);
        SetValuesOn(bm, ref color, source);
        target = color.AsVector;
    }

    /// <summary>Returns the channel of a mask with a single colour; alpha for all other masks.</summary>
    public static ColorChanel ToColorChannel(ColorMask bm) => bm switch
    {
        ColorMask.R => ColorChanel.R,
        ColorMask.G => ColorChanel.G,
        ColorMask.B => ColorChanel.B,
        _ => ColorChanel.A,
    };

    /// <summary>Returns 1 for each channel in the mask and 0 for the others.</summary>
    public static Vector4 ToVector4(ColorMask mask) =>
        new(One(mask, ColorMask.R), One(mask, ColorMask.G), One(mask, ColorMask.B), One(mask, ColorMask.A));

    /// <summary>Whether the bit with this number is set.</summary>
    public static bool HasFlag(ColorMask mask, int flag) => flag is >= 0 and < 32 && ((int)mask & 1 << flag) != 0;

    /// <summary>Whether the masks have a channel in common.</summary>
    public static bool HasFlag(ColorMask mask, ColorMask flag) => (mask & flag) != 0;

    private static float One(ColorMask mask, ColorMask flag) => HasFlag(mask, flag) ? 1 : 0;
}
