/*
 * Turns the JSON text of the theme into a Theme. The static Read parses the text and hands its
 * root to an instance, which fills one theme section by section. The ValueReader holds that same
 * theme, so a value can name an entry that has already been added. ReadSection confines a mistake
 * to its entry: a FormatException from below becomes a ViewProblem with the entry's line, and the
 * entry is left out.
 */
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Engine.Views;

/// <summary>
/// Reads the theme. The sections are read in an order in which later ones can use earlier ones. An entry may copy a previous entry of its
/// section with <c>"like": "name"</c>.
/// </summary>
internal sealed class ThemeReader
{
    public const string File = "theme.json";

    private readonly Theme theme = new();
    private readonly List<ViewProblem> problems;
    private readonly ValueReader values;

    private ThemeReader(World world, List<ViewProblem> problems)
    {
        this.problems = problems;
        values = new(world, theme) { TakesColorCodes = true };
    }

    /// <summary>Reads the theme without its faulty entries. Returns the plain theme if the file as a whole can't be read.</summary>
    public static Theme Read(World world, string json, List<ViewProblem> problems)
    {
        JObject root;
        try
        {
            root = JObject.Parse(json, new() { LineInfoHandling = LineInfoHandling.Load, CommentHandling = CommentHandling.Ignore });
        }
        catch (JsonReaderException e)
        {
            problems.Add(new(File, e.LineNumber, "this is not well-formed JSON, so everything looks plain: " + e.Message));
            return new(isPlain: true);
        }

        return new ThemeReader(world, problems).Read(root);
    }

    private Theme Read(JObject root)
    {
        // Texts and panels use colours and sizes by name, buttons use panels and texts, and bars
        // use panels. If a section is moved above one that it uses, those names are reported as
        // missing.
        ReadSection(root, "colors", theme.Colors, value => (Drawing.Color)values.Read(TextOf(value), typeof(Drawing.Color)));
        ReadSection(root, "sizes", theme.Sizes, value => (float)values.Read(TextOf(value), typeof(float)));
        ReadSection(root, "texts", theme.Texts, value => ReadRecord(value, theme.Texts));
        ReadSection(root, "panels", theme.Panels, value => ReadRecord(value, theme.Panels));
        ReadSection(root, "buttons", theme.Buttons, value => ReadRecord(value, theme.Buttons));
        ReadSection(root, "bars", theme.Bars, value => ReadRecord(value, theme.Bars));
        // This list must match the calls above: a section missing here would be read and still be
        // reported as unknown.
        string[] sections = ["colors", "sizes", "texts", "panels", "buttons", "bars"];
        foreach (var unknown in root.Properties().Where(p => !sections.Contains(p.Name)))
            problems.Add(new(File, LineOf(unknown), $"there is no section \"{unknown.Name}\"{Names.Suggest(unknown.Name, sections)}"));
        return theme;
    }

    private void ReadSection<T>(JObject root, string name, ThemeSection<T> section, Func<JToken, T> read)
    {
        foreach (var entry in (root[name] as JObject)?.Properties() ?? [])
        {
            try
            {
                // The value is read in full before it is added, so an entry that fails leaves
                // nothing behind, and an entry can't refer to itself.
                section.Add(entry.Name, read(entry.Value));
            }
            catch (FormatException e)
            {
                problems.Add(new(File, LineOf(entry), $"{name}, {entry.Name}: {e.Message}"));
            }
        }
    }

    private T ReadRecord<T>(JToken token, ThemeSection<T> section)
        where T : class, new()
    {
        if (token is not JObject entry)
            throw new FormatException("this should be an object in braces");
        var record = new T();
        // Init-only properties count as writable, and reflection can set them after construction.
        var known = typeof(T).GetProperties().Where(p => p.CanWrite).ToDictionary(p => Names.Plain(p.Name));
        // The copy is made first, wherever "like" stands in the entry, so that the entry's own
        // values replace the copied ones.
        if (entry["like"] is { } like)
            CopyInto(record, section.Find(TextOf(like)), known.Values);
        foreach (var property in entry.Properties().Where(p => p.Name != "like"))
        {
            if (!known.TryGetValue(Names.Plain(property.Name), out var target))
                throw new FormatException(
                    $"there is no \"{property.Name}\" here{Names.Suggest(property.Name, known.Values.Select(p => p.Name))}");
            // A null skips the conversion and sets the type's default. A bar that copies another
            // one can thus drop its handle with "Handle": null.
            var value = property.Value.Type == JTokenType.Null ? null : values.Read(TextOf(property.Value), target.PropertyType);
            target.SetValue(record, value);
        }

        return record;
    }

    private static void CopyInto(object record, object original, IEnumerable<PropertyInfo> properties)
    {
        foreach (var property in properties)
            property.SetValue(record, property.GetValue(original));
    }

    /// <summary>
    /// Numbers go back to text in the invariant culture because ValueReader parses them that way:
    /// 0.5 stays "0.5" on any system. A null, an object or an array is refused.
    /// </summary>
    private static string TextOf(JToken value) => value is JValue { Value: { } plain }
        ? Convert.ToString(plain, CultureInfo.InvariantCulture)!
        : throw new FormatException("this should be a number or a text");

    private static int LineOf(IJsonLineInfo token) => token.LineNumber;
}
