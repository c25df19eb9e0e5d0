using System.Collections;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    private static readonly char[] splitCharacters = [' ', '.'];

    /// <summary>Represents elements that can't be searched themselves.</summary>
    public interface iCollectionInspector<in T>
    {
        void Set(T val);
    }

    /// <summary>The search that all collections without settings share.</summary>
    internal static SearchData defaultSearchData => World.Current.Slot<SearchData>();

    private static SearchData SearchOf(CollectionInspectorMeta? meta) => meta?.searchData ?? defaultSearchData;

    /// <summary>The search in a collection: its controls, its words and the matches found so far.</summary>
    public sealed class SearchData
    {
        public const string SEARCH_FIELD_FOCUS_NAME = "_taviSearchField";

        private const int ButtonSize = 27;

        /// <summary>The collection for which the search is open.</summary>
        public IEnumerable? FilteredList;

        public string? SearchedText;

        /// <summary>The index of the first element that hasn't been checked yet.</summary>
        public int UncheckedElement;

        /// <summary>The index at which the page begins, counted in matches.</summary>
        public int InspectionIndexStart;

        public bool FilterByNeedAttention;

        private readonly List<int> _filteredListElements = [];
        private string[]? _searchBys;
        private int _fileredForCount = -1;
        private IEnumerable? _filteredFor;

        /// <summary>
        /// The number of draws until the search field gets the focus. The field doesn't exist yet when the search is opened.
        /// </summary>
        private int _focusOnSearchBarIn;

        public void ToggleSearch(IEnumerable? collection, TextLabel label) => ToggleSearch(collection, label.label);

        public void ToggleSearch(IEnumerable? collection, string? label = "")
        {
            if (collection is null)
                return;
            var search = Icon.Search.GetText().label;
            if (FilteredList == collection)
            {
                var tip = TwGeneral.F("{0} {1} {2}", Icon.Hide.GetText().label, search, collection.ToString());
                if (Icon.FoldedOut.ClickUnFocus(tip, ButtonSize) | Gui.WentDown(Key.Up))
                    FilteredList = null;
            }
            else if (collection != collectionInspector.reordering
                && Icon.Search.Click(
                    TwGeneral.F("{0} {1}", search, string.IsNullOrEmpty(label) ? collection.ToString() : label), ButtonSize))
            {
                (FilteredList, _focusOnSearchBarIn, FocusedName) = (collection, 2, SEARCH_FIELD_FOCUS_NAME);
            }

            if (FilteredList != collection)
                return;
            Icon.Warning.Draw("Filter by warnings");
            var before = FilterByNeedAttention;
            ToggleIcon(ref FilterByNeedAttention);
            if (FilterByNeedAttention != before)
                Refresh();
        }

        /// <summary>Draws the search field if the search is open for this collection.</summary>
        public void SearchString(IEnumerable list, out bool searching, out string[]? searchBy)
        {
            if (FilteredList == list)
                DrawField();
            searching = FilteredList == list && (FilterByNeedAttention || _searchBys is { Length: > 0 });
            searchBy = _searchBys;
        }

        public List<int> GetFilteredList(int count)
        {
            // A shared search may be used for another collection of the same length.
            if (count != _fileredForCount || FilteredList != _filteredFor)
                OnCountChange(count);
            return _filteredListElements;
        }

        public void Refresh() => OnCountChange();

        public void CloseSearch()
        {
            FilteredList = null;
            UnFocus();
        }

        internal bool Accepts(object? subject, string[] words) =>
            (!FilterByNeedAttention || (!IsNullOrDestroyed_Obj(subject) && (subject as INeedAttention)?.NeedAttention() is { Length: > 0 }))
            && (words.Length == 0 || SearchMatch_Obj_Internal(subject, words));

        private void OnCountChange(int newCount = -1)
        {
            (_fileredForCount, _filteredFor, UncheckedElement) = (newCount, FilteredList, 0);
            _filteredListElements.Clear();
            InspectionIndexStart = Math.Max(0, Math.Min(InspectionIndexStart, newCount - 1));
        }

        private void DrawField()
        {
            Nl();
            Icon.Search.Draw();
            NameNextForFocus(SEARCH_FIELD_FOCUS_NAME);
            var before = SearchedText ?? "";
            Edit(ref SearchedText);
            if (Icon.Refresh.Click("Search again", 20).Nl() || (SearchedText ?? "") != before)
            {
                Refresh();
                _searchBys = SearchedText?.Split(splitCharacters, StringSplitOptions.RemoveEmptyEntries) ?? [];
            }

            if (_focusOnSearchBarIn == 0 || --_focusOnSearchBarIn > 0)
                return;
            FocusedName = SEARCH_FIELD_FOCUS_NAME;
            RepaintEditor();
        }
    }

    /// <summary>Represents the entries of a dictionary in a search, one after the other.</summary>
    internal sealed class KeyValuePairInspector<TKey, TValue>
        : iCollectionInspector<KeyValuePair<TKey, TValue>>, IGotReadOnlyName, ISearchable, INeedAttention
    {
        private KeyValuePair<TKey, TValue> _pair;

        public void Set(KeyValuePair<TKey, TValue> pair) => _pair = pair;

        public string GetReadOnlyName() => _pair.Value is null ? GetNameForInspector(_pair.Key) : GetNameForInspector(_pair.Value);

        public IEnumerator<object?> SearchKeywordsEnumerator()
        {
            yield return _pair.Value;
            yield return _pair.Key;
        }

        public string? NeedAttention() =>
            NeedsAttention(_pair.Value, out var warning) ? TwGeneral.F("{0} at {1}", warning, GetNameForInspector(_pair.Key)) : null;

        /// <summary>Returns nothing. Otherwise, a search for the name of this class would find every entry.</summary>
        public override string ToString() => "";
    }
}
