namespace Tarnwick.Foundation.Collections;

/// <summary>A fixed set of objects by their names. Two objects with the same name are an error.</summary>
public partial class StaticDictionaryGeneric<T>(params T[]? elements)
    where T : IGotName
{
    public Dictionary<string, T> AllElements { get; } = (elements ?? []).ToDictionary(element => element.NameForInspector ?? "");
}
