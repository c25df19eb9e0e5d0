namespace Tarnwick.Foundation.General;

// Lists whose elements have names or numbers that must not occur twice.
public static partial class TwGeneral
{
    public static T AddWithUniqueNameAndIndex<T>(List<T> list)
        where T : new() => AddWithUniqueNameAndIndex(list, "New " + ToTaviStringType(typeof(T)));

    public static T AddWithUniqueNameAndIndex<T>(List<T> list, string name)
        where T : new() => AddWithUniqueNameAndIndex(list, new T(), name);

    /// <summary>Adds an element. It keeps its own name when nobody else has it, and takes the given one otherwise.</summary>
    public static T AddWithUniqueNameAndIndex<T>(List<T> list, T e, string name)
    {
        AssignUniqueIndex(list, e);
        if (e is IGotName named)
        {
            var own = named.NameForInspector;
            if (string.IsNullOrEmpty(own) || list.OfType<IGotName>().Any(other => other.NameForInspector == own))
                named.NameForInspector = name;
        }

        list.Add(e);
        AssignUniqueNameIn(e, list);
        return e;
    }

    /// <summary>Raises the element's own number above all others.</summary>
    public static void AssignUniqueIndex<T>(IReadOnlyList<T> list, T el)
    {
        if (el is not IGotIndex indexed)
            return;
        var others = list.Where(other => !Equals(other, el)).OfType<IGotIndex>();
        indexed.IndexForInspector = others.Select(other => other.IndexForInspector + 1).Append(indexed.IndexForInspector).Max();
    }

    /// <summary>Puts a number behind the element's name when another one has the same.</summary>
    public static void AssignUniqueNameIn<T>(T el, IReadOnlyList<T> list)
    {
        if (el is not IGotName named)
            return;
        var taken = list.Where(other => !ReferenceEquals(other, el))
            .OfType<IGotName>()
            .Select(other => other.NameForInspector ?? "")
            .ToHashSet();
        var own = named.NameForInspector ?? "";
        var name = own;
        for (var number = 1; taken.Contains(name); number++)
            name = own + number;
        named.NameForInspector = name;
    }

    /// <summary>
    /// Whether an object may join the list; a scene object stands for its component. Where T lists or tags its subclasses, only
    /// those may.
    /// </summary>
    /// <param name="list">The list.</param>
    /// <param name="obj">What somebody wants to put into it.</param>
    /// <param name="conv">The object as an element of the list.</param>
    /// <param name="onlyIfNew">Refuse what is in the list already.</param>
    public static bool CanAdd<T>(List<T>? list, object? obj, out T? conv, bool onlyIfNew = true)
    {
        conv = obj is T same ? same : default;
        if (list is null || obj is null)
            return false;
        var mayStandIn = obj is SceneObject || typeof(Component).IsAssignableFrom(typeof(T));
        if (conv is null && mayStandIn && TwEngine.TryGetSceneObjectFromObj(obj) is { IsDestroyed: false } carrier)
            conv = carrier.Components.OfType<T>().FirstOrDefault();
        if (IsDefaultOrNull(conv) || TwEngine.IsNullOrDestroyed_Obj(conv))
            return false;
        var classes = typeof(T).TryGetDerivedClasses() ?? TaggedTypes<T>.DerrivedList?.Types;
        if (classes?.Contains(obj.GetType()) == false)
            return false;
        return !onlyIfNew || !list.Contains(conv);
    }

    public static List<T> TryAdd<T>(List<T> list, object? ass, bool onlyIfNew = true)
    {
        if (CanAdd(list, ass, out var element, onlyIfNew))
            list.Add(element!);
        return list;
    }

    /// <summary>The elements that have one of the names, once for each time it is given.</summary>
    public static List<T> SelectByNames<T>(IEnumerable<T> elements, IEnumerable<string> names)
        where T : IGotName => [.. elements.Join(names, e => e.NameForInspector, name => name, (e, _) => e)];
}
