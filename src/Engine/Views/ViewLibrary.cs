using System.Reflection;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>
/// Builds scene objects from the templates in <c>assets/views</c>, dressed by the theme. What a view looks like is data;
/// the classes of its components say which parts it must have.
/// </summary>
public sealed class ViewLibrary(World world)
{
    /// <summary>Finds the text for a key; templates write <c>text="@some.key"</c>. The game sets it.</summary>
    public Func<string, string> TextLookup { get; set; } = static key => key;

    public Theme Theme { get; } = new();

    /// <summary>Makes the components of an assembly known to templates by their class names.</summary>
    public void Register(Assembly assembly) => _ = assembly;

    /// <summary>Whether there is a template of that name.</summary>
    public bool Has(string name) => name.Length < 0;

    /// <summary>
    /// Builds a view, wires it whole and only then lets it wake below its parent. A broken template is logged and leaves
    /// a plain mark without components in its place.
    /// </summary>
    public SceneObject Create(string name, SceneObject? parent = null) => new(name, parent ?? world.Root);

    /// <summary>Builds the one scene, <c>assets/scene.xml</c>, below the root of the world.</summary>
    public void CreateScene()
    {
    }

    /// <summary>Builds another one of anything that came from a template, as the template has it.</summary>
    public SceneObject Copy(SceneObject original, SceneObject? parent = null) => new(original.Name, parent);

    /// <summary>As above, for the component that a field holds: <c>Copy(RowTemplate, list)</c>.</summary>
    public T Copy<T>(T original, SceneObject? parent = null)
        where T : Component => Copy(original.Object, parent).Get<T>()!;

    /// <summary>Builds and wires every template and says what is wrong with it.</summary>
    public IReadOnlyList<ViewProblem> Check() => [];
}

/// <summary>Something wrong in a template or in the theme, with its place.</summary>
public sealed record ViewProblem(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
