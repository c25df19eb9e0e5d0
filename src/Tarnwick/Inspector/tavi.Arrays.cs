/*
 * Every array overload ends in the one with the out parameter, which works on the caller's array
 * by reference, because creating or growing an array puts a new one in its place. The index
 * decides what a pass shows: -1 stands for the rows, any other value for the page of one element.
 * Sets follow the same rule. The shared collectionInspector remembers by reference which array is
 * in edit mode. Results come from trackers that are started before drawing and read on return.
 */
namespace Tarnwick.Inspector;

// Draws arrays and sets. Arrays are shown as a whole, and adding an element replaces the array. Sets are shown in pages and can't be
// extended.
public static partial class tavi
{
    public static ChangesToken Edit_Array<T>(ref T[]? array, ref int inspected) => Edit_Array(ref array, ref inspected, out _);

    public static ChangesToken Edit_Array<T>(this TextLabel label, ref T[]? array)
    {
        // The index lives for this call only, so each call starts with the rows and not with an
        // open element.
        var inspected = -1;
        using var header = collectionInspector.Write_Search_ListLabel(label, array);
        return Edit_Array(ref array, ref inspected);
    }

    public static ChangesToken Edit_Array<T>(this CollectionInspectorMeta? listMeta, ref T[]? array)
    {
        // Started before the header, so that a change made while the header is drawn counts too.
        var changes = ChangeTrackStart();
        using var header = collectionInspector.Write_Search_ListLabel(listMeta, array);
        if (listMeta is null)
            "Array Meta is Null".TaviLabel().WriteWarning();
        else
            Edit_Array(ref array, ref listMeta.inspectedElement_Internal, out _, listMeta).Remembered(listMeta);
        return changes;
    }

    public static ChangesToken Edit_Array<T>(ref T[]? array, ref int inspected, out T? added, CollectionInspectorMeta? metaDatas = null)
    {
        Nl();
        var (changes, inspector) = (ChangeTrackStart(), collectionInspector);
        added = default;
        if (array is null)
        {
            if (Msg.Init.F(Msg.Array).TaviLabel().ClickUnFocus().Nl())
                array = [];
            inspector.End();
            return changes;
        }

        // Takes the index by reference and can close the element, so the index is tested only
        // afterwards. If it is -1 by then, the rows follow in the same pass.
        inspector.ExitOrDrawTAVI(array, ref inspected);
        if (inspected != -1)
            return changes;
        OfferGrowing(ref array);
        inspector.Edit_Array_Order(ref array, metaDatas).Nl();
        // In edit mode the order editor stands in for the rows. The comparison comes after that
        // call because the call may replace the array.
        if (inspector._editingArrayOrder == array)
            return changes;
        for (var i = 0; i < array.Length; i++)
            InspectValueInArray(ref array, i, ref inspected, metaDatas).Nl();
        inspector.End();
        return changes;
    }

    public static ChangesToken Enter_Array<T>(this CollectionInspectorMeta meta, ref T[]? array)
    {
        // If the context can be skipped, the short circuit leaves out the header as well as the
        // array.
        using var place = Context.IncrementDisposible(out var canSkip);
        return !canSkip && EnterInternal.isEntered_HeaderPart(meta, array) ? meta.Edit_Array(ref array).Nl() : ChangesToken.False;
    }

    public static ChangesToken Edit_HashSet<T>(HashSet<T>? list, ref int inspected, out T? added, CollectionInspectorMeta? listMeta = null)
    {
        var changes = ChangeTrackStart();
        added = default;
        if (CollectionInspector.TellIfNull(list, "List of {0} is null", typeof(T)))
            return changes;
        // Must run before the index is tested, since it can change it when the set has shrunk.
        CloseIfGone(ref inspected, list.Count, changes);
        if (inspected == -1)
            DrawSetRows(list, ref inspected, listMeta);
        else
            collectionInspector.ExitOrDrawTAVI(list, ref inspected, listMeta);
        Nl();
        return changes;
    }

    /// <summary>Draws a button that adds an element. Edit mode continues with the new array.</summary>
    private static void OfferGrowing<T>(ref T[] array)
    {
        var isNew = TwGeneral.IsNew(typeof(T));
        if (!(isNew ? Icon.Create.ClickUnFocus(Msg.AddNewCollectionElement) : Icon.Add.ClickUnFocus(Msg.AddEmptyCollectionElement)))
            return;
        // Read before the array is replaced: edit mode is tied to the reference, and the new array
        // would no longer match. Growing copies all elements, so two become three, with the new
        // one at index 2.
        var wasEdited = collectionInspector._editingArrayOrder == array;
        array = [.. array, isNew ? Activator.CreateInstance<T>() : default!];
        if (!isNew)
            collectionInspector.SkrollToBottom(array);
        if (wasEdited)
            collectionInspector._editingArrayOrder = array;
    }

    private static void DrawSetRows<T>(HashSet<T> set, ref int inspected, CollectionInspectorMeta? meta)
    {
        foreach (var element in collectionInspector.InspectionIndexes(set, meta))
        {
            if (IsNullOrDestroyed_Obj(element))
                (TwEngine.IsEngineObject(typeof(T)) ? "need to create edit_HashSetFor_UObj" : "is NUll").TaviLabel().Write();
            else
                InspectValueInHashSet(element, set, InspectedIndex, ref inspected, meta);
            Nl();
        }

        CopyPaste.InspectOptions<T>(meta);
    }
}
