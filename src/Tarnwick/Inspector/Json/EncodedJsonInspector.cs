/*
 * Keeps a JSON text as a tree whose nodes give way to their decoded form as they are opened.
 * Inspect draws the tree from rootJson; DecodeOrInspectJson handles one node, and JsonProperty and
 * JsonList call it again for their contents. Nodes are passed by ref so that a JsonString can put
 * its decoded form in its own place. The path and the property being drawn are shared by the nodes
 * through a Drawing in the current world's slot.
 */
namespace Tarnwick.Inspector.Json;

/// <summary>A developer page that shows a JSON text layer by layer. Each value stays text until it is opened.</summary>
public sealed class EncodedJsonInspector(string text) : ITAVI
{
    private const int MaxNameWithoutCopyButton = 7;

    internal JsonBase rootJson = new JsonString(text);

    private bool triedToDecodeAll;

    public EncodedJsonInspector()
        : this("")
    {
    }

    /// <summary>The text before the JSON.</summary>
    public string jsonDestination { get; private set; } = "";

    /// <summary>The names of the nodes that are being drawn, from the outermost to the innermost.</summary>
    internal static List<string> inspectedPath => World.Current.Slot<Drawing>().Path;

    public void TryToDecodeAll()
    {
        triedToDecodeAll = true;
        if (rootJson is JsonString { data.Length: > 0 } root)
        {
            // Splits at the first bracket: result: {"a":1} leaves "result: " as jsonDestination
            // and {"a":1} as data. The node was marked as plain because it starts with "r", and
            // DecodeAll skips plain nodes, so dataOnly has to be cleared.
            var start = root.data.IndexOfAny(['{', '[']) is >= 0 and var found ? found : root.data.Length;
            (jsonDestination, root.data, root.dataOnly) = (root.data[..start], root.data[start..], false);
        }

        // Each pass opens one layer. {"a":{"b":1},"c":2} takes three passes, the last of which
        // finds nothing to open.
        while (rootJson.DecodeAll(ref rootJson))
        {
        }
    }

    public void Inspect()
    {
        if (Icon.Delete.Click())
            (rootJson, jsonDestination, triedToDecodeAll) = (new JsonString(), "", false);
        if (!triedToDecodeAll)
            "Decode All".TaviLabel().Click(TryToDecodeAll);
        if (jsonDestination.Length > 5)
            jsonDestination.TaviLabel().Write();
        tavi.Nl();
        inspectedPath.Clear();
        DecodeOrInspectJson(ref rootJson, foldedOut: true);
    }

    internal static void TryDecode(ref JsonBase node) => node.AsJsonString?.Decode(ref node);

    internal static void DecodeOrInspectJson(ref JsonBase node, bool foldedOut, string name = "")
    {
        if (node is JsonString { dataOnly: true } plain && !foldedOut)
        {
            name.TaviLabel().Edit(ref plain.data);
            if (name.Length > MaxNameWithoutCopyButton && Icon.Copy.Click("Copy name to clipboard", 15))
                tavi.SetCopyPasteBuffer(name);
        }
        else if (foldedOut && node is JsonString { dataOnly: false } && "Decode 1 layer".TaviLabel().Click())
        {
            TryDecode(ref node);
        }

        // The node may just have been replaced through the ref, in which case its decoded content
        // is drawn in this same pass.
        if (foldedOut)
            node.Nested_Inspect();
        tavi.Nl();
    }

    /// <summary>
    /// The returned object removes the last name, whoever added it, so paths must be disposed in
    /// reverse order, as using does.
    /// </summary>
    internal static IDisposable PathAdd(JsonBase node)
    {
        inspectedPath.Add(node.GetReadOnlyName());
        return TwGeneral.DisposableAction(static () => TwGeneral.RemoveLast(inspectedPath));
    }

    internal sealed class Drawing
    {
        public List<string> Path { get; } = [];

        public JsonProperty? Property { get; set; }
    }
}
