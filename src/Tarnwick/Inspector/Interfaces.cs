namespace Tarnwick.Inspector;

/// <summary>An object that draws its own developer page.</summary>
public interface ITAVI
{
    void Inspect();
}

/// <summary>An object that draws its own row in a list.</summary>
public interface ITAVI_ListInspect
{
    /// <param name="edited">The index of the open entry; -1 for none. Setting it to <paramref name="index"/> opens this entry.</param>
    /// <param name="index">The index of this row in the list.</param>
    void InspectInList(ref int edited, int index);
}

/// <summary>An object with a name for display. Only the first line is shown.</summary>
public interface IGotReadOnlyName
{
    string? GetReadOnlyName();
}

/// <summary>An object with a name that can be edited where it is shown.</summary>
public interface IGotName
{
    string? NameForInspector { get; set; }
}

/// <summary>An object with its own number, regardless of its position in a list.</summary>
public interface IGotIndex
{
    int IndexForInspector { get; set; }
}

/// <summary>An object that contains other things. Their number is shown with its name.</summary>
public interface IGotCount
{
    int GetCount();
}

/// <summary>An object that can be found by further search words besides its name.</summary>
public interface ISearchable
{
    IEnumerator<object?> SearchKeywordsEnumerator();
}

/// <summary>An object that can report problems with itself.</summary>
public interface INeedAttention
{
    /// <summary>Returns a warning, or null if there is no problem.</summary>
    string? NeedAttention();
}

/// <summary>An object that decides whether it appears in drop-down lists.</summary>
public interface IInspectorDropdown
{
    bool ShowInInspectorDropdown();
}

/// <summary>An object that draws handles in the scene.</summary>
public interface ITAVI_Handles
{
    void OnSceneDraw();
}
