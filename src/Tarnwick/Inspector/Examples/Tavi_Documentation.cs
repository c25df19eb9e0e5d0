/*
 * Draws the manual as a list of entries, through a static method that needs no instance and can be
 * passed on as an action, as Tavi_ExampleComponent does.
 */
namespace Tarnwick.Inspector.Examples;

/// <summary>The manual of the toolkit, drawn with the toolkit itself.</summary>
public static class Tavi_Documentation
{
    public static void Inspect()
    {
        var manual = World.Current.Slot<Manual>();
        manual.EntriesListMeta.Edit_List(manual.Entries);
    }

    /// <summary>
    /// Keeps the entries and the list's settings together between drawings. A new Manual for every
    /// drawing would lose typed text and open elements.
    /// </summary>
    private sealed class Manual
    {
        public List<DocEntry> Entries { get; } =
        [
            new OverviewEntry(), new InterfacesEntry(), new LabelEntry(), new WriteEntry(), new NewLineEntry(), new ChangesEntry(),
            new EditEntry(), new ClickEntry(), new NestedInspectEntry(), new EnterEntry(), new SelectEntry(), new CollectionEntry(),
            new DrawEntry(), new ReturnTypesEntry(),
        ];

        public tavi.CollectionInspectorMeta EntriesListMeta { get; } =
            new("Tavi Guide", allowDeleting: false, showAddButton: false, showEditListButton: false, playerPrefsIndex: "taviFnkInd");
    }
}
