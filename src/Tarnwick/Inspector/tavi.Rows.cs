/*
 * Draws one row for an element and records whether the user touched it, so that it can be
 * highlighted next time. Elements that may be values go through InspectValueInCollection, which
 * edits a copy; the wrappers for lists, sets and arrays then store the copy. Objects in lists go
 * through InspectClassInList, which edits them directly. Both tint the row first, let the element
 * draw its own row if it can, and finish with EndElementRow, which resets the colour and remembers
 * the touched element.
 */
namespace Tarnwick.Inspector;

// Draws an element of a collection as a row, depending on the interfaces of the element. The caller ends the row.
public static partial class tavi
{
    /// <summary>The width that is kept free for the buttons next to a row's name.</summary>
    private const int RoomForButtons = 62;

    /// <summary>
    /// Edits el in the caller's variable. A caller that passes a copy must store it again if the
    /// result is true.
    /// </summary>
    public static ChangesToken InspectValueInCollection<T>(ref T el, int index, ref int inspected, CollectionInspectorMeta? listMeta = null)
    {
        var changes = ChangeTrackStart();
        // Without listMeta the comparison is with null, so the row isn't highlighted. A
        // highlighted row counts as touched, which keeps it marked until another row takes over.
        var isTouched = Highlight(listMeta?.previouslyInspectedElement == index);
        if (IsNullOrDestroyed_Obj(el))
        {
            // Metadata for this index may draw its own field and fill the gap. Otherwise a text
            // such as "3: NULL" with the type name is shown, but not for engine types.
            if (listMeta?[index] is { } data)
                isTouched |= data.TAVI_inList(ref el);
            else if (!TwEngine.IsEngineObject(typeof(T)))
                MissingLabel<T>(index, 150).Write();
        }
        else if (el is ITAVI_ListInspect row)
        {
            DrawOwnRow(row, ref inspected, index);
            // For a struct, row is a boxed copy, so the edits must be copied back. For an object,
            // this assigns the same reference.
            if (changes)
                el = (T)row;
            isTouched |= changes || inspected == index;
        }
        else
        {
            isTouched |= DrawPlainRow(ref el, index, ref inspected, listMeta);
        }

        EndElementRow(el, index, listMeta?.inspectedElement_Internal ?? -1, isTouched, listMeta);
        return changes;
    }

    public static ChangesToken InspectValueInList<T>(
        T el, List<T> list, int index, ref int inspected, CollectionInspectorMeta? listMeta = null)
    {
        var edited = el;
        var changed = InspectValueInCollection(ref edited, index, ref inspected, listMeta);
        // Drawing the row may have shortened the list, so the index is checked again before the
        // element is stored.
        if (changed && IsAnother(el, edited) && index < list.Count)
            list[index] = edited;
        return changed;
    }

    /// <summary>
    /// May remove and add elements during the call, so the caller must not be enumerating the set
    /// itself.
    /// </summary>
    public static ChangesToken InspectValueInHashSet<T>(
        T el, HashSet<T> list, int index, ref int inspected, CollectionInspectorMeta? listMeta = null)
    {
        var edited = el;
        var changed = InspectValueInCollection(ref edited, index, ref inspected, listMeta);
        if (changed)
            Replace(list, el, edited);
        return changed;
    }

    public static ChangesToken InspectValueInArray<T>(ref T[] array, int index, ref int inspected, CollectionInspectorMeta? listMeta = null)
    {
        var edited = array[index];
        var changed = InspectValueInCollection(ref edited, index, ref inspected, listMeta);
        // The array is passed by reference and may have been replaced by a shorter one while the
        // row was drawn.
        if (changed && index < array.Length)
            array[index] = edited;
        return changed;
    }

    private static string TypeName<T>() => TwGeneral.ToTaviStringType(typeof(T));

    private static TextLabel MissingLabel<T>(int index, int width = -1) =>
        TwGeneral.F("{0}: NULL {1}", NumberText(index), TypeName<T>()).TaviLabel(width);

    /// <summary>Whether an edited element must be stored: objects are edited directly, but values are edited as a copy.</summary>
    private static bool IsAnother<T>(T before, T after) => typeof(T).IsValueType || !ReferenceEquals(before, after);

    /// <summary>
    /// A changed value has another hash code, so it can't be edited inside the set. Adding does
    /// nothing if the new value is already present: changing 1 to 2 in {1, 2} leaves {2}. If the
    /// old value is gone, the new one isn't added.
    /// </summary>
    private static void Replace<T>(HashSet<T> set, T before, T after)
    {
        if (IsAnother(before, after) && set.Remove(before))
            set.Add(after);
    }

    private static bool Highlight(bool wasTouchedLast)
    {
        // The tint stays active for everything drawn after it until EndElementRow resets it.
        if (wasTouchedLast)
            SetBgColor(PreviousInspectedColor);
        return wasTouchedLast;
    }

    /// <summary>Returns the warning of an element, and tints its row if there is one.</summary>
    private static string? WarningOf(object element)
    {
        // Called after Highlight, so the warning colour replaces that of the last touched row.
        if (NeedsAttention(element, out var warning))
            SetBgColor(AttentionColor);
        return warning;
    }

    /// <summary>
    /// The warning icon takes the place of the enter icon and has the warning as its tooltip.
    /// Clicking either one opens the element.
    /// </summary>
    private static bool EnterElementClick(string? warning) =>
        warning is null ? Icon.Enter.ClickUnFocus(Msg.InspectElement) : Icon.Warning.ClickUnFocus(warning);

    private static bool ElementNameClick<T>(T element, string toolTip, int room = RoomForButtons) =>
        GetNameForInspector(element).TaviLabel(toolTip, RemainingLength(room)).ClickLabel();

    /// <summary>
    /// An error in one row is shown in its place, and the rows after it are still drawn. The exit
    /// exception passes through.
    /// </summary>
    private static void DrawOwnRow(ITAVI_ListInspect row, ref int inspected, int index)
    {
        try
        {
            row.InspectInList(ref inspected, index);
        }
        catch (Exception e) when (!IsExitGUIException(e))
        {
            Write(e);
        }
    }

    /// <summary>Draws a row for an element that doesn't draw its own. Returns true if the element was renamed or opened.</summary>
    private static bool DrawPlainRow<T>(ref T el, int index, ref int inspected, CollectionInspectorMeta? meta)
    {
        var warning = WarningOf(el!);
        var (renames, enters) = (false, false);
        if (el is IGotName named)
        {
            var name = named.NameForInspector;
            // The assignment inside the condition is intended: it keeps the result for the return
            // value. A struct is renamed in its box, which is then copied back to el.
            if (renames = EditDelayed(ref name))
            {
                named.NameForInspector = name;
                el = (T)named;
            }

            // Index and count are joined into one label after the name field. Index 4 with three
            // elements gives "4: [x3] ".
            var number = el is IGotIndex numbered ? $"{numbered.IndexForInspector}: " : "";
            (number + (el is IGotCount counted ? TwGeneral.F("[x{0}] ", counted.GetCount()) : "")).TaviLabel(70).Write();
        }
        else if (el is not IMortal)
        {
            // Only elements that aren't IMortal get a clickable name here. An IMortal without
            // IGotName shows just the icon below.
            enters = ElementNameClick(el, meta is not null || el is ITAVI ? "Inspect" : Msg.InspectElement.GetText());
        }

        // The operator |= always calls the method, so the icon is drawn even if the name was
        // clicked.
        if (enters |= EnterElementClick(warning))
            inspected = index;
        if (meta?[CollectionInspectParams.showCopyPasteOptions] == true)
            CopyPaste.InspectOptionsFor(ref el);
        return renames || enters;
    }

    /// <summary>
    /// Remembers the touched row by reference if there is no metadata, otherwise by index. An open
    /// element wins over a touched one: with inspected 4 and index 2, 4 is stored; with -1 and a
    /// touch, 2 is stored.
    /// </summary>
    private static void EndElementRow(object? element, int index, int inspected, bool isTouched, CollectionInspectorMeta? meta)
    {
        RestoreBGColor();
        if (meta is null && isTouched)
            collectionInspector.previouslyEntered = element;
        else if (inspected != -1 || isTouched)
            meta?.previouslyInspectedElement = inspected != -1 ? inspected : index;
    }

    public sealed partial class CollectionInspector
    {
        /// <summary>Draws the row of an object, in which it can be renamed.</summary>
        public ChangesToken InspectClassInList<T>(List<T> list, int index, ref int inspected, CollectionInspectorMeta? listMeta = null)
            where T : class?
        {
            var changes = ChangeTrackStart();
            var element = list[index];
            // Without the test for null, every null element would be highlighted as long as
            // previouslyEntered is null.
            var isTouched = Highlight(
                listMeta is null ? element is not null && element == previouslyEntered : listMeta.previouslyInspectedElement == index);
            if (IsNullOrDestroyed_Obj(element))
            {
                // Unlike edits inside an object, filling a gap creates a new reference, which must
                // be stored in the list.
                if (listMeta?[index] is not { } data)
                    MissingLabel<T>(index).Write();
                else if (data.TAVI_inList(ref element))
                    list[index] = element;
            }
            else if (element is ITAVI_ListInspect row)
            {
                // The object is edited directly, so the list needs no update, only the mark on the
                // object.
                DrawOwnRow(row, ref inspected, index);
                if (changes)
                    SetToDirty_Obj(element);
            }
            else if (DrawClassRow(list, index, listMeta))
            {
                inspected = index;
            }

            EndElementRow(element, index, inspected, isTouched || changes || inspected == index, listMeta);
            return changes;
        }

        /// <summary>Draws a row for an object that doesn't draw its own. Returns true if it was opened.</summary>
        private static bool DrawClassRow<T>(List<T> list, int index, CollectionInspectorMeta? meta)
            where T : class?
        {
            // Not null here, because InspectClassInList has already dealt with missing elements.
            object element = list[index]!;
            var (warning, enters) = (WarningOf(element), false);
            if (element is IGotIndex numbered)
                NumberText(numbered.IndexForInspector).TaviLabel(20).Write();
            // Through calls the setter only if the name differs. Its result can be ignored,
            // because the tracker of the caller reports the edit, while this method reports only
            // opening.
            if (element is IGotName named)
                Through(named.NameForInspector, name => named.NameForInspector = name, Edit);
            else if (element is IMortal)
                DrawObjectField(list, index);
            else if (meta is null && element is not ITAVI)
                enters = ElementNameClick(element, Msg.InspectElement.GetText());
            else
                enters = ElementNameClick(element, "Inspect", RoomForButtons + 40);
            enters |= EnterElementClick(warning);
            // DrawObjectField already draws a highlight button for a texture, so a second one is
            // avoided.
            if (element is not Texture)
                ClickHighlight(element);
            return enters;
        }

        private static void DrawObjectField<T>(List<T> list, int index)
            where T : class?
        {
            // Held as object because Edit with a type needs a reference to object. The cast brings
            // a chosen element back to the list's type.
            object? element = list[index];
            if (Edit(ref element, typeof(T)))
                list[index] = (T)element!;
            // Runs after the field, so it uses the chosen element. A texture gets a highlight
            // button with its picture in place of a name field.
            _ = element is Texture picture ? ClickHighlight(picture, picture) : Try_NameInspect(element, out _);
        }
    }
}
