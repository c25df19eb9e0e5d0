using System.Text.RegularExpressions;

namespace Tovlin.Engine.Views;

/// <summary>
/// Replaces <c>&lt;include view="parts/Name"/&gt;</c> by a shared template. Attributes of the include fill the template's gaps of the same
/// name, like <c>{icon}</c>; all others go to the template's top element. Elements inside the include replace the template's
/// <c>&lt;slot/&gt;</c>; those inside an <c>&lt;into slot="name"&gt;</c> replace the slot of that name.
/// </summary>
internal sealed partial class Includes(TemplateReader files)
{
    private const string Into = "into";

    private readonly Dictionary<string, (TemplateNode Read, TemplateNode Result)> opened = [];

    /// <summary>
    /// Returns a template that isn't included by another one. Attributes with gaps are left out, except for gaps with a default.
    /// </summary>
    public TemplateNode Open(string file)
    {
        var root = files.Read(file);
        if (!opened.TryGetValue(file, out var known) || known.Read != root)
            opened[file] = known = (root, new Filling([], []).Fill(root));
        return known.Result;
    }

    public TemplateNode Expand(TemplateNode include)
    {
        var view = include["view"] ?? throw new TemplateException(include.File, include.Line, "include needs a view: which template?");
        var shared = Read(include, $"views/{view}.xml");
        if (include.Included is { } known && known.Shared == shared)
            return known.Result;

        var given = include.Attributes.Where(a => a.Name != "view").ToDictionary(a => a.Name);
        var filling = new Filling(given, include.Children);
        var filled = filling.Fill(shared);
        if (filling.Left is { } unused)
            throw new TemplateException(include.File, unused.Line,
                $"{view} has no slot{(unused.Element == Into ? $" \"{unused["slot"]}\"" : "")} for elements inside an include");

        var own = given.Values.Where(a => !filling.Used.Contains(a.Name)).ToArray();
        TemplateAttribute[] all = [.. filled.Attributes.Where(a => !own.Any(o => o.Name == a.Name)), .. own];
        var result = new TemplateNode(filled.File, filled.Line, filled.Element, all, filled.Children);
        include.Included = (shared, result);
        return result;
    }

    private TemplateNode Read(TemplateNode include, string file)
    {
        return files.Knows(file) || files.Has(file)
            ? files.Read(file)
            : throw new TemplateException(include.File, include.Line, $"there is no template {file}");
    }

    private sealed partial class Filling(Dictionary<string, TemplateAttribute> given, TemplateNode[] inside)
    {
        private readonly List<TemplateNode> unusedElements = [.. inside];

        public HashSet<string> Used { get; } = [];

        /// <summary>An element inside the include for which the template has no slot.</summary>
        public TemplateNode? Left => unusedElements.FirstOrDefault();

        public TemplateNode Fill(TemplateNode node)
        {
            var attributes = new List<TemplateAttribute>();
            foreach (var attribute in node.Attributes)
            {
                if (FillGaps(attribute.Value) is { } value)
                    attributes.Add(attribute with { Value = value });
            }

            return new(node.File, node.Line, node.Element, [.. attributes], [.. node.Children.SelectMany(FillChild)]);
        }

        [GeneratedRegex(@"\{([a-z][a-z0-9-]*)(?:\|([^}]*))?\}")]
        private static partial Regex Gap();

        /// <summary>Fills a child. A slot keeps its own content if the include has none for it.</summary>
        private TemplateNode[] FillChild(TemplateNode child)
        {
            if (child.Element != "slot")
                return [Fill(child)];
            TemplateNode[] own = [.. inside.Where(node => IsFor(node, child["name"]))];
            unusedElements.RemoveAll(own.Contains);
            return own.Length > 0
                ? [.. own.SelectMany(node => node.Element == Into ? node.Children : [node])]
                : [.. child.Children.Select(Fill)];
        }

        private static bool IsFor(TemplateNode node, string? slot) =>
            slot is null ? node.Element != Into : node.Element == Into && node["slot"] == slot;

        /// <summary>
        /// Fills the gaps in an attribute. Returns null if one has neither a value nor a default; the attribute is then left out.
        /// </summary>
        private string? FillGaps(string text)
        {
            var hasEmptyGap = false;
            var filled = Gap().Replace(text, gap =>
            {
                var name = gap.Groups[1].Value;
                if (given.TryGetValue(name, out var attribute))
                {
                    Used.Add(name);
                    return attribute.Value;
                }

                hasEmptyGap |= !gap.Groups[2].Success;
                return gap.Groups[2].Value;
            });
            return hasEmptyGap ? null : filled;
        }
    }
}
