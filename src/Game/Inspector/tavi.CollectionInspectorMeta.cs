/*
 * Keeps the display options of one collection and the index of its open element. The options are
 * bits of a single value, read and written through the indexer. Setting InspectedElement also
 * writes the player preference, if the constructor was given a key for one; code that writes the
 * field directly has to call OnChanged afterwards. Encode and DecodeTag carry the same index under
 * "ind".
 */
namespace Tovlin.Inspector;

public static partial class tavi
{
    /// <summary>
    /// Each option is a bit of its own, so they combine with "|": deleting, reordering and the add
    /// button together are 1 + 2 + 4 = 7.
    /// </summary>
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

    /// <summary>How one collection is drawn, and what is remembered about it. Its owner keeps it as a field.</summary>
    [Pending("paging, search, marks and the settings page of collections on developer pages")]
    public sealed partial class CollectionInspectorMeta : ICfg
    {
        public string Label = "list";

        /// <summary>Written directly, it doesn't reach the preference before <see cref="OnChanged"/>.</summary>
        public int inspectedElement_Internal = -1;

        /// <summary>
        /// Null when no key was given; the open element is then remembered only in memory.
        /// </summary>
        private readonly PlayerPrefValue.Int? _playerPref;

        /// <summary>
        /// These defaults stand when the constructor without parameters is used. The other one
        /// overwrites them and switches on more, such as search.
        /// </summary>
        private CollectionInspectParams _config =
            CollectionInspectParams.allowDeleting | CollectionInspectParams.allowReordering | CollectionInspectParams.showAddButton;

        public CollectionInspectorMeta()
        {
        }

        /// <param name="playerPrefsIndex">With one, the open element is still open after the next start.</param>
        public CollectionInspectorMeta(
            string labelName, bool allowDeleting = true, bool allowReordering = true, bool showAddButton = true,
            bool showEditListButton = true, bool showSearchButton = true, bool showDictionaryKey = true, bool showCopyPasteOptions = false,
            bool nameIsDictionaryKey = true, string? playerPrefsIndex = null)
        {
            Label = labelName;
            // The indexer clears bits as well as setting them, so a false argument removes a
            // default set by the field's initializer.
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
            // Collections given the same index share one preference. The -1 means that nothing is
            // open before a value was ever stored.
            _playerPref = new("tavi/Col/" + playerPrefsIndex, -1);
            // Goes to the field, because the property would write the value just read straight
            // back.
            inspectedElement_Internal = _playerPref.GetValue();
        }

        /// <summary>The open element; -1 for none.</summary>
        public int InspectedElement
        {
            get => inspectedElement_Internal;
            set
            {
                inspectedElement_Internal = value;
                _playerPref?.SetValue(value);
            }
        }

        /// <summary>It can only be switched off.</summary>
        public bool IsAnyEntered
        {
            get => InspectedElement != -1;
            // With element 3 open, false gives -1 and true leaves 3; with none open, true leaves
            // -1.
            set => InspectedElement = value ? InspectedElement : -1;
        }

        public bool this[CollectionInspectParams flags]
        {
            // For several flags at once this is true only if all of them are set.
            get => _config.HasFlag(flags);
            // Clearing reordering from 7 gives 7 & ~2 = 5; the other bits stay.
            set => _config = value ? _config | flags : _config & ~flags;
        }

        /// <summary>
        /// Sends the field's value through the setter, which is what stores it in the preference.
        /// </summary>
        public void OnChanged() => InspectedElement = inspectedElement_Internal;

        /// <summary>
        /// Label and options are not encoded; they are the owner's to set.
        /// </summary>
        public CfgEncoder Encode() => new CfgEncoder().Add_IfNotNegative("ind", InspectedElement);

        public void DecodeTag(string key, CfgData data)
        {
            // Other tags are ignored. Decoding goes through the property, so it replaces the
            // stored preference too.
            if (key == "ind")
                InspectedElement = data.ToInt();
        }
    }
}
