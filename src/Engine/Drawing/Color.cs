/*
 * Holds a colour as four floats and converts it to and from vectors, bytes and hex text. Parsed
 * text passes through FromBytes, which maps 0 to 255 onto 0 to 1. Arithmetic doesn't clamp, so
 * channels can leave that range until ToHex limits them.
 */
using System.Globalization;
using System.Numerics;

namespace Tovlin.Engine.Drawing;

/// <summary>A colour with opacity, each channel from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Vector4 AsVector => new(R, G, B, A);

    public static Color FromVector(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads "#RRGGBB" and "#RRGGBBAA".</summary>
    public static bool TryParse(string? text, out Color color)
    {
        // Null or malformed text leaves the result white, with false returned.
        color = White;
        if (text is not { Length: 7 or 9 } || text[0] != '#'
            || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Six digits move up one byte to make room for full opacity: 0x102030 becomes 0x102030FF.
        if (text.Length == 7)
            bits = bits << 8 | 0xFF;
        color = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour like #RRGGBB or #RRGGBBAA");

    /// <summary>
    /// The share isn't clamped: 0 gives a, 1 gives b, and 2 goes beyond b.
    /// </summary>
    public static Color Lerp(Color a, Color b, float t) => FromVector(Vector4.Lerp(a.AsVector, b.AsVector, t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>"#RRGGBBAA" in capitals.</summary>
    public string ToHex()
    {
        return $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

        // Clamping keeps each channel at two digits; 0.5 becomes 127.5, rounds to 128 and prints
        // as 80.
        static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
    }
}
