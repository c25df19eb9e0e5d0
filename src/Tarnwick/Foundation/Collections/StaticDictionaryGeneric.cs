namespace Tarnwick.Foundation.Collections;

/// <summary>A fixed set of things by their names. Two of one name are an error.</summary>
public partial class StaticDictionaryGeneric<T>(params T[]? elements)
    where T : IGotName
{
    public Dictionary<string, T> AllElements { get; } = (elements ?? []).ToDictionary(element => element.NameForInspector ?? "");
}
