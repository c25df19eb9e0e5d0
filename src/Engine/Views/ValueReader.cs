/*
 * Converts text to a boxed value, with the target type choosing the conversion. ThemeReader calls
 * it while the theme is still being filled, so names then reach only the entries added so far;
 * ViewBuilder calls it with the library's theme for the attributes of templates. Text that can't
 * be read raises an exception whose message names no file or line, since the callers add the
 * place.
 */
using System.Globalization;
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>Converts the text of an attribute to the type of a field. Colours and sizes may be names from the theme.</summary>
internal sealed class ValueReader(World world, Theme theme)
{
    /// <summary>Whether colours may be written as #RRGGBB. Only the theme may do this; templates use colour names.</summary>
    public bool TakesColorCodes { get; init; }

    /// <summary>Returns the value, or throws with a message that says what was expected.</summary>
    public object Read(string text, Type type)
    {
        // A nullable type is read as the type inside it, since a boxed float also fits a float?
        // property.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        // This has to come before the test for primitive types, because bool is one and "true"
        // would be looked up as a size.
        if (type == typeof(bool))
            return bool.TryParse(text, out var yes) ? yes : throw Unreadable(text, "true or false");
        if (type.IsEnum)
            return Enumeration(text, type);
        if (type == typeof(Color))
            return ReadColor(text);
        if (type == typeof(Sprite))
            return world.Sprites.Find(text) ?? throw new FormatException($"there is no picture \"{text}\" in sprites");
        if (type == typeof(Material))
            return new Material(text);
        if (type == typeof(Effect))
            return world.Materials.FindEffect(text) ?? throw new FormatException($"no effect is named \"{text}\"");
        if (type == typeof(PanelLook))
            return theme.Panels.Find(text);
        if (type == typeof(TextStyle))
            return theme.Texts.Find(text);
        if (type == typeof(Insets))
            return ReadInsets(text);
        if (type == typeof(Vector2))
            return Pair(text);
        // The third value is 0 even if one number is given: "2" becomes (2, 2, 0).
        if (type == typeof(Vector3))
            return new Vector3(Pair(text), 0);
        if (type == typeof(Curve))
            return Curve.Parse(text);
        if (type.IsArray)
            return List(text, type.GetElementType()!);
        // Whole-number types take the nearest value, and halves go to the even one: "2.5" gives 2
        // and "3.5" gives 4. A number outside the type's range raises an OverflowException, which
        // ViewBuilder reports like a FormatException.
        if (type.IsPrimitive || type == typeof(decimal))
            return Convert.ChangeType(Number(text), type, CultureInfo.InvariantCulture);
        throw new FormatException($"a template can't hold a {type.Name}");
    }

    /// <summary>
    /// The text is tried as a number first, so a size whose name reads as a number can't be
    /// reached. Anything else must be a size in the theme, or Find throws, unless the theme is the
    /// plain one.
    /// </summary>
    public float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : theme.Sizes.Find(text);

    /// <summary>Reads "all", "horizontal vertical" or "left top right bottom".</summary>
    public Insets ReadInsets(string text)
    {
        // Each word may be a number or a size name, also mixed. An empty text has no words and
        // ends in the error below.
        var sides = Words(text).Select(Number).ToArray();
        return sides.Length switch
        {
            1 => new(sides[0]),
            2 => new(sides[0], sides[1]),
            4 => new(sides[0], sides[1], sides[2], sides[3]),
            _ => throw Unreadable(text, "one, two (sideways, up and down) or four numbers (left, top, right, bottom)"),
        };
    }

    /// <summary>Reads one number for both values, or two numbers.</summary>
    public Vector2 Pair(string text)
    {
        var numbers = Words(text).Select(Number).ToArray();
        return numbers.Length switch
        {
            1 => new(numbers[0]),
            2 => new(numbers[0], numbers[1]),
            _ => throw Unreadable(text, "one or two numbers"),
        };
    }

    private Color ReadColor(string text)
    {
        // Without a leading # the text is a name, in the theme file too, so a colour there can
        // repeat an earlier one.
        if (!text.StartsWith('#'))
            return theme.Colors.Find(text);
        if (!TakesColorCodes)
            throw new FormatException($"\"{text}\": colours have names here; give this one a name in theme.json");
        return Color.TryParse(text, out var color) ? color : throw Unreadable(text, "#RRGGBB or #RRGGBBAA");
    }

    /// <summary>
    /// Spaces and commas both separate, so "12, 8" and "12 8" are the same two words, and "1,5" is
    /// 1 and 5 rather than one and a half.
    /// </summary>
    private static string[] Words(string text) => text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);

    private static object Enumeration(string text, Type type)
    {
        // Both sides are compared in the form that Names.Plain gives, and the parser then gets the
        // declared name. Only a single name can match, not a combination of several.
        var plain = Names.Plain(text);
        foreach (var name in Enum.GetNames(type))
        {
            if (Names.Plain(name) == plain)
                return Enum.Parse(type, name);
        }

        throw new FormatException($"\"{text}\" is no {type.Name}{Names.Suggest(text, Enum.GetNames(type))}");
    }

    private static FormatException Unreadable(string text, string expected) => new($"\"{text}\" should be {expected}");

    private Array List(string text, Type itemType)
    {
        // Only commas separate items, so an item may contain spaces: "1 2, 3 4" gives two Vector2
        // values. An empty text gives an empty array, and one unreadable item fails the whole
        // list.
        var items = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var list = Array.CreateInstance(itemType, items.Length);
        for (var i = 0; i < items.Length; i++)
            list.SetValue(Read(items[i], itemType), i);
        return list;
    }
}
