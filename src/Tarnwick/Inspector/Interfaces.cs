namespace Tarnwick.Inspector;

/// <summary>Draws its own developer page.</summary>
public interface ITAVI
{
    void Inspect();
}

/// <summary>Draws itself as one row of a list.</summary>
public interface ITAVI_ListInspect
{
    /// <param name="edited">The entry that is open, -1 for none. Setting it to <paramref name="index"/> opens this one.</param>
    /// <param name="index">The place of this row in the list.</param>
    void InspectInList(ref int edited, int index);
}

/// <summary>Has a text by which people recognise it. Its first line is shown.</summary>
public interface IGotReadOnlyName
{
    string? GetReadOnlyName();
}

/// <summary>Has a name that can be changed where it is shown.</summary>
public interface IGotName
{
    string? NameForInspector { get; set; }
}

/// <summary>Has a number of its own, whatever its place in a list.</summary>
public interface IGotIndex
{
    int IndexForInspector { get; set; }
}

/// <summary>Holds a number of things, told behind its name.</summary>
public interface IGotCount
{
    int GetCount();
}

/// <summary>Can be found by more than its name.</summary>
public interface ISearchable
{
    IEnumerator<object?> SearchKeywordsEnumerator();
}

/// <summary>Can say that something is wrong with it.</summary>
public interface INeedAttention
{
    /// <summary>The warning, or null when all is well.</summary>
    string? NeedAttention();
}

/// <summary>Can say whether a drop-down should offer it.</summary>
public interface IInspectorDropdown
{
    bool ShowInInspectorDropdown();
}

/// <summary>Draws handles into the scene.</summary>
public interface ITAVI_Handles
{
    void OnSceneDraw();
}
