using System.Reflection;

namespace Tovlin.Inspector.Pages;

/// <param name="Subject">A living object, or a class that stands for its static members.</param>
internal sealed record WorkbenchItem(string Name, object Subject)
{
    public tavi.EnterExitContext Context => field ??= new();
}

/// <summary>Finds what has a page or developer entries, so that nothing needs to be registered.</summary>
internal static class WorkbenchFinds
{
    private const BindingFlags OwnFields = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance;

    private static readonly Type[] Classes =
    [
        .. typeof(Workbench)
        .Assembly.GetExportedTypes()
        .Where(type => type.IsClass && !type.ContainsGenericParameters)
        .OrderBy(type => type.Name),
    ];

    /// <summary>Services, hubs and singletons, and what they hold in their fields.</summary>
    public static IEnumerable<WorkbenchItem> Services()
    {
        var running = Running().ToList();
        var held = from owner in running
                   from value in FieldsOf(owner)
                   where value is not (Component or Type)
                   select new WorkbenchItem($"{owner.GetType().Name} / {value.GetType().Name}", value);
        return Offered(running.Select(service => new WorkbenchItem(service.GetType().Name, service)).Concat(held));
    }

    public static IEnumerable<WorkbenchItem> Scene() => Offered(
        from component in World.Current.Registry.FindAll<Component>(includeInactive: true)
        where component is not ServiceInspector && HasSomething(component)
        select new WorkbenchItem(component.ToString(), component));

    /// <summary>Classes with static pages or entries, and those with a page of which a new one can be made to try it.</summary>
    public static IEnumerable<WorkbenchItem> Library() =>
        from type in Classes
        where StaticPagesOf(type).Any() || DeveloperEntry.Of(type).Any(method => method.IsStatic) || CanMake(type)
        select new WorkbenchItem(type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name, type);

    /// <summary>The services of windows, each with the way to show it that needs nothing but plain values.</summary>
    public static IEnumerable<(object Service, MethodInfo Show)> Windows() =>
        from service in Running()
        where service is BaseDialogService or BaseScreenService2 or BaseScreenService
        let show = service.GetType().GetMethods().FirstOrDefault(method => method.Name == "Show" && DeveloperEntry.CanCall(method))
        where show is not null
        orderby service.GetType().Name
        select (service, show);

    public static IEnumerable<MethodInfo> StaticPagesOf(Type type) => type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        .Where(method => method.Name.StartsWith("Inspect") && !method.IsGenericMethod && method.GetParameters().Length == 0);

    /// <summary>
    /// Of components only the toolkit's own examples: the game's need their templates. A second singleton would oust the first.
    /// </summary>
    public static bool CanMake(Type type) =>
        typeof(ITAVI).IsAssignableFrom(type) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) is not null
        && type.Namespace != typeof(Workbench).Namespace && !typeof(Singleton.ITwSingleton).IsAssignableFrom(type)
        && (!type.IsSubclassOf(typeof(Component)) || type.Namespace!.StartsWith(typeof(tavi).Namespace!));

    private static IEnumerable<object> Running()
    {
        var api = ApplicationRoot.Context?.Api;
        IEnumerable<object> ofGame = api?.Services is { } services ? [.. services.List, .. FieldsOf(services), .. api.Hubs] : [];
        return ofGame.Concat(Singleton.GetAll<object>()).Where(service => service.Exists()).Distinct();
    }

    private static IEnumerable<object> FieldsOf(object owner) =>
        owner.GetType()
            .GetFields(OwnFields)
            .Where(field => !field.FieldType.IsValueType)
            .Select(field => field.GetValue(owner))
            .OfType<object>();

    private static bool HasSomething(object thing) => thing is ITAVI || DeveloperEntry.Of(thing.GetType()).Length > 0;

    private static IEnumerable<WorkbenchItem> Offered(IEnumerable<WorkbenchItem> items) =>
        items.Where(item => HasSomething(item.Subject)).DistinctBy(item => item.Subject, ReferenceEqualityComparer.Instance)
            .OrderBy(item => item.Name, StringComparer.Ordinal);
}
