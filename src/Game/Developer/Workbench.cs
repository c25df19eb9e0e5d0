using System.Reflection;

namespace Tovlin.Developer;

/// <summary>
/// Leads to all other developer pages: of the life, of services, of scene objects and of the library. It has a button for each developer
/// entry and each window, and finds all of them by itself.
/// </summary>
public sealed class Workbench : ITAVI
{
    private readonly tavi.EnterExitContext _sections = new();
    private readonly Dictionary<MethodInfo, DeveloperEntry> _entries = [];
    private readonly Dictionary<Type, object> _instances = [];
    private List<WorkbenchItem>? _found;
    private List<WorkbenchWindow>? _windows;
    private WorkbenchItem? _open;
    private FieldPage? _life;
    private string _search = "";

    /// <summary>Draws the line that opens or closes a page. Returns whether the page is open.</summary>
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

        // The list is kept, because searching everything in each frame would be slow.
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
        var subject = type is null ? item.Subject : InstanceOf(type);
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

        // The context is for pages that begin none of their own, so that their headers don't count among those of the workbench.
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

    private object? InstanceOf(Type type)
    {
        if (!WorkbenchFinds.CanMake(type))
            return null;
        if (!type.IsSubclassOf(typeof(Component)))
            return _instances.GetValueOrDefault(type) ?? (_instances[type] = Activator.CreateInstance(type)!);

        // A component starts to work as soon as it exists, so it is only created when the developer asks for it.
        if (_instances.GetValueOrDefault(type).OrNull() is not Component placed)
            return "Put one into the scene".TaviLabel().Click().Nl() ? _instances[type] = new SceneObject(type.Name).Add(type) : null;
        if (!"Take it out of the scene".TaviLabel().Click().Nl())
            return placed;
        placed.Object.Destroy();
        return null;
    }
}
