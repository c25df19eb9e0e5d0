using System.Globalization;

namespace Tarnwick.Foundation.General;

/// <summary>
/// Small general functions. They are called with the class name, because the game's core folder has extension methods of the same names
/// that behave differently.
/// </summary>
public static partial class TwGeneral
{
    /// <summary>The beginning of the text that is returned if a format can't be filled.</summary>
    public const string BadFormat = "!Bad format: ";

    /// <summary>
    /// Fills {0}, {1} and so on in a format. It never throws: a faulty format gives a readable text instead. Arguments are inserted as
    /// text, so number formats such as {0:00} have no effect, and objects appear with their names for developers.
    /// </summary>
    public static string F(string? format, string? obj) => Fill(format, obj) ?? $"{BadFormat}{format} {obj}";

    public static string F(string? format, string? obj1, string? obj2) => Fill(format, obj1, obj2) ?? $"{BadFormat}{format} {obj1} {obj2}";

    public static string F(string? format, string? obj1, string? obj2, string? obj3) =>
        Fill(format, obj1, obj2, obj3) ?? BadFormat + format;

    public static string F(string? format, params string?[] objs) => Fill(format, objs) ?? BadFormat + format;

    public static string F(string? format, object? obj1) =>
        FillNames(format, obj1) ?? $"{BadFormat}{format} {OrErr(() => tavi.GetNameForInspector(obj1))}";

    public static string F(string? format, object? obj1, object? obj2) => FillNames(format, obj1, obj2) ?? BadFormat + format;

    public static string F(string? format, object? obj1, object? obj2, object? obj3) =>
        FillNames(format, obj1, obj2, obj3) ?? BadFormat + format;

    public static string F(string? format, params object?[] objs) =>
        F(format, Array.ConvertAll(objs, obj => OrErr(() => tavi.GetNameForInspector(obj))));

    public static string F(string? format, Type? type) =>
        Fill(format, ToTaviStringType(type)) ?? $"{BadFormat}{format} {(type is null ? "null type" : type.FullName)}";

    public static string F(string? format, Func<string?> func) => F(format, OrErr(func));

    private static string? Fill(string? format, params string?[] texts)
    {
        try
        {
            return string.Format(CultureInfo.CurrentCulture, format!, texts);
        }
        catch (Exception e) when (e is FormatException or ArgumentNullException)
        {
            return null;
        }
    }

    private static string? FillNames(string? format, params object?[] objs)
    {
        try
        {
            return Fill(format, Array.ConvertAll(objs, tavi.GetNameForInspector));
        }
        catch (Exception)
        {
            // If a name can't be read, the caller returns a text that says so.
            return null;
        }
    }

    private static string? OrErr(Func<string?> text)
    {
        try
        {
            return text();
        }
        catch (Exception e)
        {
            Log.Exception(e, "making a text");
            return "ERR";
        }
    }
}
