using System.Xml;
using System.Xml.Linq;

namespace Tovlin.Engine.Views;

/// <summary>Thrown in the view library if an element can't be built. The message explains the reason to the template's author.</summary>
internal sealed class TemplateException(string file, int line, string text) : Exception(text)
{
    public ViewProblem Problem { get; } = new(file, line, text);
}

/// <summary>
/// Reads template files and keeps them until they change. <c>&lt;sample&gt;</c> elements and attributes like <c>sample-text</c> are read
/// only for preview pictures; the game ignores them.
/// </summary>
internal sealed class TemplateReader(string assetsFolder, bool showsSamples)
{
    private const string Sample = "sample";

    private readonly Dictionary<string, (DateTime Written, TemplateNode Root)> templates = [];

    /// <summary>The files that were checked for changes since the last view was opened. Each is checked only once for a view.</summary>
    private readonly HashSet<string> checkedFiles = [];

    public void BeginOpening() => checkedFiles.Clear();

    /// <param name="file">A path below the assets folder, such as <c>views/BankScreenView.xml</c>.</param>
    public bool Has(string file) => File.Exists(Path.Combine(assetsFolder, file));

    /// <summary>Whether the file was already read for the view that is being opened.</summary>
    public bool Knows(string file) => checkedFiles.Contains(file);

    /// <summary>Returns all templates in a folder and its subfolders. Those in the folder itself come first.</summary>
    public IEnumerable<string> FilesIn(string folder)
    {
        var path = Path.Combine(assetsFolder, folder);
        if (!Directory.Exists(path))
            return [];
        return Directory.GetFiles(path, "*.xml", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(assetsFolder, f).Replace('\\', '/'))
            .OrderBy(f => f.Count(c => c == '/'))
            .ThenBy(f => f, StringComparer.Ordinal);
    }

    public TemplateNode Read(string file)
    {
        if (!checkedFiles.Add(file) && templates.TryGetValue(file, out var current))
            return current.Root;
        var path = Path.Combine(assetsFolder, file);
        if (!File.Exists(path))
            throw new TemplateException(file, 0, "there is no such file");
        var written = FileDate.Of(path);
        if (templates.TryGetValue(file, out var old) && old.Written == written)
            return old.Root;
        var root = Parse(file, File.ReadAllText(path));
        templates[file] = (written, root);
        return root;
    }

    private TemplateNode Parse(string file, string text)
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

    private TemplateNode Convert(string file, XElement element)
    {
        foreach (var text in element.Nodes().OfType<XText>())
        {
            if (!string.IsNullOrWhiteSpace(text.Value))
                throw new TemplateException(
                    file, LineOf(text), $"\"{text.Value.Trim()}\" stands alone; texts belong into an attribute: text=\"...\"");
        }

        return new(
            file,
            LineOf(element),
            element.Name.LocalName,
            AttributesOf(element),
            [.. ChildrenOf(element).Select(e => Convert(file, e))]);
    }

    private TemplateAttribute[] AttributesOf(XElement element)
    {
        var attributes = new Dictionary<string, TemplateAttribute>();
        foreach (var attribute in element.Attributes().Where(a => !IsSample(a)))
            attributes[attribute.Name.LocalName] = new(attribute.Name.LocalName, attribute.Value, LineOf(attribute));
        foreach (var attribute in element.Attributes().Where(a => showsSamples && IsSample(a)))
        {
            var name = attribute.Name.LocalName[(Sample.Length + 1)..];
            attributes[name] = new(name, SampleFor(attributes.GetValueOrDefault(name).Value, attribute.Value), LineOf(attribute));
        }

        // A sample text means that the game will set a text, so a button needs a label for it.
        if (!showsSamples && element.Attribute(Sample + "-text") is { } written)
            attributes.TryAdd("text", new("text", "", LineOf(written)));
        return [.. attributes.Values];
    }

    private static bool IsSample(XAttribute attribute) => attribute.Name.LocalName.StartsWith(Sample + "-", StringComparison.Ordinal);

    /// <summary>Adds the sample to the original value: if that is a gap that an include may fill, the sample becomes its default.</summary>
    private static string SampleFor(string? usual, string sample) =>
        usual is ['{', .., '}'] && !usual.Contains('|') ? $"{usual[..^1]}|{sample}}}" : sample;

    private IEnumerable<XElement> ChildrenOf(XElement element) => element.Elements().SelectMany(child =>
        child.Name.LocalName != Sample ? [child] : showsSamples ? child.Elements() : []);

    private static int LineOf(IXmlLineInfo place) => place.LineNumber;
}
