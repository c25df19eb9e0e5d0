namespace Tovlin.Engine.Views;

/// <summary>An attribute of an element, as written in the file.</summary>
internal readonly record struct TemplateAttribute(string Name, string Value, int Line);

/// <summary>An element of a template with its place in the file. Objects keep a reference to theirs, so that copies can be built.</summary>
internal sealed class TemplateNode(string file, int line, string element, TemplateAttribute[] attributes, TemplateNode[] children)
{
    public string File { get; } = file;

    public int Line { get; } = line;

    /// <summary>The name of the element, such as "column" or "label".</summary>
    public string Element { get; } = element;

    public TemplateAttribute[] Attributes { get; } = attributes;

    public TemplateNode[] Children { get; } = children;

    /// <summary>
    /// The result of an include element, kept after its first use: the shared template with this element's attributes filled in.
    /// </summary>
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
