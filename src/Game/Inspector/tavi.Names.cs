using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Inspector;

/// <summary>The developer pages' toolkit. This part finds the text by which people recognise a thing.</summary>
public static partial class tavi
{
    /// <summary>The text that stands for a value in lists, labels and log lines. There is always one.</summary>
    public static string GetNameForInspector<T>(T? obj) => obj switch
    {
        null or IMortal { IsDestroyed: true } => TwGeneral.F("NULL ({0})", typeof(T)),
        string text => text,
        SceneObject or Component => GetNameForInspector_Uobj(obj),
        Enum member => TwGeneral.AddSpacesToSentence(member.ToString()),
        _ when obj.GetType().IsPrimitive => obj.ToString() ?? "",
        _ => TryNamePair(obj) ?? DefaultName(obj),
    };

    /// <summary>The text that stands for a scene object or component, gone or not.</summary>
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
            SceneObject sceneObject => sceneObject.Name,
            Component component => TwGeneral.F("{0} on {1}", TwGeneral.ToTaviStringType(component.GetType()), component.Object.Name),
            _ => DefaultName(obj),
        };
    }

    /// <summary>The name that an object gives itself, if it does.</summary>
    public static bool ToTaviStringInterfacePart(object obj, [NotNullWhen(true)] out string? name)
    {
        name = FirstLineOf((obj as IGotReadOnlyName)?.GetReadOnlyName()) ?? FirstLineOf((obj as IGotName)?.NameForInspector);
        return name is not null;
    }

    /// <summary>Hands key and value to the action when the value is a pair of them.</summary>
    public static bool TryProcessKeyValuePair(object? value, Action<object?, object?> ifPairAction)
    {
        if (value?.GetType() is not { IsGenericType: true } type || type.GetGenericTypeDefinition() != typeof(KeyValuePair<,>))
            return false;
        ifPairAction(type.GetProperty("Key")!.GetValue(value), type.GetProperty("Value")!.GetValue(value));
        return true;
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
