/*
 * Draws ten thousand coins with a single Edit_List call, keeping the list's settings in a field
 * between drawings, while the coins supply their name, number, warning and page through
 * interfaces.
 */
namespace Tarnwick.Inspector.Examples;

/// <summary>An example list with ten thousand rows, for trying out pages, search, sorting, copying and pasting.</summary>
public sealed class Tavi_ExampleLongList : ITAVI
{
    private readonly tavi.CollectionInspectorMeta _meta = new("Coins", showCopyPasteOptions: true);

    /// <summary>
    /// The numbers run from 0 to 9999, so the first row is "Coin 0".
    /// </summary>
    private readonly List<Coin> _coins =
        [.. Enumerable.Range(0, 10_000).Select(number => new Coin { NameForInspector = $"Coin {number}", IndexForInspector = number })];

    public void Inspect() => _meta.Edit_List(_coins);

    [Serializable]
    private sealed class Coin : ITAVI, IGotName, IGotIndex, INeedAttention
    {
        public int Worth = 1;

        public string? NameForInspector { get; set; }

        public int IndexForInspector { get; set; }

        /// <summary>
        /// Coins start with a worth of 1; 0 or less gives the warning.
        /// </summary>
        public string? NeedAttention() => Worth > 0 ? null : "It is worth nothing";

        public void Inspect() => "Worth".TaviLabel(60).Edit(ref Worth).Nl();
    }
}
