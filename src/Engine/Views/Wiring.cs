using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>
/// Fills the fields of components with the objects below them, by name. The search doesn't go below objects that have wired fields
/// themselves: their content belongs to them.
/// </summary>
internal sealed class Wiring(List<ViewProblem> problems)
{
    /// <param name="Object">An object below the owner.</param>
    /// <param name="PlainName">Its simplified name; empty if the template gives it none.</param>
    /// <param name="Depth">The number of levels below the owner.</param>
    private readonly record struct Part(SceneObject Object, string PlainName, int Depth);

    /// <summary>Fills the fields of this object and of everything below it. Returns false if a required part is missing.</summary>
    public bool WireAll(SceneObject root)
    {
        var isComplete = Wire(root);
        foreach (var child in root.Children)
            isComplete &= WireAll(child);
        return isComplete;
    }

    private static bool IsOwner(SceneObject o)
    {
        foreach (var component in o.Components)
        {
            if (WiredField.Of(component.GetType()).Length > 0)
                return true;
        }

        return false;
    }

    /// <param name="above">The object whose children are collected.</param>
    /// <param name="depth">The level of these children below the owner.</param>
    /// <param name="goesDeeper">Whether to go on below objects that have wired fields themselves.</param>
    /// <param name="parts">Receives the objects found.</param>
    private static void Collect(SceneObject above, int depth, bool goesDeeper, List<Part> parts)
    {
        foreach (var child in above.Children)
        {
            // Objects without a template element were made by the engine, such as the parts of a button or a slider. They are not for other
            // components.
            if (child.MadeFrom is null && depth > 1)
                continue;
            parts.Add(new(child, child.Name.StartsWith('(') ? "" : Names.Plain(child.Name), depth));
            if (goesDeeper || !IsOwner(child))
                Collect(child, depth + 1, goesDeeper, parts);
        }
    }

    private static object? FindPart(SceneObject o, Type type)
    {
        if (type == typeof(SceneObject))
            return o;
        return type == typeof(Placement) ? o.Placement : o.Components.FirstOrDefault(type.IsInstanceOfType);
    }

    private bool Wire(SceneObject owner)
    {
        ReportMissingValues(owner);
        if (!IsOwner(owner))
            return true;
        var nearParts = new List<Part>();
        Collect(owner, 1, goesDeeper: false, nearParts);
        var paths = PathsOf(owner);
        var isComplete = true;
        foreach (var component in owner.Components)
        {
            var parts = nearParts;
            if (component.GetType().IsDefined(typeof(FindsAnywhereAttribute), inherit: true))
                Collect(owner, 1, goesDeeper: true, parts = []);
            foreach (var field in WiredField.Of(component.GetType()))
            {
                var found = paths.Remove(field.PlainName, out var path) ? AtPaths(owner, field, path.Paths)
                    : field.IsList ? AllNamed(field, parts)
                    : OneNamed(owner, field, parts);
                if (found.Count > 0)
                    field.Fill(component, found);
                else if (field.IsRequired && field.IsEmpty(component))
                    isComplete = ReportMissing(component, field, parts);
            }
        }

        foreach (var (unknown, _) in paths.Values)
            Report(owner, $"wire: none of the components here has a field \"{unknown}\"");
        return isComplete;
    }

    private void ReportMissingValues(SceneObject owner)
    {
        foreach (var component in owner.Components)
        {
            foreach (var value in PlainMember.Of(component.GetType()).Values)
            {
                if (value.IsForgotten(component))
                    Report(owner, $"{component.GetType().Name} needs {Names.Attribute(value.Name)}=\"...\"");
            }
        }
    }

    private List<object> OneNamed(SceneObject owner, WiredField field, List<Part> parts)
    {
        Part? best = null;
        var isDoubtful = false;
        foreach (var part in parts)
        {
            if (part.PlainName != field.PlainName || part.Depth > best?.Depth || FindPart(part.Object, field.PartType) is null)
                continue;
            isDoubtful = part.Depth == best?.Depth;
            best = isDoubtful ? best : part;
        }

        if (isDoubtful)
            Report(best!.Value.Object, $"two objects are named {best.Value.Object.Name}, and {field.Name} takes one; the first was taken");
        if (best is { } found)
            return [FindPart(found.Object, field.PartType)!];

        // A widget's own component: the Button of a UIButton is on the same object.
        var own = field.PlainName == Names.Plain(field.PartType.Name) ? FindPart(owner, field.PartType) : null;
        return own is null ? [] : [own];
    }

    /// <summary>
    /// Returns all objects with the field's name. If such an object isn't of the wanted type, its children of that type are taken instead.
    /// </summary>
    private static List<object> AllNamed(WiredField field, List<Part> parts)
    {
        var found = new List<object>();
        foreach (var part in parts)
        {
            if (part.PlainName != field.PlainName)
                continue;
            if (FindPart(part.Object, field.PartType) is { } one)
                found.Add(one);
            else
                found.AddRange(part.Object.Children.Select(c => FindPart(c, field.PartType)).OfType<object>());
        }

        return found;
    }

    private List<object> AtPaths(SceneObject owner, WiredField field, string paths)
    {
        var found = new List<object>();
        foreach (var path in paths.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var objects = path switch
            {
                "." => [owner],
                _ when path.EndsWith("/*", StringComparison.Ordinal) => owner.Find(path[..^2])?.Children ?? [],
                _ => owner.Find(path) is { } one ? [one] : Array.Empty<SceneObject>(),
            };
            var before = found.Count;
            found.AddRange(objects.Select(o => FindPart(o, field.PartType)).OfType<object>());
            if (found.Count == before)
                Report(owner, $"wire: there is no {field.PartType.Name} at \"{path}\" below {owner.Name}");
        }

        return found;
    }

    /// <summary>Reads an attribute like <c>wire="Field:Path; Other:Path,Path"</c>.</summary>
    private Dictionary<string, (string Field, string Paths)> PathsOf(SceneObject owner)
    {
        var paths = new Dictionary<string, (string, string)>();
        var text = owner.MadeFrom?["wire"] ?? "";
        foreach (var entry in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var colon = entry.IndexOf(':');
            if (colon > 0)
                paths[Names.Plain(entry[..colon])] = (entry[..colon], entry[(colon + 1)..]);
            else
                Report(owner, $"wire: \"{entry}\" is not of the form Field:Path");
        }

        return paths;
    }

    private bool ReportMissing(Component component, WiredField field, List<Part> parts)
    {
        var what = field.IsList ? $"parts ({field.PartType.Name}) named {field.Name}" : $"a {field.PartType.Name} named {field.Name}";
        var named = parts.Find(p => p.PlainName == field.PlainName).Object;
        var hint = named is null
            ? Names.Suggest(field.Name, parts.Where(p => FindPart(p.Object, field.PartType) is not null).Select(p => p.Object.Name))
            : $"; {named.Name} in line {named.MadeFrom?.Line} has only {string.Join(", ", named.Components.Select(c => c.GetType().Name))}";
        Report(component.Object, $"{component.GetType().Name} needs {what}{hint}");
        return false;
    }

    private void Report(SceneObject at, string text) =>
        problems.Add(new(at.MadeFrom?.File ?? at.Name, at.MadeFrom?.Line ?? 0, text));
}
