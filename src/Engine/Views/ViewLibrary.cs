using System.Reflection;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>Something wrong in a template or in the theme, with its place.</summary>
public sealed record ViewProblem(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}

/// <summary>
/// Builds scene objects from the templates in <c>assets/views</c>, dressed by the theme. What a view looks like is data;
/// the classes of its components say which parts it must have.
/// </summary>
public sealed class ViewLibrary
{
    private const string SceneFile = "scene.xml";

    private readonly TemplateReader files;
    private readonly ThemeFile theme;
    private readonly Includes includes;
    private readonly ComponentNames components = new();

    /// <summary>What the log has been told since a view was last opened: fifty cells with one mistake are one line.</summary>
    private readonly HashSet<ViewProblem> told = [];

    private SceneObject? workshop;
    private ILookup<string, string>? filesByName;

    /// <param name="world">Where views are built.</param>
    /// <param name="isForPictures">True builds views to look at: with their sample data, and without the game's components.</param>
    public ViewLibrary(World world, bool isForPictures = false)
    {
        World = world;
        IsForPictures = isForPictures;
        files = new(world.Options.AssetsFolder, isForPictures);
        theme = new(world);
        includes = new(files);
    }

    public World World { get; }

    internal bool IsForPictures { get; }

    /// <summary>Finds the text for a key; templates write <c>text="@some.key"</c>. The game sets it.</summary>
    public Func<string, string> TextLookup { get; set; } = static key => key;

    public Theme Theme => theme.Current;

    /// <summary>Objects are built here, where nothing wakes, and move to their places when they are whole.</summary>
    private SceneObject Workshop => workshop ??= new(World, "Workshop", null, false);

    /// <summary>Makes the components of an assembly, and of those on which it builds, known to templates by their class names.</summary>
    public void Register(Assembly assembly) => components.Register(assembly);

    /// <summary>Makes <see cref="Register"/> quick for this assembly. Any thread may call it, before there is a world.</summary>
    public static void Learn(Assembly assembly) => Array.ForEach(AssemblyLayers.Below(assembly), one => ComponentNames.Learn(one));

    /// <summary>Whether there is a template of that name.</summary>
    public bool Has(string name) => files.Has(FileOf(name));

    /// <summary>The template of that name, or null.</summary>
    public ViewTemplate? Find(string name) => Has(name) ? new(this, name) : null;

    /// <summary>
    /// Builds a view, wires it whole and only then lets it wake below its parent. When it can't be built, the log says why,
    /// and a <see cref="BrokenView"/> stands in its place.
    /// </summary>
    public SceneObject Create(string name, SceneObject? parent = null) => CreateFrom(FileOf(name), name, parent);

    /// <summary>Builds the one scene, <c>assets/scene.xml</c>: layers, and what the game expects to find from the start.</summary>
    public SceneObject CreateScene() => CreateFrom(SceneFile, "Scene", null);

    /// <summary>Builds another one of anything that came from a template, as the template has it.</summary>
    public SceneObject Copy(SceneObject original, SceneObject? parent = null)
    {
        if (original.MadeFrom is not { } node)
            throw new ArgumentException($"{original.Name} was not made from a template, so it can't be copied", nameof(original));
        return Build(original.Name, () => node, parent);
    }

    /// <summary>As above, for the component that a field holds: <c>Copy(RowTemplate, list)</c>.</summary>
    public T Copy<T>(T original, SceneObject? parent = null)
        where T : Component =>
        Copy(original.Object, parent).Get<T>()
            ?? throw new InvalidOperationException($"{original.Object.Name} can't be built any more; the log says why");

    /// <summary>Looks up all texts of open views again: the language has changed.</summary>
    public void RefreshTexts()
    {
        foreach (var text in World.Registry.FindAll<TextKey>(includeInactive: true))
            text.Refresh(TextLookup);
    }

    /// <summary>Builds and wires every template and says what is wrong with them. Nothing wakes, nothing is shown.</summary>
    public IReadOnlyList<ViewProblem> Check()
    {
        theme.Refresh();
        files.BeginOpening();
        var problems = new List<ViewProblem>(theme.Problems);
        foreach (var file in files.FilesIn("views").Append(SceneFile))
            TryBuild(file, () => includes.Open(file), null, problems)?.Destroy();
        foreach (var namesakes in FilesByName())
            problems.AddRange(namesakes.Skip(1).Select(file => new ViewProblem(file, 0, $"{namesakes.First()} has the same name")));
        return [.. problems.Distinct()];
    }

    /// <summary>A plain name is found in whichever folder it lies; a path means that very file.</summary>
    private string FileOf(string name)
    {
        if (name.Contains('/'))
            return $"views/{name}.xml";
        if (filesByName?[name].FirstOrDefault() is not { } file || !files.Has(file))
            filesByName = FilesByName();
        return filesByName[name].FirstOrDefault() ?? $"views/{name}.xml";
    }

    private ILookup<string, string> FilesByName() => files.FilesIn("views").ToLookup(file => Path.GetFileNameWithoutExtension(file));

    private SceneObject CreateFrom(string file, string name, SceneObject? parent)
    {
        theme.Refresh();
        files.BeginOpening();
        told.Clear();
        return Build(name, () => includes.Open(file), parent);
    }

    private SceneObject Build(string name, Func<TemplateNode> node, SceneObject? parent)
    {
        var problems = new List<ViewProblem>();
        var built = TryBuild(name, node, parent, problems) ?? BrokenView.Mark(Workshop, name, problems);
        foreach (var problem in problems.Where(told.Add))
            Log.Error(problem.ToString(), built);
        built.SetParent(parent, keepWorld: false);

        // A parent that has ended meanwhile takes nothing in.
        if (built.Parent == Workshop)
            built.Destroy();
        return built;
    }

    /// <summary>Null when the template can't be read or lacks a part that a class insists on; the last problem says why.</summary>
    private SceneObject? TryBuild(string name, Func<TemplateNode> node, SceneObject? parent, List<ViewProblem> problems)
    {
        try
        {
            var built = new ViewBuilder(this, includes, components, problems).Build(node(), Workshop, parent);
            built.Name = name;
            if (new Wiring(problems).WireAll(built))
                return built;
            built.Destroy();
        }
        catch (TemplateException e)
        {
            problems.Add(e.Problem);
        }

        return null;
    }
}
