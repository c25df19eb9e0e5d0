namespace Tarnwick.Inspector;

public static partial class tavi
{
    // One page of rows at a time, so that a collection of any length is cheap to show.
    public sealed partial class CollectionInspector
    {
        public const int SCROLL_ARROWS_WIDTH = 190;
        public const int SCROLL_ARROWS_HEIGHT = 20;

        private const int MostRemembered = 100;

        /// <summary>Where the pages of collections without settings begin.</summary>
        private readonly Dictionary<object, int> Indexes = new(ReferenceEqualityComparer.Instance);

        private readonly CountlessInt SectionOptimal = new();
        private SearchData searchData = defaultSearchData;
        private List<int> filteredList = [];
        private bool _searching;
        private bool _scrollDownRequested;

        /// <summary>Whose last page is wanted; without one it is that of the next collection.</summary>
        private object? _scrolledDown;
        private int _count;
        private int _sectionSizeOptimal;
        private int _lastElementToShow;

        /// <summary>A place in the collection, or among the matches while searching.</summary>
        private int _sectionStartIndex;

        public static int DEFAULT_MAX_ELEMENTS_ON_SCREEN => PaintingGameViewUI ? 10 : 20;

        /// <summary>The place of the element that was handed out last.</summary>
        public int Index { get; set; } = -1;

        /// <summary>The elements of the visible page. What stands above and below their rows is drawn while it is walked.</summary>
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

        /// <summary>A page size near the usual one that leaves the last page of a short collection as full as can be.</summary>
        public int GetOptimalSectionFor(int count)
        {
            var usual = DEFAULT_MAX_ELEMENTS_ON_SCREEN;
            if (count < usual || count > 3 * usual)
                return usual;
            if (SectionOptimal[count] == 0)
                SectionOptimal[count] = Enumerable.Range(usual - 2, 4).MinBy(size => (size - count % size) % size);
            return SectionOptimal[count];
        }

        /// <summary>The collection shows its last page when it is drawn next; without one it is whichever comes first.</summary>
        public void SkrollToBottom(object? collection = null) => (_scrollDownRequested, _scrolledDown) = (true, collection);

        private static void SetListElementReadabilityBackground(int index)
        {
            if (index % 2 == 1)
                SetBgColor(index % 4 == 1 ? Styles.listReadabilityBlue : Styles.listReadabilityRed);
        }

        private static bool WideClick(Icon arrow, string toolTip) =>
            arrow.Click(toolTip, SCROLL_ARROWS_WIDTH, SCROLL_ARROWS_HEIGHT).UnfocusOnChange();

        /// <summary>A row may hold a collection of its own; the page around it goes on as it was, however that one ends.</summary>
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
            if (Indexes.Count <= MostRemembered)
                return;
            Log.Error(complaint);
            Indexes.Clear();
        }

        private void SkrollToBottomInternal()
        {
            _scrollDownRequested = false;
            _sectionStartIndex = Math.Max(0, (_searching ? filteredList.Count : _count) - _sectionSizeOptimal);
        }

        /// <summary>Reads <see cref="Index"/> and the end anew for each row: edit mode lowers both when it removes one.</summary>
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

        /// <summary>Goes on where the search stopped last, as far as it is walked, and keeps what it finds.</summary>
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

            // Pages overlap by a row, and one row alone isn't worth a page.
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
