namespace Tovlin.Core.Utils;

public static class MathExtensions
{
    /// <summary>The nearest whole number; a half goes to the even one.</summary>
    public static int RoundToInt(this float value) => RoundToInt((double)value);

    public static int RoundToInt(this double value) => (int)Math.Round(value);

    public static int Floor(this float value) => (int)MathF.Floor(value);

    public static int Floor(this double value) => (int)Math.Floor(value);

    public static int Ceil(this float value) => (int)MathF.Ceiling(value);

    public static int Ceil(this double value) => (int)Math.Ceiling(value);

    public static float Clamp(this float f, float a, float b) => Math.Clamp(f, a, b);

    public static int Clamp0(this int value) => Math.Max(value, 0);

    public static float Clamp0(this float value) => value < 0 ? 0 : value;

    public static double Clamp0(this double value) => value < 0 ? 0 : value;

    /// <summary>Whole milliseconds.</summary>
    public static int ToMs(this float seconds) => (int)(seconds * 1000);

    /// <summary>
    /// Converts x from the range a to b into the range c to d. A value outside of the first range ends outside of the second.
    /// </summary>
    public static float Remap(this float x, float a, float b, float c, float d) => (x - a) / (b - a) * (d - c) + c;

    public static double Remap(this double x, double a, double b, double c, double d) => (x - a) / (b - a) * (d - c) + c;
}
