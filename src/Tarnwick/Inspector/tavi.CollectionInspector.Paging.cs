namespace Tarnwick.Inspector;

public static partial class tavi
{
    // Shows collections in pages, so that drawing stays fast, however long they are.
    public sealed partial class CollectionInspector
    {
        public const int SCROLL_ARROWS_WIDTH = 190;
        public const int SCROLL_ARROWS_HEIGHT = 20;

        private const int MaxRemembered = 100;

        /// <summary>The indexes at which the pages of collections without settings begin.</summary>
        private readonly Dictionary<object, int> Indexes = new(ReferenceEqualityComparer.Instance);

        private readonly CountlessInt SectionOptimal = new();
        private SearchData searchData = defaultSearchData;
        private List<int> filteredList = [];
        private bool _searching;
        private bool _scrollDownRequested;

        /// <summary>The collection that should show its last page; null means the next one that is drawn.</summary>
        private object? _scrolledDown;
        private int _count;
        private int _sectionSizeOptimal;
        private int _lastElementToShow;

        /// <summary>The index at which the page begins. During a search, it counts the matches.</summary>
        private int _sectionStartIndex;

        public static int DEFAULT_MAX_ELEMENTS_ON_SCREEN => PaintingGameViewUI ? 10 : 20;

        /// <summary>The index of the element that is being drawn.</summary>
        public int Index { get; set; } = -1;

        /// <summary>
        /// Returns the elements of the visible page one by one. The controls above and below the rows are drawn meanwhile.
        /// </summary>
        public IEnumerable<T> InspectionIndexes<T>(
            ICollection<T> collectionReference, CollectionInspectorMeta? listMeta = null,
            iCollectionInspector<T>? listElementInspector = null)
        {
            using var outer = SetOuterPageAside();
            if (_toDispose.Count == 0)
                _toDispose.Add(Styles.Background.List.SetDisposible());
            var (storedStart, words) = BeginPage(collectionReference, listMeta);
            DrawUpperPaging();
            Nl();
            Styles.InList = true;
            _lastElementToShow = Math.Min(_count, _sectionStartIndex + _sectionSizeOptimal);
            var rows = _searching ? FoundRows(collectionReference, words, listElementInspector) : PlainRows(collectionReference);
            foreach (var (position, element) in rows)
            {
                SetListElementReadabilityBackground(position);
                yield return element;
                RestoreBGColor();
            }

            DrawLowerPaging(Scan(collectionReference, words, listElementInspector));
            if (_sectionStartIndex != storedStart)
                SaveSectionIndex(collectionReference, listMeta);
        }

        /// <summary>
        /// Returns a page size close to the default one. For short collections, it is chosen so that the last page is as full as possible.
        /// </summary>
        public int GetOptimalSectionFor(int count)
        {
            var usual = DEFAULT_MAX_ELEMENTS_ON_SCREEN;
            if (count < usual || count > 3 * usual)
                return usual;
            if (SectionOptimal[count] == 0)
                SectionOptimal[count] = Enumerable.Range(usual - 2, 4).MinBy(size => (size - count % size) % size);
            return SectionOptimal[count];
        }

        /// <summary>
        /// Makes a collection show its last page when it is next drawn. Without an argument, this applies to the next collection that is
        /// drawn.
        /// </summary>
        public void SkrollToBottom(object? collection = null) => (_scrollDownRequested, _scrolledDown) = (true, collection);

        private static void SetListElementReadabilityBackground(int index)
        {
            if (index % 2 == 1)
                SetBgColor(index % 4 == 1 ? Styles.listReadabilityBlue : Styles.listReadabilityRed);
        }

        private static bool WideClick(Icon arrow, string toolTip) =>
            arrow.Click(toolTip, SCROLL_ARROWS_WIDTH, SCROLL_ARROWS_HEIGHT).UnfocusOnChange();

        /// <summary>
        /// Stores the state of the outer collection while one inside a row is drawn. It is restored when the returned token is disposed.
        /// </summary>
        private IDisposable SetOuterPageAside()
        {
            var place = (Index, _count, _sectionStartIndex, _sectionSizeOptimal, _lastElementToShow);
            var look = (searchData, filteredList, _searching, Styles.InList);
            return TwGeneral.DisposableAction(() =>
            {
                RestoreBGColor();
                (Index, _count, _sectionStartIndex, _sectionSizeOptimal, _lastElementToShow) = place;
                (searchData, filteredList, _searching, Styles.InList) = look;
            });
        }

        private (int StoredStart, string[] Words) BeginPage<T>(ICollection<T> collection, CollectionInspectorMeta? meta)
        {
            searchData = SearchOf(meta);
            var isToEnd = _scrollDownRequested && (_scrolledDown is null || _scrolledDown == collection);
            if (isToEnd)
                searchData.CloseSearch();
            searchData.SearchString(collection, out _searching, out var words);
            _count = collection.Count;
            if (_searching)
                filteredList = searchData.GetFilteredList(_count);
            var stored = _searching ? searchData.InspectionIndexStart : meta?.listSectionStartIndex ?? RememberedStart(collection);
            _sectionSizeOptimal = meta switch
            {
                null => DEFAULT_MAX_ELEMENTS_ON_SCREEN,
                { useOptimalShowRange: true } => GetOptimalSectionFor(_count),
                _ => Math.Max(1, meta.itemsToShow),
            };
            _sectionStartIndex = _count > _sectionSizeOptimal ? Math.Max(0, stored) : 0;
            if (isToEnd)
                SkrollToBottomInternal();
            return (stored, words ?? []);
        }

        private int RememberedStart(object collection)
        {
            if (Indexes.TryGetValue(collection, out var start))
                return start;
            ForgetIfCrowded("Inspector Indexes > 100. Clearing");
            return Indexes[collection] = 0;
        }

        private void SaveSectionIndex<T>(ICollection<T> collection, CollectionInspectorMeta? meta)
        {
            if (_searching)
            {
                searchData.InspectionIndexStart = _sectionStartIndex;
            }
            else if (meta is not null)
            {
                meta.listSectionStartIndex = _sectionStartIndex;
            }
            else
            {
                ForgetIfCrowded("Collection Inspector Indexes > 100. Clearing...");
                Indexes[collection] = _sectionStartIndex;
            }
        }

        private void ForgetIfCrowded(string complaint)
        {
            if (Indexes.Count <= MaxRemembered)
                return;
            Log.Error(complaint);
            Indexes.Clear();
        }

        private void SkrollToBottomInternal()
        {
            _scrollDownRequested = false;
            _sectionStartIndex = Math.Max(0, (_searching ? filteredList.Count : _count) - _sectionSizeOptimal);
        }

        /// <summary>
        /// Returns the rows of the page. The index and the end are read again for each row, since edit mode lowers both when it removes an
        /// element.
        /// </summary>
        private IEnumerable<(int Position, T Element)> PlainRows<T>(ICollection<T> collection)
        {
            var start = _sectionStartIndex;
            var (list, offset) = collection is IList<T> indexed
                ? (indexed, 0)
                : (collection.Skip(start).Take(_sectionSizeOptimal).ToList(), start);
            for (Index = start; Index < _lastElementToShow && Index - offset < list.Count; Index++)
                yield return (Index, list[Index - offset]);
        }

        private IEnumerable<(int Position, T Element)> FoundRows<T>(
            ICollection<T> collection, string[] words, iCollectionInspector<T>? inspector)
        {
            for (var position = _sectionStartIndex; position < _lastElementToShow; position++)
            {
                Index = -1;
                while (position >= filteredList.Count)
                {
                    if (GetNextFiltered(collection, words, inspector) == -1)
                        yield break;
                }

                Index = filteredList[position];
                if (Index < collection.Count)
                    yield return (position, TwGeneral.GetElementAt(collection, Index));
            }
        }

        private int GetNextFiltered<T>(ICollection<T> collectionReference, string[] searchby, iCollectionInspector<T>? inspector = null) =>
            Scan(collectionReference, searchby, inspector).FirstOrDefault(-1);

        /// <summary>Continues the search where it stopped, as far as results are requested, and stores the matches.</summary>
        private IEnumerable<int> Scan<T>(ICollection<T> collection, string[] words, iCollectionInspector<T>? inspector)
        {
            foreach (var element in collection.Take(_count).Skip(searchData.UncheckedElement))
            {
                var index = searchData.UncheckedElement++;
                inspector?.Set(element);
                if (!searchData.Accepts(inspector ?? (object?)element, words))
                    continue;
                filteredList.Add(index);
                yield return index;
            }
        }

        private void DrawUpperPaging()
        {
            var size = _sectionSizeOptimal;
            ref var start = ref _sectionStartIndex;
            if (_count <= size || (_count < 2 * size && start == 0))
                return;
            while (start >= _count)
                start = Math.Max(0, start - size);
            Nl();
            if (start == 0)
            {
                Icon.UpLast.Write("Is the first section of the list.", SCROLL_ARROWS_WIDTH, SCROLL_ARROWS_HEIGHT);
                return;
            }

            if (start > size && Icon.UpLast.ClickUnFocus("To First element"))
                start = 0;

            // Pages overlap by one row. If only one row came before, the first page is shown.
            if (WideClick(Icon.Up, "To previous elements of the list. "))
                start = start > size ? start - size + 1 : 0;
            TwGeneral.F(".. {0}; ", start - 1).TaviLabel().Write();
        }

        private void DrawLowerPaging(IEnumerable<int> furtherMatches)
        {
            if (Untested() <= 0 && Following() <= 0)
            {
                if (_sectionStartIndex == 0)
                    return;
                Nl();
                Icon.DownLast.Write("Is the last section of the list. ", SCROLL_ARROWS_WIDTH, SCROLL_ARROWS_HEIGHT);
                return;
            }

            Nl();
            if (WideClick(Icon.Down, "To next elements of the list. "))
                _sectionStartIndex += Math.Max(1, _sectionSizeOptimal - 1);
            if (Icon.DownLast.ClickUnFocus("To Last element"))
            {
                _ = _searching ? furtherMatches.LastOrDefault() : 0;
                SkrollToBottomInternal();
            }

            if (Untested() <= 0)
                TwGeneral.F("+ {0}", Following()).TaviLabel().Write();

            int Untested() => _searching ? _count - searchData.UncheckedElement : 0;

            int Following() => (_searching ? filteredList.Count : _count) - _lastElementToShow;
        }
    }
}
