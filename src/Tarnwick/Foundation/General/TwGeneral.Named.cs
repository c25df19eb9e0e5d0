namespace Tarnwick.Foundation.General;

// Adds elements to lists in which no name or number may occur twice.
public static partial class TwGeneral
{
    public static T AddWithUniqueNameAndIndex<T>(List<T> list)
        where T : new() => AddWithUniqueNameAndIndex(list, "New " + ToTaviStringType(typeof(T)));

    public static T AddWithUniqueNameAndIndex<T>(List<T> list, string name)
        where T : new() => AddWithUniqueNameAndIndex(list, new T(), name);

    /// <summary>Adds an element. It keeps its name if that is unique, and otherwise gets the given one.</summary>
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

    /// <summary>Raises the number of an element above those of all others in the list.</summary>
    public static void AssignUniqueIndex<T>(IReadOnlyList<T> list, T el)
    {
        if (el is not IGotIndex indexed)
            return;
        var others = list.Where(other => !Equals(other, el)).OfType<IGotIndex>();
        indexed.IndexForInspector = others.Select(other => other.IndexForInspector + 1).Append(indexed.IndexForInspector).Max();
    }

    /// <summary>Adds a number to the name of an element if another one has the same name.</summary>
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
    /// Whether an object may be added to a list. For a scene object, its component of the right type is used. If T lists or tags its
    /// subclasses, only those are allowed.
    /// </summary>
    /// <param name="list">The list to which the object would be added.</param>
    /// <param name="obj">The object to add.</param>
    /// <param name="conv">The object, or its component, as an element of the list.</param>
    /// <param name="onlyIfNew">Whether objects that are already in the list are refused.</param>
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

    /// <summary>Returns the elements with these names. If a name is given twice, its elements are returned twice.</summary>
    public static List<T> SelectByNames<T>(IEnumerable<T> elements, IEnumerable<string> names)
        where T : IGotName => [.. elements.Join(names, e => e.NameForInspector, name => name, (e, _) => e)];
}
