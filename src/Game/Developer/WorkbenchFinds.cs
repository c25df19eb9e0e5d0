using System.Reflection;

namespace Tovlin.Developer;

/// <param name="Subject">A living object, or a class that stands for its static members.</param>
internal sealed record WorkbenchItem(string Name, object Subject)
{
    public tavi.EnterExitContext Context => field ??= new();

    /// <summary>There while it is open.</summary>
    public FieldPage? Fields { get; set; }
}

/// <param name="Name">The words on its button.</param>
/// <param name="Service">Whose method it is; none for a static one.</param>
/// <param name="Show">Opens it.</param>
internal sealed record WorkbenchWindow(string Name, object? Service, MethodInfo Show);

/// <summary>Finds what has a page or developer entries, so that nothing needs to be registered.</summary>
internal static class WorkbenchFinds
{
    /// <summary>Far enough for the table of sounds, in the provider of the sound service.</summary>
    private const int SearchDepth = 3;

    private static readonly Type[] Classes =
    [
        .. AssemblyLayers.Below(typeof(Workbench).Assembly).SelectMany(one => one.GetExportedTypes())
            .Where(type => type.IsClass && !type.ContainsGenericParameters),
    ];

    /// <summary>Services, hubs and singletons, and what they hold in their fields.</summary>
    public static IEnumerable<WorkbenchItem> Services()
    {
        var found = Running().Select(service => new WorkbenchItem(service.GetType().Name, service)).ToList();
        var known = found.Select(item => item.Subject).ToHashSet(ReferenceEqualityComparer.Instance);

        // What a singleton holds is on its own page.
        var owners = found.FindAll(item => item.Subject is not Singleton.ITwSingleton);
        for (var depth = 0; depth < SearchDepth; depth++)
            found.AddRange(owners = [.. owners.SelectMany(HeldBy).Where(item => item.Subject is not Component && known.Add(item.Subject))]);
        return Offered(found);
    }

    public static IEnumerable<WorkbenchItem> Scene() => Offered(
        from component in World.Current.Registry.FindAll<Component>(includeInactive: true)
        where component is not ServiceInspector && HasSomething(component)
        select new WorkbenchItem($"{component.GetType().Name} on {PlaceOf(component.Object)}", component));

    /// <summary>Classes with static pages or entries, and those with a page of which a new one can be made to try it.</summary>
    public static IEnumerable<WorkbenchItem> Library() =>
        from type in Classes
        where StaticPagesOf(type).Any() || DeveloperEntry.Of(type).Any(method => method.IsStatic) || CanMake(type)
        let name = type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name
        orderby name.ToUpperInvariant()
        select new WorkbenchItem(name, type);

    /// <summary>The windows whose services need nothing but plain values to show them, and those that nothing in play opens.</summary>
    public static IEnumerable<WorkbenchWindow> Windows()
    {
        var plain = from service in Running()
                    where service is BaseDialogService or BaseScreenService2 or BaseScreenService
                    let show = service.GetType().GetMethods().FirstOrDefault(m => m.Name == "Show" && DeveloperEntry.CanCall(m))

                    // Each market is for some kinds of things only; the doors of the main screen know which.
                    where show is not null && show.GetParameters().All(parameter => parameter.ParameterType != typeof(PropertyType))
                    select new WorkbenchWindow(service.GetType().Name.Replace("Service", ""), service, show);
        var unopened = DeveloperEntry.Of(typeof(UnopenedWindows)).Select(show => new WorkbenchWindow(show.Name, null, show));
        return plain.Concat(unopened).OrderBy(window => window.Name, StringComparer.OrdinalIgnoreCase);
    }

    public static IEnumerable<MethodInfo> StaticPagesOf(Type type) => type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        .Where(method => method.Name.StartsWith("Inspect") && !method.IsGenericMethod && method.GetParameters().Length == 0);

    /// <summary>
    /// Marked tools, and pages. Of components only the toolkit's own examples: the game's need their templates. A second singleton
    /// would oust the first.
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

    /// <summary>Each under the name of the service that it belongs to and the name of its field.</summary>
    private static IEnumerable<WorkbenchItem> HeldBy(WorkbenchItem owner) =>
        from field in FieldPage.FieldsOf(owner.Subject.GetType())
        let value = field.GetValue(owner.Subject)
        where value is not (null or ValueType or Type)
        select new WorkbenchItem($"{owner.Name.Split(' ')[0]} / {FieldPage.NameOf(field).TrimStart('_')}", value);

    /// <summary>The nearest name that a template has given. Those in brackets only tell the kind of an object.</summary>
    private static string PlaceOf(SceneObject place) =>
        place is { Name: ['(', ..], Parent: { } parent } ? PlaceOf(parent) : place.Name;

    private static bool HasSomething(object thing) => thing is ITAVI || DeveloperEntry.Of(thing.GetType()).Length > 0;

    /// <summary>Those of the same name are numbered.</summary>
    private static IEnumerable<WorkbenchItem> Offered(IEnumerable<WorkbenchItem> items) =>
        items.Where(item => HasSomething(item.Subject)).GroupBy(item => item.Name).OrderBy(same => same.Key, StringComparer.Ordinal)
            .SelectMany(same => same.Select((item, i) => i == 0 ? item : item with { Name = $"{item.Name} ({i + 1})" }));
}
