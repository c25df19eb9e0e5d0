/*
 * Serves as the base of the manual's pages: a subclass supplies the introduction and fills
 * Functions, and this class draws both and offers them to the search. While one function is open,
 * the introduction is hidden so that its page stands alone. The example fields give the subclasses
 * sample data for their widgets.
 */
namespace Tarnwick.Inspector.Examples;

/// <summary>A page of the manual, with the functions that it describes.</summary>
/// <param name="searchBy">Additional search words, besides the title and the functions.</param>
internal abstract class DocEntry(string title, params string[] searchBy) : ITAVI, IGotReadOnlyName, ISearchable
{
    protected readonly List<TestClass> exampleList = [.. "ABCDE".Select(letter => new TestClass($"{letter}"))];
    /// <summary>
    /// Keys are lower case and values differ from the list's: "a" leads to "Element A".
    /// </summary>
    protected readonly Dictionary<string, TestClass> exampleDictionary =
        "ABCDE".ToDictionary(letter => $"{char.ToLowerInvariant(letter)}", letter => new TestClass($"Element {letter}"));
    /// <summary>
    /// Neither this nor exampleKey matches an element, so the examples start with nothing selected.
    /// </summary>
    protected int exampleIndex = -1;
    protected string exampleKey = "none";

    private readonly tavi.CollectionInspectorMeta _functionsList =
        new("Functions", allowDeleting: false, showAddButton: false, showEditListButton: false);

    protected List<FunctionData> Functions { get; init; } = [];

    public string GetReadOnlyName() => title;

    public List<FunctionData> GetFunctions() => Functions;

    public void Inspect()
    {
        // -1 means that no function is open.
        if (_functionsList.inspectedElement_Internal == -1)
        {
            Inspect_About();
            tavi.Line();
        }

        if (Functions.Count > 0)
            _functionsList.Edit_List(Functions);
    }

    /// <summary>
    /// Yields the word array and the function list as whole objects, so whoever enumerates them has
    /// to look inside.
    /// </summary>
    public IEnumerator<object?> SearchKeywordsEnumerator()
    {
        if (searchBy.Length > 0)
            yield return searchBy;
        yield return GetFunctions();
    }

    protected abstract void Inspect_About();

    /// <summary>Draws a working widget with its code below.</summary>
    protected static void DrawExample(Action widget, string code)
    {
        // The code is plain text and isn't derived from the widget, so a change to one must be
        // repeated in the other.
        tavi.Line();
        widget();
        tavi.Nl();
        using var indented = tavi.Indent();
        code.TaviLabel().Write_ForCopy(writeAsEditField: true).Nl();
    }

    protected sealed record TestClass(string name)
    {
        public override string ToString() => name;
    }
}
