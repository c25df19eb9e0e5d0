using System.Reflection;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>
/// Builds the objects of a template. A wrong value is reported and skipped. If an element can't be built, this is reported, and a
/// <see cref="BrokenView"/> takes its place.
/// </summary>
internal sealed class ViewBuilder(ViewLibrary library, Includes includes, ComponentNames components, List<ViewProblem> problems)
{
    private static readonly string[] OwnAttributes = ["name", "tag", "active", "component", "wire", "style", "opacity"];

    private const int MaxIncludeDepth = 12;

    private readonly ValueReader values = new(library.World, library.Theme);
    private int includeDepth;

    /// <param name="node">The element to build.</param>
    /// <param name="holder">The object below which it is built.</param>
    /// <param name="parent">The object's final parent, which decides how it is placed.</param>
    /// <param name="isAsleep">Whether the object is only an original for copies, and is never shown itself.</param>
    public SceneObject Build(TemplateNode node, SceneObject holder, SceneObject? parent, bool isAsleep = false)
    {
        if (node.Element == "include")
            return BuildIncluded(node, holder, parent, isAsleep);
        var o = new SceneObject(library.World, node["name"] ?? $"({node.Element})", holder, !isAsleep) { MadeFrom = node };
        try
        {
            AddParts(o, node);
        }
        catch
        {
            o.Destroy();
            throw;
        }

        SetValues(o, node);
        Try(node, "", () => new Placer(values).Place(o, node, parent));
        FillButton(o, node);
        foreach (var child in node.Children)
            BuildChild(o, child);
        FindScrolled(o);
        return o;
    }

    /// <summary>
    /// Finds the content of a scroll view: its first child. The first child of a list is a template, which only counts if it is active, as
    /// in preview pictures.
    /// </summary>
    private static void FindScrolled(SceneObject o)
    {
        if (o.Get<ScrollView>() is { Content: null } scroll)
            scroll.Content = o.Children.FirstOrDefault(c => c.ActiveSelf || o.Get<RecyclingList>() is null);
    }

    private SceneObject BuildIncluded(TemplateNode include, SceneObject holder, SceneObject? parent, bool isAsleep)
    {
        if (includeDepth > MaxIncludeDepth)
            throw new TemplateException(include.File, include.Line, "these includes go round in a circle");
        includeDepth++;
        try
        {
            return Build(includes.Expand(include), holder, parent, isAsleep);
        }
        finally
        {
            includeDepth--;
        }
    }

    private void BuildChild(SceneObject parent, TemplateNode child)
    {
        var isTemplate = child.Element == "template";
        if (isTemplate && child.Attributes is [var attribute, ..])
            problems.Add(new(child.File, attribute.Line, "template is only a wrapper: attributes belong to the element inside"));
        foreach (var node in isTemplate ? child.Children : [child])
        {
            try
            {
                Build(node, parent, parent, isTemplate);
            }
            catch (TemplateException e)
            {
                problems.Add(e.Problem);
                BrokenView.Mark(parent, node["name"] ?? node.Element, [e.Problem]);
            }
        }
    }

    private void AddParts(SceneObject o, TemplateNode node)
    {
        if (!Element.TryDress(o, node.Element))
            throw new TemplateException(
                node.File, node.Line, $"there is no element {node.Element}{Names.Suggest(node.Element, Element.Names)}");
        if (node["style"] is { } style)
            Try(node, "style", () => Dresser.Dress(o, node.Element, style, library.Theme));
        if (node.Element is "button" && o.Get<Graphic>() is null)
            o.Add<TapTarget>();
        foreach (var name in (node["component"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            AddComponent(o, node, name);

        // A component is left out if the element already has one of a derived class.
        foreach (var type in components.ComingWith(node.Element))
        {
            if (!o.Components.Any(type.IsInstanceOfType))
                o.Add(type);
        }
    }

    private void AddComponent(SceneObject o, TemplateNode node, string name)
    {
        if (library.IsForPictures && !components.IsOfEngine(name))
            return;
        try
        {
            o.Add(components.Find(name));
        }
        catch (Exception e) when (Explain(e) is { } reason)
        {
            throw new TemplateException(node.File, LineOf(node, "component"), reason);
        }
    }

    private void SetValues(SceneObject o, TemplateNode node)
    {
        o.Tag = node["tag"] ?? "";
        if (node["active"] is { } active)
            Try(node, "active", () => o.SetActive(o.ActiveSelf && (bool)values.Read(active, typeof(bool))));
        if (node["opacity"] is { } opacity)
            Try(node, "opacity", () => o.GetOrAdd<Group>().Alpha = values.Number(opacity));
        foreach (var attribute in node.Attributes)
        {
            if (OwnAttributes.Contains(attribute.Name) || (node.Element == "button" && attribute.Name is "text" or "icon"))
                continue;
            Try(node, attribute.Name, () => SetValue(o, attribute));
        }
    }

    private void SetValue(SceneObject o, TemplateAttribute attribute)
    {
        var isPlace = Placer.Attributes.Contains(attribute.Name);
        var plain = Names.Plain(attribute.Name);
        foreach (var component in o.Components)
        {
            // Position and size are read by the Placer, but a component of the game may also have a property of that name, such as a cell's
            // height.
            if (isPlace && component.GetType().Assembly == GetType().Assembly)
                continue;
            if (!PlainMember.Of(component.GetType()).TryGetValue(plain, out var member))
                continue;
            member.Set(component, ReadValue(o, attribute.Value, member.ValueType));
            return;
        }

        // In preview pictures, the game's components may be missing, so nothing may take their values.
        if (!isPlace && !(library.IsForPictures && o.MadeFrom?["component"] is not null))
            throw new FormatException($"nothing here takes {attribute.Name}{Names.Suggest(attribute.Name, KnownAttributes(o))}");
    }

    private object ReadValue(SceneObject o, string text, Type type)
    {
        if (type != typeof(string) || !text.StartsWith('@'))
            return values.Read(text, type);
        var key = text[1..];
        return o.Get<Label>() is null ? library.TextLookup(key) : o.GetOrAdd<TextKey>().Take(key, library.TextLookup);
    }

    private void FillButton(SceneObject o, TemplateNode node)
    {
        if (node.Element != "button")
            return;
        var style = node["style"] is { } name && library.Theme.Buttons.Has(name) ? library.Theme.Buttons[name] : new();
        var icon = node["icon"] ?? style.Icon;
        if (icon.Length > 0)
            Try(node, "icon", () => Dresser.AddIcon(o, (Sprite)values.Read(icon, typeof(Sprite)), style.IconSize));

        // A styled button without text, icon and children gets an empty label, since the game will set its text.
        var text = node["text"] ?? (icon.Length == 0 && node.Children.Length == 0 && node["style"] is not null ? "" : null);
        if (text is null)
            return;
        var label = Dresser.AddText(o, style);
        label.Text = (string)ReadValue(label.Object, text, typeof(string));
    }

    private static IEnumerable<string> KnownAttributes(SceneObject o) => OwnAttributes
        .Concat(Placer.Attributes)
        .Concat(o.Components.SelectMany(c => PlainMember.Of(c.GetType()).Values.Select(m => Names.Attribute(m.Name))));

    private static int LineOf(TemplateNode node, string attribute)
    {
        foreach (var one in node.Attributes)
        {
            if (one.Name == attribute)
                return one.Line;
        }

        return node.Line;
    }

    /// <summary>Reads an attribute. If that fails, the problem is reported, and the attribute is skipped.</summary>
    private void Try(TemplateNode node, string attribute, Action read)
    {
        try
        {
            read();
        }
        catch (Exception e) when (Explain(e) is { } reason)
        {
            problems.Add(new(node.File, LineOf(node, attribute), reason));
        }
    }

    /// <summary>
    /// Returns the message for an error that the template's author can correct, or that a component of the game has caused. Returns null
    /// for errors of the engine.
    /// </summary>
    private static string? Explain(Exception e) => e switch
    {
        FormatException or OverflowException => e.Message,
        TargetInvocationException { InnerException: { } inner } => $"the component failed: {inner.Message}",
        _ => null,
    };
}
