using System.Reflection;

namespace Tovlin.Developer;

/// <param name="Subject">An object of the running game, or a class with static members.</param>
internal sealed record WorkbenchItem(string Name, object Subject)
{
    public tavi.EnterExitContext Context => field ??= new();

    /// <summary>The page of the item's fields; null while it is closed.</summary>
    public FieldPage? Fields { get; set; }
}

/// <param name="Name">The text of its button.</param>
/// <param name="Service">The object on which the method is called; null for a static method.</param>
/// <param name="Show">The method that opens the window.</param>
internal sealed record WorkbenchWindow(string Name, object? Service, MethodInfo Show);

/// <summary>Finds what has a page or developer entries, so that nothing needs to be registered.</summary>
internal static class WorkbenchFinds
{
    /// <summary>
    /// How deep the search looks into the fields of services: far enough for the table of sounds, in the provider of the sound service.
    /// </summary>
    private const int SearchDepth = 3;

    private static readonly Type[] Classes =
    [
        .. AssemblyLayers.Below(typeof(Workbench).Assembly).SelectMany(one => one.GetExportedTypes())
            .Where(type => type.IsClass && !type.ContainsGenericParameters),
    ];

    /// <summary>The services, hubs and singletons, and the objects that services and hubs hold in their fields.</summary>
    public static IEnumerable<WorkbenchItem> Services()
    {
        var found = Running().Select(service => new WorkbenchItem(service.GetType().Name, service)).ToList();
        var known = found.Select(item => item.Subject).ToHashSet(ReferenceEqualityComparer.Instance);

        // A singleton shows what it holds on its own page.
        var owners = found.FindAll(item => item.Subject is not Singleton.ITwSingleton);
        for (var depth = 0; depth < SearchDepth; depth++)
            found.AddRange(owners = [.. owners.SelectMany(HeldBy).Where(item => item.Subject is not Component && known.Add(item.Subject))]);
        return Offered(found);
    }

    public static IEnumerable<WorkbenchItem> Scene() => Offered(
        from component in World.Current.Registry.FindAll<Component>(includeInactive: true)
        where component is not ServiceInspector && HasPageOrEntry(component)
        select new WorkbenchItem($"{component.GetType().Name} on {PlaceOf(component.Object)}", component));

    /// <summary>Classes with static pages or entries, and classes with a page that can be created to try them.</summary>
    public static IEnumerable<WorkbenchItem> Library() =>
        from type in Classes
        where StaticPagesOf(type).Any() || DeveloperEntry.Of(type).Any(method => method.IsStatic) || CanMake(type)
        let name = type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name
        orderby name.ToUpperInvariant()
        select new WorkbenchItem(name, type);

    /// <summary>The windows that can be opened with plain values only, and those that the game never opens.</summary>
    public static IEnumerable<WorkbenchWindow> Windows()
    {
        var plain = from service in Running()
                    where service is BaseDialogService or BaseScreenService2 or BaseScreenService
                    let show = service.GetType().GetMethods().FirstOrDefault(m => m.Name == "Show" && DeveloperEntry.CanCall(m))

                    // Windows that need a type of belonging are left out, because each market sells only some types.
                    where show is not null && show.GetParameters().All(parameter => parameter.ParameterType != typeof(PropertyType))
                    select new WorkbenchWindow(service.GetType().Name.Replace("Service", ""), service, show);
        var unopened = DeveloperEntry.Of(typeof(UnopenedWindows)).Select(show => new WorkbenchWindow(show.Name, null, show));
        return plain.Concat(unopened).OrderBy(window => window.Name, StringComparer.OrdinalIgnoreCase);
    }

    public static IEnumerable<MethodInfo> StaticPagesOf(Type type) => type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        .Where(method => method.Name.StartsWith("Inspect") && !method.IsGenericMethod && method.GetParameters().Length == 0);

    /// <summary>
    /// Whether the workbench can create an object of this class: marked tools, and classes with a page. Of components only the toolkit's
    /// own examples, because those of the game need their templates. Never a singleton, because a second one would replace the first.
    /// </summary>
    public static bool CanMake(Type type) => type.IsDefined(typeof(DeveloperEntryAttribute))
        || (typeof(ITAVI).IsAssignableFrom(type) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) is not null
            && type.Namespace != typeof(Workbench).Namespace && !typeof(Singleton.ITwSingleton).IsAssignableFrom(type)
            && (!type.IsSubclassOf(typeof(Component)) || type.Namespace!.StartsWith(typeof(tavi).Namespace!)));

    private static IEnumerable<object> Running()
    {
        var api = ApplicationRoot.Context?.Api;
        IEnumerable<object> ofGame = api?.Services is { } services
            ? [.. services.List, .. HeldBy(new("", services)).Select(item => item.Subject), .. api.Hubs]
            : [];
        return ofGame.Concat(Singleton.GetAll<object>()).Where(service => service.Exists()).Distinct();
    }

    /// <summary>The objects in the owner's fields, each with the names of the owner and the field.</summary>
    private static IEnumerable<WorkbenchItem> HeldBy(WorkbenchItem owner) =>
        from field in FieldPage.FieldsOf(owner.Subject.GetType())
        let value = field.GetValue(owner.Subject)
        where value is not (null or ValueType or Type)
        select new WorkbenchItem($"{owner.Name.Split(' ')[0]} / {FieldPage.NameOf(field).TrimStart('_')}", value);

    /// <summary>The nearest name that a template has given. Names in brackets only tell the kind of an object.</summary>
    private static string PlaceOf(SceneObject place) =>
        place is { Name: ['(', ..], Parent: { } parent } ? PlaceOf(parent) : place.Name;

    private static bool HasPageOrEntry(object thing) => thing is ITAVI || DeveloperEntry.Of(thing.GetType()).Length > 0;

    /// <summary>The items that have something to show, by name. Items with the same name are numbered.</summary>
    private static IEnumerable<WorkbenchItem> Offered(IEnumerable<WorkbenchItem> items) =>
        items.Where(item => HasPageOrEntry(item.Subject)).GroupBy(item => item.Name).OrderBy(same => same.Key, StringComparer.Ordinal)
            .SelectMany(same => same.Select((item, i) => i == 0 ? item : item with { Name = $"{item.Name} ({i + 1})" }));
}
