using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Tovlin.Core.Utils;

/// <summary>Short methods for common work with texts and numbers.</summary>
public static partial class Extensions
{
    public static bool IsValid([NotNullWhen(true)] this string? text) => !string.IsNullOrEmpty(text);

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    public static string NonEmpty(this string? text) => text ?? "";

    /// <param name="text">What to show.</param>
    /// <param name="color">A name, or "#RRGGBB".</param>
    public static string ColoredTag(this string? text, string color) => $"<color={color}>{text}</color>";

    public static string SizeTag(this string? text, int size) => $"<size={size}>{text}</size>";

    /// <summary>The tag that shows a picture inside a text.</summary>
    public static string SpriteTag(this string spriteName) => $"<sprite name={spriteName}>";

    /// <summary>Returns the tag alone, without the text.</summary>
    public static string SpriteTag(this string? text, string spriteName) => spriteName.SpriteTag();

    public static string BoldTag(this string? text) => $"<b>{text}</b>";

    public static string ItalicTag(this string? text) => $"<i>{text}</i>";

    public static string BoldItalicTag(this string? text) => text.BoldTag().ItalicTag();

    // Numbers are read in the same way in every culture. In decimals a comma only groups digits: "1,5" is 15.
    public static int AsInt(this string? text, int defaultValue) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static float AsFloat(this string? text, float defaultValue) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static double AsDouble(this string? text, double defaultValue) =>
        double.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>Reads "true", "false" and whole numbers, of which only 0 is false.</summary>
    public static bool AsBool(this string? text, bool defaultValue) =>
        bool.TryParse(text, out var value) ? value : text.AsInt(defaultValue ? 1 : 0) != 0;

    public static int ToInt(this string? text) => text.AsInt(0);

    public static float ToFloat(this string? text) => text.AsFloat(0);

    public static double ToDouble(this string? text) => text.AsDouble(0);

    /// <summary>The member with this name, or the one with the number 0.</summary>
    public static T ToEnum<T>(this string? value, bool ignoreCase = true)
        where T : struct, Enum => Enum.TryParse<T>(value, ignoreCase, out var found) ? found : default;

    /// <summary>The hash under which the text table finds a key; 0 for no text.</summary>
    public static uint ToJenkins(this string? text) => JenkinsOneAtATimeHash(text);

    public static uint JenkinsOneAtATimeHash(string? text)
    {
        var hash = 0u;
        foreach (var unit in text ?? "")
        {
            hash += unit;
            hash += hash << 10;
            hash ^= hash >> 6;
        }

        hash += hash << 3;
        hash ^= hash >> 11;
        return hash + (hash << 15);
    }
}
