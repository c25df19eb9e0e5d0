using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tarnwick.Inspector;

// Finds the names of objects for display.
public static partial class tavi
{
    /// <summary>Returns the name of a value for lists, labels and log entries. It is never null.</summary>
    public static string GetNameForInspector<T>(T? obj) => obj switch
    {
        null or IMortal { IsDestroyed: true } => TwGeneral.F("NULL ({0})", typeof(T)),
        string text => text,
        SceneObject or Component or Texture or Sprite or Material => GetNameForInspector_Uobj(obj),
        Effect shader => shader.Name,
        Enum member => TwGeneral.AddSpacesToSentence(member.ToString()),

        // The default name would cut these values at their decimal point.
        decimal or TimeSpan or DateTime or Vector2 or Vector3 or Vector4 or Quaternion or Color or Rect => obj.ToString() ?? "",
        _ when obj.GetType().IsPrimitive => obj.ToString() ?? "",
        _ => TryNamePair(obj) ?? DefaultName(obj),
    };

    /// <summary>Returns the name of a scene object or component, even if it has been destroyed.</summary>
    public static string GetNameForInspector_Uobj<T>(T? obj)
    {
        if (obj is null)
            return TwGeneral.F("NULL UObj {0}", typeof(T));
        if (!obj.Exists())
            return TwGeneral.F("Destroyed UObj {0}", typeof(T));
        if (ToTaviStringInterfacePart(obj, out var name))
            return name;
        return obj switch
        {
            Component component => TwGeneral.F("{0} on {1}", TwGeneral.ToTaviStringType(component.GetType()), component.Object.Name),
            _ => EngineName(obj) ?? DefaultName(obj),
        };
    }

    /// <summary>Finds the name that an object defines for itself. Returns false if there is none.</summary>
    public static bool ToTaviStringInterfacePart(object obj, [NotNullWhen(true)] out string? name)
    {
        name = FirstLineOf((obj as IGotReadOnlyName)?.GetReadOnlyName()) ?? FirstLineOf((obj as IGotName)?.NameForInspector);
        return name is not null;
    }

    /// <summary>Calls the action with key and value if the value is a key-value pair.</summary>
    public static bool TryProcessKeyValuePair(object? value, Action<object?, object?> ifPairAction)
    {
        if (value?.GetType() is not { IsGenericType: true } type || type.GetGenericTypeDefinition() != typeof(KeyValuePair<,>))
            return false;
        ifPairAction(type.GetProperty("Key")!.GetValue(value), type.GetProperty("Value")!.GetValue(value));
        return true;
    }

    /// <summary>Returns the text of an entry in a drop-down list. If the name is empty, the index is shown.</summary>
    public static string CompileSelectionName<T>(
        int index, T? obj, bool showIndex, bool stripSlashesAndDots = false, bool dotsToSlashes = true)
    {
        var name = GetNameForInspector(obj);
        if (stripSlashesAndDots)
            name = TwGeneral.SimplifyDirectory(name);

        // The decimal point of a number isn't part of a path.
        if (dotsToSlashes && obj is not (float or double or decimal))
            name = name.Replace('.', '/');
        return showIndex || name.Length == 0 ? TwGeneral.F("{0}: {1}", index, name) : name;
    }

    public static T? GetByIGotName<T>(this List<T>? lst, string? name)
        where T : IGotName? => lst is null ? default : lst.Find(element => element.Exists() && element.NameForInspector == name);

    public static int CountForInspector<T>(this List<T> lst)
        where T : IGotCount? => lst.Sum(element => element.Exists() ? element.GetCount() : 0);

    public static bool IsDefaultOrNull<T>([NotNullWhen(false)] T? obj) => IsNullOrDestroyed_Obj(obj) || TwGeneral.IsDefaultOrNull(obj);

    public static V? TryGetElementByIndex<T, V>(Dictionary<T, V>? list, int index, V? defaultValue = default)
        where T : notnull =>
            list is not null && index >= 0 && index < list.Count ? TwGeneral.GetElementAt(list, index).Value : defaultValue;

    public static void AddOrReplaceByIGotIndex<T>(this List<T> list, [DisallowNull] T newElement)
        where T : IGotIndex?
    {
        var number = newElement.IndexForInspector;
        var place = list.FindIndex(element => element?.IndexForInspector == number);
        if (place < 0)
            list.Add(newElement);
        else
            list[place] = newElement;
    }

    private static string? TryNamePair(object value)
    {
        string? pair = null;
        TryProcessKeyValuePair(value, (key, held) =>
        {
            var (k, v) = (GetNameForInspector(key), GetNameForInspector(held));
            pair = v.Contains(k, StringComparison.Ordinal) ? v : TwGeneral.F("({0}: {1})", k, v);
        });
        return pair;
    }

    private static string DefaultName(object obj)
    {
        if (ToTaviStringInterfacePart(obj, out var name))
            return name;
        name = TwGeneral.AddSpacesToSentence(TwGeneral.SimplifyTypeName(obj.ToString()));
        return obj is IGotCount counted ? $"{name} [{counted.GetCount()}]" : name;
    }

    private static string? FirstLineOf(string? text) => string.IsNullOrEmpty(text) ? null : TwGeneral.FirstLine(text);
}
