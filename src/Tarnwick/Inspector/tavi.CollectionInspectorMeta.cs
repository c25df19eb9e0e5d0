using Newtonsoft.Json;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    [Flags]
    public enum CollectionInspectParams
    {
        None = 0,
        allowDeleting = 1,
        allowReordering = 2,
        showAddButton = 4,
        showEditListButton = 8,
        showSearchButton = 16,
        showDictionaryKey = 32,
        allowDuplicates = 64,
        showCopyPasteOptions = 128,
        nameIsDictionaryKey = 256,
    }

    /// <summary>The settings and the state of one collection on a page. The page keeps this in a field.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class CollectionInspectorMeta : ITAVI, ICfg
    {
        public string Label = "list";

        /// <summary>
        /// The index of the open element. If it is set directly, <see cref="OnChanged"/> must be called to store it in the preferences.
        /// </summary>
        [JsonProperty]
        public int inspectedElement_Internal = -1;

        /// <summary>The index of the element whose row is highlighted.</summary>
        public int previouslyInspectedElement = -1;

        /// <summary>The index at which the page begins while there is no search.</summary>
        [JsonProperty]
        public int listSectionStartIndex;

        /// <summary>Whether the page size is chosen automatically. If not, <see cref="itemsToShow"/> applies.</summary>
        public bool useOptimalShowRange = true;

        public int itemsToShow = 10;

        /// <summary>Whether edit mode shows the page with these settings.</summary>
        public bool inspectListMeta;

        public readonly UnNullable<ElementData> elementDatas = new();
        public readonly SearchData searchData = new();

        private readonly EnterExitContext _context = new();
        private readonly PlayerPrefValue.Int? _playerPref;
        private string? _elementName;

        private CollectionInspectParams _config =
            CollectionInspectParams.allowDeleting | CollectionInspectParams.allowReordering | CollectionInspectParams.showAddButton;

        public CollectionInspectorMeta()
        {
        }

        /// <param name="playerPrefsIndex">A key for the preferences. If set, the open element stays open after a restart.</param>
        public CollectionInspectorMeta(
            string labelName, bool allowDeleting = true, bool allowReordering = true, bool showAddButton = true,
            bool showEditListButton = true, bool showSearchButton = true, bool showDictionaryKey = true, bool showCopyPasteOptions = false,
            bool nameIsDictionaryKey = true, string? playerPrefsIndex = null)
        {
            Label = labelName;
            this[CollectionInspectParams.allowDeleting] = allowDeleting;
            this[CollectionInspectParams.allowReordering] = allowReordering;
            this[CollectionInspectParams.showAddButton] = showAddButton;
            this[CollectionInspectParams.showEditListButton] = showEditListButton;
            this[CollectionInspectParams.showSearchButton] = showSearchButton;
            this[CollectionInspectParams.showDictionaryKey] = showDictionaryKey;
            this[CollectionInspectParams.showCopyPasteOptions] = showCopyPasteOptions;
            this[CollectionInspectParams.nameIsDictionaryKey] = nameIsDictionaryKey;
            if (string.IsNullOrEmpty(playerPrefsIndex))
                return;
            _playerPref = new("tavi/Col/" + playerPrefsIndex, -1);
            inspectedElement_Internal = _playerPref.GetValue();
        }

        /// <summary>The name for new elements.</summary>
        public string ElementName
        {
            get => string.IsNullOrEmpty(_elementName) ? Label : _elementName;
            set => _elementName = value;
        }

        /// <summary>The index of the open element; -1 for none.</summary>
        public int InspectedElement
        {
            get => inspectedElement_Internal;
            set
            {
                inspectedElement_Internal = value;
                _playerPref?.SetValue(value);
            }
        }

        /// <summary>Whether an element is open. Setting it to false closes the element; setting it to true has no effect.</summary>
        public bool IsAnyEntered
        {
            get => InspectedElement != -1;
            set => InspectedElement = value ? InspectedElement : -1;
        }

        public bool this[CollectionInspectParams flags]
        {
            get => _config.HasFlag(flags);
            set => _config = value ? _config | flags : _config & ~flags;
        }

        public ElementData? this[int index] => elementDatas.TryGet(index, out var data) ? data : null;

        public bool GetIsSelected(int ind) => this[ind] is { selected: true };

        public void SetIsSelected(int ind, bool value) => (value ? elementDatas[ind] : this[ind])?.selected = value;

        public List<int> GetSelectedElements()
        {
            elementDatas.GetAllObjs(out var indexes);
            return indexes.FindAll(GetIsSelected);
        }

        public void Inspect()
        {
            using var context = _context.StartContext();
            Nl();
            if (!_context.IsAnyEntered)
            {
                "List Label".TaviLabel(70).Edit(ref Label).Nl();
                "Config".TaviLabel().Edit_EnumFlags(ref _config).Nl();
            }

            if ("Elements".TaviLabel().IsEntered().Nl())
                Try_Nested_Inspect(elementDatas);
        }

        public void OnChanged() => InspectedElement = inspectedElement_Internal;

        public CfgEncoder Encode() => new CfgEncoder().Add_IfNotNegative("ind", InspectedElement);

        public void DecodeTag(string key, CfgData data)
        {
            if (key == "ind")
                InspectedElement = data.ToInt();
        }
    }

    /// <summary>The state of one element of a collection.</summary>
    public sealed class ElementData
    {
        public bool selected;

        /// <summary>Draws a field for a missing scene object.</summary>
        public bool TAVI_inList<T>(ref T obj)
        {
            object? field = obj;
            if (!TwEngine.IsEngineObject(typeof(T)) || !Edit(ref field, typeof(T)))
                return false;
            obj = (T)field!;
            return true;
        }
    }

    /// <summary>Whether an option is allowed. Collections without settings allow all.</summary>
    private static bool Allows(this CollectionInspectorMeta? meta, CollectionInspectParams flags) => meta is null || meta[flags];
}
