/*
 * Draws four sections and, within one, either the list of items or the single item that is open.
 * Inspect runs once per pass; Section fills the list from WorkbenchFinds and sets the open item,
 * and InspectOpen draws it until its header is left. The list, the open item and the search text
 * are shared by the sections, so they are reset while none is entered. Entries and made objects
 * live as long as the page.
 */
using System.Reflection;

namespace Tovlin.Inspector.Pages;

/// <summary>
/// One plain page that leads to all others: of services, of scene objects and of the library, with a button for each developer
/// entry and each window. It finds them by itself.
/// </summary>
public sealed class Workbench : ITAVI
{
    private readonly tavi.EnterExitContext _sections = new();
    /// <summary>
    /// Kept between passes because each entry holds the argument values typed so far.
    /// </summary>
    private readonly Dictionary<MethodInfo, DeveloperEntry> _entries = [];
    private readonly Dictionary<Type, ITAVI> _made = [];
    private List<WorkbenchItem>? _found;
    private WorkbenchItem? _open;
    private string _search = "";

    public void Inspect()
    {
        using var context = _sections.StartContext();
        // Without this reset, "Scene" would go on showing what was found for "Services".
        if (!_sections.IsAnyEntered)
            (_found, _open, _search) = (null, null, "");
        Section("Services", WorkbenchFinds.Services);
        Section("Scene", WorkbenchFinds.Scene);
        Section("Library", WorkbenchFinds.Library);
        "Windows".TaviLabel().IsEntered().Nl().If_Entered(InspectWindows);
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
        // The click stands first so that the button is drawn in each pass, even when the list has
        // to be filled anyway.
        if (Icon.Refresh.Click("Look again").Nl() || _found is null)
            _found = [.. find()];
        // The list may be older than this pass, so objects destroyed since then are skipped.
        foreach (var item in _found.Where(item => item.Subject.Exists() && Matches(item.Name)))
        {
            if (Header(item, isEntered: false))
                _open = item;
        }

        // This tests the unfiltered list: a search without hits shows no hint.
        if (_found.Count == 0)
            "Nothing here has a page or a developer entry at the moment.".TaviLabel().WriteHint();
    }

    private static bool Header(WorkbenchItem item, bool isEntered) =>
        tavi.EnterInternal.IsEntered(item.Name.TaviLabel(), ref isEntered).Nl();

    private bool Matches(string name) => name.Contains(_search, StringComparison.OrdinalIgnoreCase);

    private void InspectOpen(WorkbenchItem item)
    {
        // Dropping the list too makes the next pass search again. A destroyed subject closes
        // without its header being drawn.
        if (!item.Subject.Exists() || !Header(item, isEntered: true))
        {
            (_open, _found) = (null, null);
            return;
        }

        tavi.Line();
        var type = item.Subject as Type;
        // A class as subject has no instance to call on, so only its static methods get a button.
        foreach (var method in DeveloperEntry.Of(type ?? item.Subject.GetType()).Where(method => method.IsStatic || type is null))
            EntryOf(method).Inspect(item.Subject);

        // A page that begins no context of its own must not count its headers in ours.
        using var own = item.Context.StartContext();
        foreach (var page in type is null ? [] : WorkbenchFinds.StaticPagesOf(type))
            tavi.Nested_Inspect(() => page.Invoke(null, null)).Nl();
        (type is null ? item.Subject as ITAVI : Made(type))?.Nested_Inspect();
    }

    private void InspectWindows()
    {
        "Search".TaviLabel().Edit(ref _search).Nl();
        // The windows are looked up anew in each pass. Captions lose "Service":
        // DigGameScreenService would read DigGameScreen.
        foreach (var (service, show) in WorkbenchFinds.Windows().Where(window => Matches(window.Service.GetType().Name)))
            EntryOf(show).Inspect(service, service.GetType().Name.Replace("Service", ""));
    }

    private DeveloperEntry EntryOf(MethodInfo method) =>
        _entries.TryGetValue(method, out var entry) ? entry : _entries[method] = new(method);

    private ITAVI? Made(Type type)
    {
        if (!WorkbenchFinds.CanMake(type))
            return null;
        if (_made.GetValueOrDefault(type).OrNull() is { } made)
            return made;
        // A component can't stand alone, so it gets a scene object named after its type. CanMake
        // has already checked for ITAVI and a parameterless constructor, on which the cast and
        // CreateInstance rely.
        var isComponent = type.IsSubclassOf(typeof(Component));
        return _made[type] = (ITAVI)(isComponent ? new SceneObject(type.Name).Add(type) : Activator.CreateInstance(type)!);
    }
}
