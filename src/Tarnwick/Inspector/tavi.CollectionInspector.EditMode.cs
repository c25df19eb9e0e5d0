/*
 * Switches a list or an array into edit mode and draws it there. Edit_List_Order handles the
 * buttons that start and end the mode, then draws the rows and below them a toolbar that works on
 * the marked elements. Edit_Array_Order has rows only. Both use DrawEditRow, which changes
 * elements in place but leaves removal to its caller, because an array must be replaced while a
 * list shrinks. Marks are indexes, kept in the settings object or, without one, in a field that
 * such lists share.
 */
using System.Collections;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    // The edit mode of lists: rows in which elements can be moved, removed or changed to another class, and a toolbar for selected
    // elements.
    public sealed partial class CollectionInspector
    {
        private const int EditButtonSize = 28;

        /// <summary>The selected elements of lists without settings.</summary>
        private readonly CountlessBool selectedEls = new();

        /// <summary>
        /// Used for lists without settings; the others keep this choice in their settings object.
        /// </summary>
        private bool allowDuplicants;

        /// <summary>The list that is in edit mode. There is only one at a time.</summary>
        public IList? reordering { get; private set; }

        /// <summary>
        /// Compared by reference, so it must be set again whenever the array is replaced.
        /// </summary>
        internal Array? _editingArrayOrder { get; set; }

        public bool Edit_List_Order<T>(List<T> list, CollectionInspectorMeta? listMeta = null)
        {
            var changes = ChangeTrackStart();
            // Lists are compared by reference too. Done clears the field, and the test further
            // down then ends the method before rows are drawn. Starting the mode on one list ends
            // it on another.
            if (reordering == list)
                reordering = DoneClick() ? null : list;
            else if (SearchOf(listMeta).FilteredList != list && EditClick(listMeta).IgnoreChanges(LatestInteractionEvent.Click))
                reordering = list;
            if (reordering != list)
                return changes;

            if (PaintingGameViewUI)
                DrawEditRows(list, listMeta);
            Nl();
            DrawToolbar(list, listMeta);
            return changes;
        }

        /// <summary>
        /// The array must not be null. It is passed by reference because removing an element
        /// assigns a new array to the caller's variable.
        /// </summary>
        public ChangesToken Edit_Array_Order<T>(ref T[] array, CollectionInspectorMeta? listMeta = null)
        {
            var changes = ChangeTrackStart();
            if (_editingArrayOrder == array)
                _editingArrayOrder = DoneClick().Nl() ? null : array;
            else if (EditClick(listMeta))
                _editingArrayOrder = array;

            for (var i = 0; _editingArrayOrder == array && i < array.Length; i++)
            {
                if (!DrawEditRow(array, i, listMeta))
                    continue;
                // The step back lets the element that moved up be drawn in this pass. Removing
                // index 2 sets i to 1, and the loop continues at 2 with the former element 3.
                TwGeneral.Remove(ref array, i--);
                // Without this, the field would still hold the old array, and the loop and the
                // edit mode would end after one removal.
                _editingArrayOrder = array;
            }

            return changes;
        }

        /// <summary>Does nothing in the game. In an authoring tool, objects can be dropped here.</summary>
        public ChangesToken List_DragAndDropOptions<T>(List<T> list, CollectionInspectorMeta? meta = null) => ChangesToken.False;

        public void SetSelected<T>(CollectionInspectorMeta? meta, List<T> list, bool val)
        {
            // Only indexes within the list are reached, so marks must be cleared before the list
            // shrinks, or those beyond the new end would remain.
            for (var i = 0; i < list.Count; i++)
                Mark(meta, i, val);
        }

        private static ChangesToken DoneClick() => Icon.Done.ClickUnFocus(Msg.FinishMovingCollectionElements, EditButtonSize);

        private static ChangesToken EditClick(CollectionInspectorMeta? meta) => meta.Allows(CollectionInspectParams.showEditListButton)
            ? Icon.Edit.ClickUnFocus(Msg.MoveCollectionElements, EditButtonSize)
            : ChangesToken.False;

        /// <summary>Draws a row in edit mode. Returns true if the caller must remove the element.</summary>
        private static bool DrawEditRow<T>(IList<T> elements, int i, CollectionInspectorMeta? meta)
        {
            var element = elements[i];
            // Destroyed engine objects count as null here, although the reference itself may still
            // be set.
            var isNull = IsNullOrDestroyed_Obj(element);
            if (meta.Allows(CollectionInspectParams.allowReordering))
                OfferMoves(elements, i);

            var removes = false;
            if (meta.Allows(CollectionInspectParams.allowDeleting))
            {
                // Removing an engine object takes two clicks: the first sets the element to null
                // and keeps the row, and the close button that then appears removes the row.
                if (isNull || !TwEngine.IsEngineObject(typeof(T)))
                    removes = Icon.Close.ClickUnFocus(Msg.RemoveFromCollection);
                else if (Icon.Delete.ClickUnFocus(Msg.MakeElementNull))
                    elements[i] = default!;
            }

            var name = isNull ? TwGeneral.F("{0} {1}", Icon.Empty.GetText().label, TypeName<T>()) : GetNameForInspector(element);
            if (!isNull && typeof(T).TryGetDerivedClasses() is { } types)
            {
                // The element is rebuilt only if another class was picked. Without the comparison,
                // the selected class could cause a new object each time the row is drawn.
                Type? type = element!.GetType();
                if (Select(ref type, types, name) && type is not null && type != element.GetType())
                    elements[i] = (element as ICfg).TryDecodeInto<T>(type);
            }

            name.TaviLabel().Nl();
            return removes;
        }

        private static void OfferMoves<T>(IList<T> elements, int i)
        {
            if (i == 0)
                Icon.UpLast.Write("Last", defaultButtonSize + ButtonSides, defaultButtonSize);
            else if (Icon.Up.ClickUnFocus("Move up"))
                (elements[i - 1], elements[i]) = (elements[i], elements[i - 1]);

            if (i >= elements.Count - 1)
                Icon.DownLast.Draw();
            else if (Icon.Down.ClickUnFocus("Move down"))
                (elements[i + 1], elements[i]) = (elements[i], elements[i + 1]);
        }

        private static void OfferSorting<T>(List<T> list)
        {
            // With fewer than two elements there is nothing to sort, and other types have no index
            // to sort by.
            if (list.Count < 2 || !typeof(IGotIndex).IsAssignableFrom(typeof(T)))
                return;
            // The sign is a long so that the product below is computed in 64 bits and negating the
            // smallest int can't overflow. For descending order, indexes 3, 1, 2 become the keys
            // -3, -1, -2, which gives 3, 2, 1.
            var sign = Icon.Down.Click("Sort Ascending") ? 1L : Icon.Up.Click("Sort Descending") ? -1 : 0;
            if (sign == 0)
                return;

            // Null elements are sorted to the end. If they counted as equal to all others, the order would be wrong.
            List<T> sorted =
                [.. list.OrderBy(element => element is IGotIndex numbered ? sign * numbered.IndexForInspector : long.MaxValue)];
            // The sorted copy is complete by now, so the list can be refilled. The list object
            // must stay the same, since the edit mode and the copy buffer recognize it by
            // reference.
            list.Clear();
            list.AddRange(sorted);
        }

        /// <summary>
        /// Draws an exit or a settings button and, while open, the settings themselves. True tells
        /// the toolbar to stop there.
        /// </summary>
        private static bool ShowsSettings(CollectionInspectorMeta meta)
        {
            Flip(meta.inspectListMeta ? Exits(Icon.Exit.ClickUnFocus()) : Enters(Icon.Config.ClickUnFocus()), ref meta.inspectListMeta);
            if (meta.inspectListMeta)
                meta.Nested_Inspect();
            return meta.inspectListMeta;
        }

        /// <summary>
        /// A mark belongs to a position, not to the element that happens to be there.
        /// </summary>
        private void Mark(CollectionInspectorMeta? meta, int index, bool isSelected)
        {
            if (meta is null)
                selectedEls[index] = isSelected;
            else
                meta.SetIsSelected(index, isSelected);
        }

        /// <summary>Returns the selected indexes in ascending order. Selections beyond the end of the list are ignored.</summary>
        private List<int> Marked(CollectionInspectorMeta? meta, int count) =>
            (meta?.GetSelectedElements() ?? selectedEls.GetItAll()).FindAll(index => index < count);

        private void DrawEditRows<T>(List<T> list, CollectionInspectorMeta? meta)
        {
            // The loop is used for its side effects: it draws the paging and advances Index,
            // through which the row is read and removed.
            foreach (var _ in InspectionIndexes(list, meta))
            {
                var isSelected = meta?.GetIsSelected(Index) ?? selectedEls[Index];
                // Selecting an element is not a change to the data, so the page's change record is
                // restored after the toggle.
                using (Unnoticed())
                    Toggle(ref isSelected);
                Mark(meta, Index, isSelected);
                if (!DrawEditRow(list, Index, meta))
                    continue;
                // The enumerator reads Index and _lastElementToShow again for each row. On a page
                // with rows 0 to 9, removing row 3 sets Index to 2 and the end from 10 to 9, so
                // the next row is 3 again and none is pulled in from the next page.
                list.RemoveAt(Index--);
                _lastElementToShow--;
            }
        }

        private void DrawToolbar<T>(List<T> list, CollectionInspectorMeta? meta)
        {
            // Read once, before the buttons. A click on select all therefore reaches copying and
            // deleting only in the next pass.
            var marked = Marked(meta, list.Count);
            if ((marked.Count == 0 ? Icon.SelectAll : Icon.DeSelectAll).Click().IgnoreChanges(LatestInteractionEvent.Click))
                SetSelected(meta, list, marked.Count == 0);
            var duplicatesAllowed = meta?[CollectionInspectParams.allowDuplicates] ?? allowDuplicants;
            OfferSorting(list);
            OfferCopying(list, marked, duplicatesAllowed);
            // While this list is the copy source, these buttons are hidden, since removing
            // elements would shift the stored indexes.
            if (listCopyBuffer != list && meta.Allows(CollectionInspectParams.allowDeleting))
                OfferCleaning(list, meta, marked);
            if (meta is not null && ShowsSettings(meta))
                return;
            // The option is shown for engine objects or when something is waiting in the copy
            // buffer.
            if (TwEngine.IsEngineObject(typeof(T)) || listCopyBuffer is { Count: > 0 })
                OfferDuplicates(meta, duplicatesAllowed);
        }

        private void OfferCleaning<T>(List<T> list, CollectionInspectorMeta? meta, List<int> marked)
        {
            // Value types can't be null, so their lists aren't searched.
            if (!typeof(T).IsValueType && list.Exists(IsMissing) && Icon.Refresh.ClickUnFocus("Remove all null elements"))
            {
                // The marks go first, while the list still has its full length; afterwards they
                // would point to other elements.
                SetSelected(meta, list, false);
                list.RemoveAll(IsMissing);
            }
            else if (marked.Count > 0 && Icon.Delete.ClickConfirm("delLstTavi", list, TwGeneral.F("Delete {0} Selected", marked.Count)))
            {
                SetSelected(meta, list, false);
                // The marked list is separate from the marks just cleared. Running backwards keeps
                // the lower indexes valid during removal.
                foreach (var index in Enumerable.Reverse(marked))
                    list.RemoveAt(index);
            }

            static bool IsMissing(T element) => IsNullOrDestroyed_Obj(element);
        }

        private void OfferDuplicates(CollectionInspectorMeta? meta, bool areAllowed)
        {
            // The toolbar has already passed the old value to OfferCopying, so a change takes
            // effect from the next pass.
            using (Unnoticed())
                "Allow Duplicants".TaviLabel("Will add elements to the list even if they are already there", 120).Toggle(ref areAllowed);
            if (meta is null)
                allowDuplicants = areAllowed;
            else
                meta[CollectionInspectParams.allowDuplicates] = areAllowed;
        }
    }
}
