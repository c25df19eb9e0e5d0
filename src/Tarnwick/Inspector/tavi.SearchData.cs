using System.Collections;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    private static readonly char[] splitCharacters = [' ', '.'];

    /// <summary>Stands in for an element that cannot answer a search itself.</summary>
    public interface iCollectionInspector<in T>
    {
        void Set(T val);
    }

    /// <summary>The one search of all collections without settings.</summary>
    internal static SearchData defaultSearchData => World.Current.Slot<SearchData>();

    private static SearchData SearchOf(CollectionInspectorMeta? meta) => meta?.searchData ?? defaultSearchData;

    /// <summary>The search of a collection: its controls, its words, and the matches that were found so far.</summary>
    public sealed class SearchData
    {
        public const string SEARCH_FIELD_FOCUS_NAME = "_taviSearchField";

        private const int ButtonSize = 27;

        /// <summary>The collection whose search is open.</summary>
        public IEnumerable? FilteredList;

        public string? SearchedText;

        /// <summary>The first element that hasn't been tested yet.</summary>
        public int UncheckedElement;

        /// <summary>Where the page begins, counted in matches.</summary>
        public int InspectionIndexStart;

        public bool FilterByNeedAttention;

        private readonly List<int> _filteredListElements = [];
        private string[]? _searchBys;
        private int _fileredForCount = -1;
        private IEnumerable? _filteredFor;

        /// <summary>Draws until the field, which doesn't exist yet when the search is opened, takes the focus.</summary>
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

        /// <summary>Draws the field while the search of this collection is open.</summary>
        public void SearchString(IEnumerable list, out bool searching, out string[]? searchBy)
        {
            if (FilteredList == list)
                DrawField();
            searching = FilteredList == list && (FilterByNeedAttention || _searchBys is { Length: > 0 });
            searchBy = _searchBys;
        }

        public List<int> GetFilteredList(int count)
        {
            // A search that is shared may come to another collection of the same length.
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

    /// <summary>Answers a search for one entry of a dictionary after the other.</summary>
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

        /// <summary>The name of this class would be found in every entry.</summary>
        public override string ToString() => "";
    }
}
