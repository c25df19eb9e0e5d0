using System.Xml;
using System.Xml.Linq;

namespace Tovlin.Engine.Views;

/// <summary>Thrown inside the view library when an element can't be built; its message says so in plain words.</summary>
internal sealed class TemplateException(string file, int line, string text) : Exception(text)
{
    public ViewProblem Problem { get; } = new(file, line, text);
}

/// <summary>Reads template files and keeps them until they change.</summary>
internal sealed class TemplateReader(string assetsFolder)
{
    private readonly Dictionary<string, (DateTime Written, TemplateNode Root)> known = [];

    /// <param name="file">A path below the assets folder: <c>views/BankScreenView.xml</c>.</param>
    public bool Has(string file) => File.Exists(Path.Combine(assetsFolder, file));

    public IEnumerable<string> FilesIn(string folder)
    {
        var path = Path.Combine(assetsFolder, folder);
        return Directory.Exists(path) ? Directory.GetFiles(path, "*.xml").Select(f => $"{folder}/{Path.GetFileName(f)}").Order() : [];
    }

    public TemplateNode Read(string file)
    {
        var path = Path.Combine(assetsFolder, file);
        if (!File.Exists(path))
            throw new TemplateException(file, 0, "there is no such file");
        var written = File.GetLastWriteTimeUtc(path);
        if (known.TryGetValue(file, out var old) && old.Written == written)
            return old.Root;
        var root = Parse(file, File.ReadAllText(path));
        known[file] = (written, root);
        return root;
    }

    public static TemplateNode Parse(string file, string text)
    {
        try
        {
            return Convert(file, XDocument.Parse(text, LoadOptions.SetLineInfo).Root!);
        }
        catch (XmlException e)
        {
            throw new TemplateException(file, e.LineNumber, "this is not well-formed XML: " + e.Message);
        }
    }

    private static TemplateNode Convert(string file, XElement element)
    {
        foreach (var text in element.Nodes().OfType<XText>())
        {
            if (!string.IsNullOrWhiteSpace(text.Value))
                throw new TemplateException(file, LineOf(text), $"\"{text.Value.Trim()}\" stands alone; texts belong into an attribute: text=\"...\"");
        }

        return new(
            file,
            LineOf(element),
            element.Name.LocalName,
            [.. element.Attributes().Select(a => new TemplateAttribute(a.Name.LocalName, a.Value, LineOf(a)))],
            [.. element.Elements().Select(e => Convert(file, e))]);
    }

    private static int LineOf(IXmlLineInfo place) => place.LineNumber;
}
