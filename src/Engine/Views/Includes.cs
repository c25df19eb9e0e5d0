using System.Text.RegularExpressions;

namespace Tovlin.Engine.Views;

/// <summary>
/// Puts shared templates in the place of <c>&lt;include view="Name"/&gt;</c>. Attributes of the include that the template has
/// a gap for, like <c>{icon}</c>, fill it; all others go to the top element of the template.
/// </summary>
internal sealed partial class Includes(TemplateReader files)
{
    private readonly Dictionary<string, (TemplateNode Read, TemplateNode Result)> opened = [];

    /// <summary>A template that is shown by itself: its gaps stay open.</summary>
    public TemplateNode Open(string file)
    {
        var root = files.Read(file);
        if (!opened.TryGetValue(file, out var known) || known.Read != root)
            opened[file] = known = (root, Fill(root, [], []));
        return known.Result;
    }

    [GeneratedRegex(@"\{([a-z][a-z0-9-]*)(?:\|([^}]*))?\}")]
    private static partial Regex Gap();

    public TemplateNode Expand(TemplateNode include)
    {
        var view = include["view"] ?? throw new TemplateException(include.File, include.Line, "include needs a view: which template?");
        var shared = Read(include, $"views/{view}.xml");
        if (include.Included is { } known && known.Shared == shared)
            return known.Result;
        if (include.Children.Length > 0)
            throw new TemplateException(include.File, include.Children[0].Line, "an include has no elements of its own inside");

        var given = include.Attributes.Where(a => a.Name != "view").ToDictionary(a => a.Name);
        var used = new HashSet<string>();
        var filled = Fill(shared, given, used);
        var own = given.Values.Where(a => !used.Contains(a.Name)).ToArray();
        TemplateAttribute[] all = [.. filled.Attributes.Where(a => !own.Any(o => o.Name == a.Name)), .. own];
        var result = new TemplateNode(filled.File, filled.Line, filled.Element, all, filled.Children);
        include.Included = (shared, result);
        return result;
    }

    private TemplateNode Read(TemplateNode include, string file)
    {
        if (!files.Has(file))
            throw new TemplateException(include.File, include.Line, $"there is no template {file}");
        return files.Read(file);
    }

    private static TemplateNode Fill(TemplateNode node, Dictionary<string, TemplateAttribute> given, HashSet<string> used)
    {
        var attributes = new List<TemplateAttribute>();
        foreach (var attribute in node.Attributes)
        {
            if (FillGaps(attribute.Value, given, used) is { } value)
                attributes.Add(attribute with { Value = value });
        }

        return new(node.File, node.Line, node.Element, [.. attributes], [.. node.Children.Select(c => Fill(c, given, used))]);
    }

    /// <summary>Null when a gap stays open: the attribute is then left out.</summary>
    private static string? FillGaps(string text, Dictionary<string, TemplateAttribute> given, HashSet<string> used)
    {
        var isOpen = false;
        var filled = Gap().Replace(text, gap =>
        {
            var name = gap.Groups[1].Value;
            if (given.TryGetValue(name, out var attribute))
            {
                used.Add(name);
                return attribute.Value;
            }

            isOpen |= !gap.Groups[2].Success;
            return gap.Groups[2].Value;
        });
        return isOpen ? null : filled;
    }
}
