using System.Reflection;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>A problem in a template or in the theme, with its place.</summary>
public sealed record ViewProblem(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}

/// <summary>
/// Builds scene objects from the templates in <c>assets/views</c> and the theme. The templates define what a view looks like; the classes
/// of its components define which parts it must have.
/// </summary>
public sealed class ViewLibrary
{
    private const string SceneFile = "scene.xml";

    private readonly TemplateReader files;
    private readonly ThemeFile theme;
    private readonly Includes includes;
    private readonly ComponentNames components = new();

    /// <summary>
    /// The problems that were logged since a view was last opened, so that a mistake in a cell isn't logged again for each copy.
    /// </summary>
    private readonly HashSet<ViewProblem> loggedProblems = [];

    private SceneObject? workshop;
    private ILookup<string, string>? filesByName;

    /// <param name="world">The world in which views are built.</param>
    /// <param name="isForPictures">
    /// Whether views are built for preview pictures: with sample data and without the game's components.
    /// </param>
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

    /// <summary>Returns the text for a key. Templates write <c>text="@some.key"</c>. The game sets this.</summary>
    public Func<string, string> TextLookup { get; set; } = static key => key;

    public Theme Theme => theme.Current;

    /// <summary>An inactive object below which views are built, so that nothing wakes before the view is complete.</summary>
    private SceneObject Workshop => workshop ??= new(World, "Workshop", null, false);

    /// <summary>
    /// Lets templates use the component classes of an assembly, and of the assemblies that it is built on, by their names.
    /// </summary>
    public void Register(Assembly assembly) => components.Register(assembly);

    /// <summary>
    /// Prepares <see cref="Register"/> for this assembly, so that it is fast. May be called from any thread, even before there is a world.
    /// </summary>
    public static void Learn(Assembly assembly) => Array.ForEach(AssemblyLayers.Below(assembly), one => ComponentNames.Learn(one));

    /// <summary>Whether there is a template of that name.</summary>
    public bool Has(string name) => files.Has(FileOf(name));

    /// <summary>Returns the template of that name, or null.</summary>
    public ViewTemplate? Find(string name) => Has(name) ? new(this, name) : null;

    /// <summary>
    /// Builds a view, fills the fields of its components and then lets it wake below its parent. If it can't be built, the log says why,
    /// and a <see cref="BrokenView"/> takes its place.
    /// </summary>
    public SceneObject Create(string name, SceneObject? parent = null) => CreateFrom(FileOf(name), name, parent);

    /// <summary>Builds the scene from <c>assets/scene.xml</c>: the layers and the objects that the game needs from the start.</summary>
    public SceneObject CreateScene() => CreateFrom(SceneFile, "Scene", null);

    /// <summary>
    /// Builds a new copy of an object that came from a template. The copy is as the template defines it, without later changes.
    /// </summary>
    public SceneObject Copy(SceneObject original, SceneObject? parent = null)
    {
        if (original.MadeFrom is not { } node)
            throw new ArgumentException($"{original.Name} was not made from a template, so it can't be copied", nameof(original));
        return Build(original.Name, () => node, parent);
    }

    /// <summary>Copies the object of a component and returns the copy's component: <c>Copy(RowTemplate, list)</c>.</summary>
    public T Copy<T>(T original, SceneObject? parent = null)
        where T : Component =>
        Copy(original.Object, parent).Get<T>()
            ?? throw new InvalidOperationException($"{original.Object.Name} can't be built any more; the log says why");

    /// <summary>Looks up all texts of open views again, after the language has changed.</summary>
    public void RefreshTexts()
    {
        foreach (var text in World.Registry.FindAll<TextKey>(includeInactive: true))
            text.Refresh(TextLookup);
    }

    /// <summary>Builds every template and returns the problems found. Nothing wakes or is shown.</summary>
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

    /// <summary>Returns the file of a template. A plain name is searched for in all folders; a path names one file.</summary>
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
        loggedProblems.Clear();
        return Build(name, () => includes.Open(file), parent);
    }

    private SceneObject Build(string name, Func<TemplateNode> node, SceneObject? parent)
    {
        var problems = new List<ViewProblem>();
        var built = TryBuild(name, node, parent, problems) ?? BrokenView.Mark(Workshop, name, problems);
        foreach (var problem in problems.Where(loggedProblems.Add))
            Log.Error(problem.ToString(), built);
        built.SetParent(parent, keepWorld: false);

        // If the parent has been destroyed meanwhile, SetParent did nothing.
        if (built.Parent == Workshop)
            built.Destroy();
        return built;
    }

    /// <summary>
    /// Builds a view. Returns null if the template can't be read or lacks a part that a class requires; the last problem says why.
    /// </summary>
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
