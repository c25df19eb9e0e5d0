using System.Reflection;

namespace Tovlin.Developer;

/// <summary>
/// One plain page that leads to all others: of the life, of services, of scene objects and of the library, with a button for
/// each developer entry and each window. It finds them by itself.
/// </summary>
public sealed class Workbench : ITAVI
{
    private readonly tavi.EnterExitContext _sections = new();
    private readonly Dictionary<MethodInfo, DeveloperEntry> _entries = [];
    private readonly Dictionary<Type, object> _made = [];
    private List<WorkbenchItem>? _found;
    private List<WorkbenchWindow>? _windows;
    private WorkbenchItem? _open;
    private FieldPage? _life;
    private string _search = "";

    /// <summary>The way into a page, or out of it. True while it is entered.</summary>
    internal static bool Header(string name, bool isEntered) => tavi.EnterInternal.IsEntered(name.TaviLabel(), ref isEntered).Nl();

    public void Inspect()
    {
        using var context = _sections.StartContext();
        if (!_sections.IsAnyEntered)
            (_found, _windows, _open, _search) = (null, null, null, "");
        if (ApplicationRoot.Context is { } game)
            "Life".TaviLabel().Enter_Inspect(_life ??= new(game.DynamicData)).Nl();
        Section("Services", WorkbenchFinds.Services);
        Section("Scene", WorkbenchFinds.Scene);
        Section("Library", WorkbenchFinds.Library);
        "Windows".TaviLabel().IsEntered().Nl().If_Entered(InspectWindows);
        "Toolbox".TaviLabel().IsEntered().Nl().If_Entered(TwUtils.InspectAllUtils);
        "Manual".TaviLabel().IsEntered().Nl().If_Entered(Tavi_Documentation.Inspect);
    }

    private void Section(string name, Func<IEnumerable<WorkbenchItem>> find)
    {
        if (!name.TaviLabel().IsEntered().Nl())
            return;
        if (_open is not null)
        {
            InspectOpen(_open);
            return;
        }

        // Searching everything in each pass would be felt.
        "Search".TaviLabel().Edit(ref _search);
        if (Icon.Refresh.Click("Look again").Nl() || _found is null)
            _found = [.. find()];
        foreach (var item in _found.Where(item => item.Subject.Exists() && Matches(item.Name)))
        {
            if (Header(item.Name, isEntered: false))
                _open = item;
        }

        if (_found.Count == 0)
            "Nothing here has a page or a developer entry at the moment.".TaviLabel().WriteHint();
    }

    private bool Matches(string name) => name.Contains(_search, StringComparison.OrdinalIgnoreCase);

    private void InspectOpen(WorkbenchItem item)
    {
        if (!item.Subject.Exists() || !Header(item.Name, isEntered: true))
        {
            (_open, _found) = (null, null);
            return;
        }

        tavi.Line();
        var type = item.Subject as Type;
        var subject = type is null ? item.Subject : Made(type);
        if (subject is null)
            item.Fields = null;
        else if (FieldPage.HasRows(subject))
            item.Fields = Header("Fields", item.Fields is not null) ? item.Fields ?? new(subject) : null;
        if (item.Fields is not null)
        {
            item.Fields.Inspect();
            return;
        }

        foreach (var method in DeveloperEntry.Of(type ?? item.Subject.GetType()).Where(method => method.IsStatic || subject is not null))
            EntryOf(method).Inspect(subject);

        // A page that begins no context of its own must not count its headers in ours.
        using var own = item.Context.StartContext();
        foreach (var page in type is null ? [] : WorkbenchFinds.StaticPagesOf(type))
            tavi.Nested_Inspect(() => page.Invoke(null, null)).Nl();
        (subject as ITAVI)?.Nested_Inspect();
    }

    private void InspectWindows()
    {
        "Search".TaviLabel().Edit(ref _search).Nl();
        foreach (var (name, service, show) in (_windows ??= [.. WorkbenchFinds.Windows()]).Where(window => Matches(window.Name)))
            EntryOf(show).Inspect(service, name);
    }

    private DeveloperEntry EntryOf(MethodInfo method) =>
        _entries.TryGetValue(method, out var entry) ? entry : _entries[method] = new(method);

    private object? Made(Type type)
    {
        if (!WorkbenchFinds.CanMake(type))
            return null;
        if (!type.IsSubclassOf(typeof(Component)))
            return _made.GetValueOrDefault(type) ?? (_made[type] = Activator.CreateInstance(type)!);

        // A component sets to work as soon as it is there, so it waits to be asked for.
        if (_made.GetValueOrDefault(type).OrNull() is not Component placed)
            return "Put one into the scene".TaviLabel().Click().Nl() ? _made[type] = new SceneObject(type.Name).Add(type) : null;
        if (!"Take it out of the scene".TaviLabel().Click().Nl())
            return placed;
        placed.Object.Destroy();
        return null;
    }
}
