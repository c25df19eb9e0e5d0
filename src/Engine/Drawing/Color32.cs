/*
 * Stores a colour in four bytes; widening to Color is implicit as each byte survives the round
 * trip, while narrowing is explicit as it clamps and rounds.
 */
namespace Tovlin.Engine.Drawing;

/// <summary>A colour with one byte for each channel.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static implicit operator Color(Color32 color) => Color.FromBytes(color.R, color.G, color.B, color.A);

    public static explicit operator Color32(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    private static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
