/*
 * Draws and edits lists on developer pages. The Edit_List overloads lead to DrawList, which resets
 * an index that is out of range and then shows one view: the open element, the edit mode, or the
 * rows with their options for adding. Lists of IMortal objects go through
 * Edit_or_select_List_UObj, which has its own rows and corrects a bad index in another way. The
 * Enter_ methods put such a list behind a header of the current Context. An index of -1 stands for
 * no open element; it is passed by reference so that the drawing code can change it.
 */
namespace Tarnwick.Inspector;

// Draws lists whose elements can be opened. An element stays open only if the caller stores its index, or if the list has settings.
public static partial class tavi
{
    public static ChangesToken Edit_List<T>(List<T>? list) => Edit_List(list, out _);

    public static ChangesToken Edit_List<T>(List<T>? list, ref int inspected) => Edit_List(list, ref inspected, out _);

    public static ChangesToken Edit_List<T>(List<T>? list, out T? added)
    {
        // Each call starts at -1, so DrawList goes to the rows or the edit mode here, and an index
        // written by a row is dropped on return.
        var inspected = -1;
        return Edit_List(list, ref inspected, out added);
    }

    /// <summary>
    /// Without settings, Remembered does nothing and the index lives only in the caller's variable.
    /// The overloads that take settings pass a field of that same object as the index, so it
    /// already holds the new value when OnChanged runs.
    /// </summary>
    public static ChangesToken Edit_List<T>(List<T>? list, ref int inspected, out T? added, CollectionInspectorMeta? listMeta = null) =>
        DrawList(list, ref inspected, null, out added, listMeta).Remembered(listMeta);

    public static ChangesToken Edit_List<T>(this TextLabel label, List<T>? list) => label.Edit_List(list, out _);

    public static ChangesToken Edit_List<T>(this TextLabel label, List<T>? list, ref int inspected) =>
        label.Edit_List(list, ref inspected, out _);

    public static ChangesToken Edit_List<T>(this TextLabel label, List<T>? list, out T? added)
    {
        var inspected = -1;
        return label.Edit_List(list, ref inspected, out added);
    }

    public static ChangesToken Edit_List<T>(this TextLabel label, List<T>? list, ref int inspected, out T? added)
    {
        // The header gets the index by reference before the list is drawn, so a change made there
        // takes effect in this pass. It is disposed when the method returns, after the last row.
        using var header = collectionInspector.Write_Search_ListLabel(label, ref inspected, list);
        return Edit_List(list, ref inspected, out added);
    }

    public static ChangesToken Edit_List<T>(this CollectionInspectorMeta? listMeta, List<T>? list)
    {
        // The result of Edit_List is dropped below and this tracker reports the changes instead,
        // so it has to start before anything is drawn.
        var changes = ChangeTrackStart();
        using var header = collectionInspector.Write_Search_ListLabel(listMeta, list);
        if (listMeta is null)
            "List MEta is Null".TaviLabel().WriteWarning();
        else
            Edit_List(list, ref listMeta.inspectedElement_Internal, out _, listMeta);
        return changes;
    }

    public static ChangesToken Edit_List<T>(this CollectionInspectorMeta listMeta, List<T>? list, out T? added)
    {
        using var header = collectionInspector.Write_Search_ListLabel(listMeta, list);
        // The field itself is passed, not a copy, so an opened row stays open for as long as the
        // caller keeps the settings object.
        return Edit_List(list, ref listMeta.inspectedElement_Internal, out added, listMeta);
    }

    /// <param name="types">The types for new elements, which replace the button for adding.</param>
    public static ChangesToken Edit_List<T>(
        List<T>? list, ref int inspected, TaggedTypes.DerrivedList types, out T? added, CollectionInspectorMeta? listMeta = null) =>
        DrawList(list, ref inspected, types, out added, listMeta).Remembered(listMeta);

    public static ChangesToken Edit_List<T>(
        this TextLabel label, List<T>? list, ref int inspected, TaggedTypes.DerrivedList types, out T? added)
    {
        using var header = collectionInspector.Write_Search_ListLabel(label, ref inspected, list);
        return Edit_List(list, ref inspected, types, out added);
    }

    public static ChangesToken Edit_List<T>(this CollectionInspectorMeta listMeta, List<T>? list, TaggedTypes.DerrivedList types) =>
        listMeta.Edit_List(list, types, out _);

    public static ChangesToken Edit_List<T>(
        this CollectionInspectorMeta listMeta, List<T>? list, TaggedTypes.DerrivedList types, out T? added)
    {
        using var header = collectionInspector.Write_Search_ListLabel(listMeta, list);
        return Edit_List(list, ref listMeta.inspectedElement_Internal, types, out added, listMeta);
    }

    public static ChangesToken Edit_List_UObj<T>(List<T>? list)
        where T : class?, IMortal?
    {
        var inspected = -1;
        return Edit_or_select_List_UObj(list, ref inspected);
    }

    public static ChangesToken Edit_List_UObj<T>(this TextLabel label, List<T>? list)
        where T : class?, IMortal?
    {
        var inspected = -1;
        return label.Edit_List_UObj(list, ref inspected);
    }

    public static ChangesToken Edit_List_UObj<T>(this TextLabel label, List<T>? list, ref int inspected)
        where T : class?, IMortal?
    {
        using var header = collectionInspector.Write_Search_ListLabel(label, ref inspected, list);
        return Edit_or_select_List_UObj(list, ref inspected);
    }

    public static ChangesToken Edit_or_select_List_UObj<T>(List<T>? list, ref int inspected, CollectionInspectorMeta? listMeta = null)
        where T : class?, IMortal?
    {
        var (changes, inspector) = (ChangeTrackStart(), collectionInspector);
        // This returns before the index is touched, so a list that is null for a while doesn't
        // cost the caller its open element.
        if (inspector.CollectionIsNull(list))
            return ChangesToken.False;
        var before = inspected;
        // A bad index moves to the nearest valid one instead of closing: with 3 elements, 5
        // becomes 2 and the last element is shown. For an empty list both limits are -1, so Clamp
        // gets a valid range and returns -1.
        inspected = Math.Clamp(inspected, -1, list.Count - 1);
        changes.Feed(inspected != before);
        // IsInEditMode draws its button as well as testing the mode, so the order of these
        // branches keeps that button away while an element is open.
        if (inspected != -1)
            inspector.ExitOrDrawTAVI(list, ref inspected);
        else if (IsInEditMode(list, listMeta))
            inspector.List_DragAndDropOptions(list, listMeta);
        else
            DrawObjectRows(list, ref inspected, listMeta);
        Nl();
        return changes;
    }

    public static ChangesToken Enter_List<T>(this CollectionInspectorMeta meta, List<T>? list)
    {
        // The place is held until the method returns, so headers drawn meanwhile in the same
        // context don't move it on. Testing canSkip first keeps this header undrawn while another
        // page is open.
        using var place = Context.IncrementDisposible(out var canSkip);
        return !canSkip && EnterInternal.isEntered_HeaderPart(meta, list) ? meta.Edit_List(list).Nl() : ChangesToken.False;
    }

    public static ChangesToken Enter_List<T>(this TextLabel label, List<T>? list)
    {
        var inspected = -1;
        return label.Enter_List(list, ref inspected);
    }

    public static ChangesToken Enter_List<T>(this TextLabel label, List<T>? list, ref int inspected) =>
        label.Enter_List(list, ref inspected, out _);

    public static ChangesToken Enter_List<T>(this TextLabel label, List<T>? list, ref int inspectedElement, out T? added)
    {
        // Set before the early return, so the caller gets the default value whenever the list
        // isn't drawn.
        added = default;
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        Context.Internal_isEntered_ListIcon(label, list, ref inspectedElement);
        // The state is read again after the header, so a click that opens the page shows the list
        // in the same pass.
        if (Context.IsEnteredCurrent)
            label.Edit_List(list, ref inspectedElement, out added);
        return changes;
    }

    public static ChangesToken Enter_List_UObj<T>(this TextLabel label, List<T>? list)
        where T : class?, IMortal?
    {
        // IsEntered_ListIcon asks for a place too. Since this one is already held, the inner call
        // doesn't move on, and both work on the same header.
        using var place = Context.IncrementDisposible(out var canSkip);
        return !canSkip && label.IsEntered_ListIcon(list) ? label.Edit_List_UObj(list).Nl() : ChangesToken.False;
    }

    public static StateToken IsEntered_ListIcon<T>(this TextLabel txt, List<T>? list)
    {
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return StateToken.False;
        if (collectionInspector.CollectionIsNull(list))
        {
            // If the page stayed open without a list, the context would go on skipping its other
            // headers.
            Context.Leave();
            return StateToken.False;
        }

        // EnterInternal.IsEntered flips a variable, so the context's state goes through a local
        // and is written back only after a click. For a closed header that is clicked, isEntered
        // turns true while wasEntered stays false, and the context opens.
        bool wasEntered = Context.IsEnteredCurrent, isEntered = wasEntered;
        EnterInternal.IsEntered(Icon.List, txt.AddCount(list, wasEntered), ref isEntered, showLabelIfTrue: false);
        if (isEntered != wasEntered)
            Context.IsEnteredCurrent = new(isEntered);
        return new(isEntered);
    }

    /// <summary>Stores the open index in the preferences, because rows write it directly into the settings.</summary>
    private static ChangesToken Remembered(this ChangesToken changed, CollectionInspectorMeta? meta)
    {
        if (changed)
            meta?.OnChanged();
        return changed;
    }

    /// <summary>Draws the button for edit mode. While that is on, it also draws the list in edit mode and returns true.</summary>
    private static bool IsInEditMode<T>(List<T> list, CollectionInspectorMeta? meta = null)
    {
        collectionInspector.Edit_List_Order(list, meta);
        // Compared by reference, so another list with equal elements doesn't match. The test
        // follows the call above, so a switch made there counts at once.
        return collectionInspector.reordering == list;
    }

    /// <summary>
    /// Valid values run from -1 to count - 1. With 3 elements, 2 stays open, while 3 or -2 becomes
    /// -1 and is reported as a change. An empty list leaves only -1.
    /// </summary>
    private static void CloseIfGone(ref int inspected, int count, ChangesTracker changes)
    {
        if (inspected >= -1 && inspected < count)
            return;
        inspected = -1;
        changes.Feed(true);
    }

    private static ChangesToken DrawList<T>(
        List<T>? list, ref int inspected, TaggedTypes.DerrivedList? types, out T? added, CollectionInspectorMeta? meta)
    {
        var (changes, inspector) = (ChangeTrackStart(), collectionInspector);
        added = default;
        if (inspector.CollectionIsNull(list))
            return changes;
        CloseIfGone(ref inspected, list.Count, changes);
        if (inspected != -1)
        {
            inspector.ExitOrDrawTAVI(list, ref inspected);
        }
        else if (!IsInEditMode(list, meta))
        {
            // Given types replace both plain ways of adding, the one above the rows and the one
            // below; new elements then come from the typed options alone.
            if (types is null)
                inspector.TryShowListAddNewOption(list, ref added, meta);
            DrawElementRows(list, ref inspected, meta, showsDestroyed: types is not null);
            if (types is null)
                inspector.TryShowListCreateNewOptions(list, ref added, meta);
            else
                inspector.TryShowListCreateNewOptions(list, ref added, types, meta).Nl();
            CopyPaste.InspectOptions<T>(meta);
        }

        Nl();
        return changes;
    }

    private static void DrawElementRows<T>(List<T> list, ref int inspected, CollectionInspectorMeta? meta, bool showsDestroyed)
    {
        // The loop keeps no counter: the rows rely on InspectedIndex matching the element that
        // InspectionIndexes has just returned.
        foreach (var element in collectionInspector.InspectionIndexes(list, meta))
        {
            // With types, only a null reference counts as missing, so a destroyed object still
            // gets its row. Otherwise destroyed objects are treated like null. A missing element
            // gets a text chosen by the list's element type, or an empty line if IsComponentType
            // holds.
            if (showsDestroyed ? element is not null : !IsNullOrDestroyed_Obj(element))
                InspectValueInList(element, list, InspectedIndex, ref inspected, meta);
            else if (!Utils.IsComponentType(list, InspectedIndex))
                (TwEngine.IsEngineObject(typeof(T)) ? "use edit_List_UObj" : "is NUll").TaviLabel().Write();
            Nl();
        }
    }

    private static void DrawObjectRows<T>(List<T> list, ref int inspected, CollectionInspectorMeta? meta)
        where T : class?
    {
        collectionInspector.ListAddEmptyClick(list, meta);
        foreach (var element in collectionInspector.InspectionIndexes(list, meta))
        {
            // Null or destroyed elements get no text here, but the line break below still leaves
            // an empty line for them.
            if (!IsNullOrDestroyed_Obj(element))
                collectionInspector.InspectClassInList(list, InspectedIndex, ref inspected, meta);
            Nl();
        }

        CopyPaste.InspectOptions<T>(meta);
    }
}
