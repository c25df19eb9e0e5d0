/*
 * Draws the header of a collection and, below it, the element that is open. A caller first calls a
 * Write_Search method for the search or return button and the title, then an ExitOrDrawTAVI
 * overload while an element is open, and at the end End or Dispose. An index of -1 means that no
 * element is open, and both stages close one by setting the caller's index to -1. Between them,
 * currentListLabel carries the label for tooltips, and exitOptionHandled tells the second stage
 * that the return button is already drawn.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>
    /// The state that all collections share while they are drawn. This part draws the header, which starts a collection, and the open
    /// element.
    /// </summary>
    public sealed partial class CollectionInspector : IDisposable
    {
        /// <summary>Collections up to this size are shown without a count.</summary>
        private const int MaxSizeWithoutCount = 5;

        private readonly List<IDisposable> _toDispose = [];
        private TextLabel currentListLabel;

        /// <summary>Whether the header has already drawn the button that leads back to the list.</summary>
        private bool exitOptionHandled;

        /// <summary>The element whose row is highlighted, for collections without settings.</summary>
        public object? previouslyEntered { get; set; }

        public bool CollectionIsNull<T>([NotNullWhen(false)] List<T>? list) => TellIfNull(list, "List of {0} is null", typeof(T));

        public bool CollectionIsNull<TKey, TValue>([NotNullWhen(false)] Dictionary<TKey, TValue>? dictionary)
            where TKey : notnull => TellIfNull(dictionary, "Dictionary of {0} is null", typeof(TKey));

        /// <summary>
        /// Settings win whenever they are given, even over the header just drawn. Without them the
        /// current header's label serves, and if none is set, the name of T.
        /// </summary>
        public TextLabel GetCurrentListLabel<T>(CollectionInspectorMeta? ld = null) =>
            ld?.Label.TaviLabel() ?? (currentListLabel.IsInitialized ? currentListLabel : TypeName<T>().TaviLabel());

        /// <summary>
        /// Closes the element through the settings' property, so the change also reaches the
        /// preferences.
        /// </summary>
        public CollectionInspector Write_Search_ListLabel<T>(CollectionInspectorMeta? ld, ICollection<T>? lst)
        {
            if (ld is null)
            {
                "The list's settings are missing. A serializer that stores private fields may have emptied them.".TaviLabel()
                    .WriteWarning();
                return this;
            }

            if (!ld.IsAnyEntered && ld[CollectionInspectParams.showSearchButton])
                OfferSearch(ld.searchData, lst, ld.Label);
            currentListLabel = Titled(ld.Label.TaviLabel(), lst, ld.InspectedElement);
            var returns = ld.IsAnyEntered && lst is not null && ReturnClick($"{currentListLabel} [{lst.Count}]");
            // The single | draws the title even when the return button was clicked; with || it
            // would be missing in that pass. The last test avoids storing -1 again when the title
            // of a closed list is clicked.
            if ((returns | TitleClick(currentListLabel)) && ld.IsAnyEntered)
                ld.IsAnyEntered = false;
            return this;
        }

        /// <summary>
        /// For a list without an open element: the index is a local -1, so the title click changes
        /// nothing for the caller.
        /// </summary>
        public CollectionInspector Write_Search_ListLabel<T>(TextLabel label, ICollection<T>? lst = null)
        {
            var inspected = -1;
            return Write_Search_ListLabel(label, ref inspected, lst);
        }

        public CollectionInspector Write_Search_ListLabel<T>(TextLabel label, ref int inspected, ICollection<T>? lst)
        {
            // This may set inspected to -1, so the title is built afterwards and already shows the
            // closed state.
            BeginHeader(label, ref inspected, lst, defaultSearchData);
            if (TitleClick(Titled(label, lst, inspected)))
                inspected = -1;
            return this;
        }

        /// <summary>
        /// The index field is passed by ref, which a property doesn't allow. Closing the element
        /// here bypasses the setter, so OnChanged must be called to store it in the preferences.
        /// </summary>
        public CollectionInspector Write_Search_DictionaryLabel<TKey, TValue>(
            CollectionInspectorMeta collectionMeta, Dictionary<TKey, TValue>? dic)
            where TKey : notnull => Write_Search_DictionaryLabel(
                collectionMeta.Label.TaviLabel(), ref collectionMeta.inspectedElement_Internal, dic, collectionMeta.searchData);

        public CollectionInspector Write_Search_DictionaryLabel<TKey, TValue>(
            TextLabel label, ref int inspected, Dictionary<TKey, TValue>? dic, SearchData? sd = null)
            where TKey : notnull
        {
            BeginHeader(label, ref inspected, dic, sd ?? defaultSearchData);
            if (TitleClick(Titled(label, dic, inspected, PairTitle)))
                inspected = -1;
            return this;
        }

        /// <summary>
        /// The index must be valid for the list, because the element is read before anything is
        /// drawn.
        /// </summary>
        public ChangesToken ExitOrDrawTAVI<T>(List<T> list, ref int index, CollectionInspectorMeta? ld = null)
        {
            var changes = ChangeTrackStart();
            // Returns sets index to -1, and drawing the element may shorten the list. The copy in
            // place keeps the position for the write, which is skipped if that position is gone.
            var (place, element) = (index, list[index]);
            if (!Returns(ReturnTip<T>(list.Count, ld), ref index) && InspectOpen(ref element) && place < list.Count)
                list[place] = element;
            return changes;
        }

        public ChangesToken ExitOrDrawTAVI<TKey, TValue>(Dictionary<TKey, TValue> dic, ref int index, CollectionInspectorMeta? ld = null)
            where TKey : notnull
        {
            var changes = ChangeTrackStart();
            var (key, value) = TwGeneral.GetElementAt(dic, index);
            // Assigning to a missing key would add it, so the key is looked up again in case the
            // entry was removed while it was drawn.
            if (!Returns(ReturnTip<TValue>(dic.Count, ld), ref index) && InspectOpen(ref value) && dic.ContainsKey(key))
                dic[key] = value;
            return changes;
        }

        public ChangesToken ExitOrDrawTAVI<T>(T[]? array, ref int index, CollectionInspectorMeta? ld = null)
        {
            var changes = ChangeTrackStart();
            // A null array counts as length 0, so an index past the end closes the element instead
            // of failing. From here on, an index of 0 or more implies that the array exists.
            if (index >= (array?.Length ?? 0))
                index = -1;
            if (index >= 0 && !Returns(TwGeneral.F("Return to {0} array", GetCurrentListLabel<T>(ld).label), ref index))
            {
                var (place, element) = (index, array![index]);
                if (InspectOpen(ref element))
                    array[place] = element;
            }

            // Returns resets the flag, but it isn't called while no element is open. A flag left
            // set would hide the return button of the next collection.
            exitOptionHandled = false;
            return changes;
        }

        public ChangesToken ExitOrDrawTAVI<T>(HashSet<T> set, ref int index, CollectionInspectorMeta? ld = null)
        {
            var changes = ChangeTrackStart();
            // A set has no position to write to, so the value as found is kept for Replace, while
            // InspectOpen works on a second variable.
            var before = TwGeneral.GetElementAt(set, index);
            var element = before;
            if (!Returns(ReturnTip<T>(set.Count, ld), ref index) && InspectOpen(ref element))
                Replace(set, before, element);
            return changes;
        }

        /// <summary>Ends the drawing that a header has started. Further calls have no effect.</summary>
        public void End()
        {
            // ForEach throws if the list changes during the loop, so disposing a scope must not
            // add another one.
            _toDispose.ForEach(scope => scope.Dispose());
            _toDispose.Clear();
            (currentListLabel, exitOptionHandled) = (default, false);
        }

        public void Dispose() => End();

        internal static bool TellIfNull([NotNullWhen(false)] object? collection, string format, Type type)
        {
            if (collection is null)
                TwGeneral.F(format, type).TaviLabel().Write();
            return collection is null;
        }

        /// <summary>Draws the search button. Arrays have none, because they are always shown as a whole.</summary>
        private static void OfferSearch(SearchData search, IEnumerable? collection, string? label)
        {
            if (collection is not Array)
                search.ToggleSearch(collection, label);
        }

        /// <summary>
        /// With index -1, six elements give the label with its count and five give the plain label.
        /// Index 2 gives the label, "-&gt;" and the name of the third element. An index past the
        /// end counts as closed.
        /// </summary>
        private static TextLabel Titled<T>(TextLabel label, ICollection<T>? collection, int inspected, Func<T, string>? nameOf = null)
        {
            if (collection is null)
                return label;
            if (inspected < 0 || inspected >= collection.Count)
                return collection.Count > MaxSizeWithoutCount ? label.AddCount(collection, entered: true) : label;
            var open = TwGeneral.GetElementAt(collection, inspected);
            return TwGeneral.F("{0}->{1}", label.label, nameOf?.Invoke(open) ?? GetNameForInspector(open)).TaviLabel();
        }

        /// <summary>
        /// Drops the shorter name if the other contains it: "Oak" and "Oak Tree" give "Oak Tree",
        /// while "7" and "Oak" give "7:Oak". Case matters.
        /// </summary>
        private static string PairTitle<TKey, TValue>(KeyValuePair<TKey, TValue> pair)
        {
            var (key, value) = (GetNameForInspector(pair.Key), GetNameForInspector(pair.Value));
            return value.Contains(key) ? value : key.Contains(value) ? key : $"{key}:{value}";
        }

        private static bool TitleClick(TextLabel title) =>
            (title with { width = RemainingLength(RoomForButtons), style = Styles.ListLabel }).ClickLabel();

        /// <summary>
        /// Nested_Inspect works on an object, so a struct is edited in a box and copied back. The
        /// caller must then store the element in its collection, or the edit of a struct is lost.
        /// </summary>
        private static bool InspectOpen<T>(ref T element)
        {
            Nl();
            object? boxed = element;
            var changed = Nested_Inspect(ref boxed);
            element = (T)boxed!;
            return changed;
        }

        private void BeginHeader<T>(TextLabel label, ref int inspected, ICollection<T>? collection, SearchData search)
        {
            currentListLabel = label;
            if (inspected == -1)
                OfferSearch(search, collection, label.label);
            else if (collection is not null && ReturnClick($"[{collection.Count}]"))
                inspected = -1;
        }

        /// <summary>
        /// Sets the flag whether or not the button is clicked, because Returns only needs to know
        /// that it was drawn.
        /// </summary>
        private bool ReturnClick(string whereTo)
        {
            exitOptionHandled = true;
            return Icon.List.ClickUnFocus($"{Msg.ReturnToCollection.GetText()} {whereTo}");
        }

        private string ReturnTip<T>(int count, CollectionInspectorMeta? ld) =>
            TwGeneral.F("{0}[{1}] of {2}", Msg.ReturnToCollection.GetText(), NumberText(count), GetCurrentListLabel<T>(ld).label);

        /// <summary>
        /// Draws the button that leads back to the list, unless the header has done so. The flag is reset first, because collections inside
        /// the element need their own button.
        /// </summary>
        private bool Returns(string toolTip, ref int index)
        {
            var returns = !exitOptionHandled && Icon.List.ClickUnFocus(toolTip).Nl();
            exitOptionHandled = false;
            if (returns)
                index = -1;
            return returns;
        }
    }
}
