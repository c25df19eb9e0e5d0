namespace Tovlin.Engine.Views;

/// <summary>One attribute of an element, as written.</summary>
internal readonly record struct TemplateAttribute(string Name, string Value, int Line);

/// <summary>One element of a template with its place in the file. Objects keep theirs, so that they can be built again.</summary>
internal sealed class TemplateNode(string file, int line, string element, TemplateAttribute[] attributes, TemplateNode[] children)
{
    public string File { get; } = file;

    public int Line { get; } = line;

    /// <summary>"column", "label" and so on.</summary>
    public string Element { get; } = element;

    public TemplateAttribute[] Attributes { get; } = attributes;

    public TemplateNode[] Children { get; } = children;

    /// <summary>An include after its first use: the shared template with this element's attributes filled in.</summary>
    public (TemplateNode Shared, TemplateNode Result)? Included { get; set; }

    public string? this[string name]
    {
        get
        {
            foreach (var attribute in Attributes)
            {
                if (attribute.Name == name)
                    return attribute.Value;
            }

            return null;
        }
    }
}
