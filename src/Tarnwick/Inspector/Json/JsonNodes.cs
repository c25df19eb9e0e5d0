/*
 * Holds the nodes of the JSON tree and draws them. A JsonString is a plain value or an undecoded
 * layer; decoding turns it into a JsonClass of properties or a JsonList of values, which again
 * start as JsonStrings. Since an object can't replace itself, DecodeAll gets the variable that
 * holds the node and writes the new one there. While drawing, nodes add themselves to the shared
 * path, and JsonProperty.inspected tells objects and lists which property they belong to.
 */
using static Tarnwick.Inspector.Json.EncodedJsonInspector;

namespace Tarnwick.Inspector.Json;

internal abstract class JsonBase : ITAVI, IGotCount, IGotReadOnlyName
{
    /// <summary>
    /// Null for decoded nodes, so TryDecode does nothing on them.
    /// </summary>
    public virtual JsonString? AsJsonString => null;

    public virtual bool HasNestedData => true;

    public JsonBase AsBase => this;

    public abstract int GetCount();

    public abstract string GetReadOnlyName();

    /// <summary>Decodes one more layer everywhere below this node. Returns false if there was nothing to decode.</summary>
    /// <param name="thisJson">The variable that contains this node.</param>
    public abstract bool DecodeAll(ref JsonBase thisJson);

    public abstract void Inspect();

    /// <summary>Draws a foldout with the caption as it is. The usual foldout would turn it into words, and "1.5" into "5".</summary>
    protected static bool Fold(TextLabel caption, bool isOpen)
    {
        // Turns the flag into the index form that IsFoldout expects: 0 is this foldout's own index
        // and means open, -1 means closed.
        var open = isOpen ? 0 : -1;
        return caption.IsFoldout(ref open, 0);
    }
}

/// <summary>A value, or a layer that hasn't been decoded yet.</summary>
internal sealed class JsonString : JsonBase
{
    private const int MaxShownLength = 500;

    /// <summary>Whether this is a plain value, with nothing to decode.</summary>
    public bool dataOnly;

    /// <summary>
    /// Decoding and the editors write this field directly, without the formatting and the bracket
    /// check in Data. Code that does so has to see to dataOnly itself.
    /// </summary>
    public string data = "";

    public JsonString(string text = "") => Data = text;

    public override JsonString AsJsonString => this;

    public override bool HasNestedData => !dataOnly;

    public string Data
    {
        // The first letter that isn't a space decides: a bracket means a layer to decode, anything
        // else a plain value. A blank text leaves dataOnly as it was. Layers get a line break
        // after each "{" and "," to be readable, which TryDecodeString takes out again.
        set
        {
            data = OneLine(value);
            if (data.TrimStart(' ') is [var first, ..])
                dataOnly = first is not ('{' or '[');
            if (!dataOnly)
                data = data.Replace("{", "{" + Environment.NewLine).Replace(",", "," + Environment.NewLine);
        }
    }

    /// <summary>
    /// Puts the path before the message: the steps "a{}" and "b{}" give "a{}/b{}/:".
    /// </summary>
    public static void LogError(string text) => Log.Error($"{string.Concat(inspectedPath.Select(step => step + "/"))}:\n{text}\n");

    public override int GetCount() => data.Length;

    public override string GetReadOnlyName() => data.Length == 0 ? "Empty" : TwGeneral.FirstLine(data) ?? "";

    /// <summary>
    /// JsonLayer skips spaces, but a line break where it expects a name is an error to it. The
    /// breaks added by Data therefore have to go first.
    /// </summary>
    public JsonBase? TryDecodeString() => new JsonLayer(data = OneLine(data)).Read();

    /// <summary>Replaces this node by its decoded content, or marks it as a plain value.</summary>
    public bool Decode(ref JsonBase thisJson)
    {
        // If nothing could be opened, the variable keeps this node and dataOnly becomes true, so
        // later passes of DecodeAll don't read the same text and log its errors again.
        var opened = TryDecodeString();
        (thisJson, dataOnly) = (opened ?? this, opened is null);
        return opened is not null;
    }

    public override bool DecodeAll(ref JsonBase thisJson) => !dataOnly && Decode(ref thisJson);

    public override void Inspect()
    {
        // A text of 500 letters still gets an editor. From 501 on there is only a hint and a
        // button that copies all of it.
        if (data.Length > MaxShownLength)
        {
            TwGeneral.F("String is too long to show: {0} chars", data.Length).TaviLabel().WriteHint(false);
            Icon.Copy.Click(() => tavi.SetCopyPasteBuffer(data), "TO Copy Paste Buffer");
            return;
        }

        var before = data;
        _ = dataOnly ? tavi.Edit(ref data) : tavi.EditBig(ref data);
        // An edited text may have become a layer, so the mark is dropped: after changing 5 to [5],
        // the next drawing offers to decode it. Without an edit the flag keeps its value.
        dataOnly &= data == before;
    }

    private static string OneLine(string text) => string.Concat(text.Split('\t', '\n', '\r'));
}

internal sealed class JsonProperty(string name = "", string text = "") : JsonBase
{
    public readonly string name = name;
    public JsonBase data = new JsonString(text);
    public bool foldedOut;

    /// <summary>The property whose page is being drawn.</summary>
    public static JsonProperty? inspected
    {
        get => World.Current.Slot<Drawing>().Property;
        private set => World.Current.Slot<Drawing>().Property = value;
    }

    public override int GetCount() => 1;

    /// <summary>
    /// A plain value follows the name directly, so "a" with the value 2 gives "a2"; a layer gives
    /// "a{}", whether decoded or not. PathAdd uses this text as the property's step.
    /// </summary>
    public override string GetReadOnlyName() => name + (data.HasNestedData ? "{}" : data.GetReadOnlyName());

    /// <summary>
    /// Leaves thisJson alone: the property stays in its object, and only its content is replaced.
    /// </summary>
    public override bool DecodeAll(ref JsonBase thisJson) => data.DecodeAll(ref data);

    public override void Inspect()
    {
        // Has to come before the caption and the content, because JsonClass.GetReadOnlyName and
        // JsonList.Caption read inspected.
        using var drawing = TwGeneral.SetTemporaryValueDisposable(this, property => inspected = property, () => inspected);
        var caption = $"{name} {tavi.GetNameForInspector(data)}".TaviLabel();
        // An empty text or list has nothing to open or edit here, so its caption is enough.
        if (data.GetCount() == 0)
        {
            caption.Nl();
            return;
        }

        // Only layers show the caption, as a foldout. For a closed plain value, the name becomes
        // the label of the editor in DecodeOrInspectJson.
        if (data.HasNestedData)
            foldedOut = Fold(caption, foldedOut);
        using var path = PathAdd(this);
        DecodeOrInspectJson(ref data, foldedOut, name);
    }
}

internal sealed class JsonClass(params List<JsonProperty> properties) : JsonBase
{
    public readonly List<JsonProperty> properties = properties;

    /// <summary>
    /// If a name occurs twice, the first property is returned; null if there is none.
    /// </summary>
    public JsonProperty? TryGetPropertByName(string name) => properties.Find(property => property.name == name);

    public override int GetCount() => properties.Count;

    /// <summary>
    /// Depends on the property being drawn as well as on this object: two spaces outside of any
    /// property, "{" while the property is open, and " {2} " for a closed one with two entries.
    /// </summary>
    public override string GetReadOnlyName() => JsonProperty.inspected switch
    {
        null => "  ",
        { foldedOut: true } => "{",
        _ => $" {{{GetCount()}}} ",
    };

    /// <summary>
    /// Uses | and not ||, which would stop calling DecodeAll after the first property that opened
    /// something, so its siblings would miss this layer.
    /// </summary>
    public override bool DecodeAll(ref JsonBase thisJson) =>
        properties.Aggregate(false, (opened, property) => opened | property.data.DecodeAll(ref property.data));

    public override void Inspect()
    {
        using var indent = tavi.Indent();
        using var path = PathAdd(this);
        properties.ForEach(property => property.Nested_Inspect());
    }
}

internal sealed class JsonList(params IEnumerable<JsonBase> values) : JsonBase
{
    /// <summary>
    /// An array, because DecodeAll and Inspect pass its elements by ref, which a List doesn't
    /// allow.
    /// </summary>
    public readonly JsonBase[] values = [.. values];

    /// <summary>
    /// The nodes in a list have no fold state of their own, so it is kept here by index.
    /// </summary>
    private readonly CountlessBool foldedOut = new();

    /// <summary>The name of the property that is shown for closed elements, to tell them apart.</summary>
    private string previewValue = "";

    private bool previewFoldout;

    public override int GetCount() => values.Length;

    public override string GetReadOnlyName() => TwGeneral.F("[{0}]", values.Length);

    public override bool DecodeAll(ref JsonBase thisJson) =>
        Enumerable.Range(0, values.Length).Aggregate(false, (opened, i) => opened | values[i].DecodeAll(ref values[i]));

    public override void Inspect()
    {
        using var path = PathAdd(this);
        // Previews can be chosen only once the first element is decoded. Its properties stand for
        // those of the whole list.
        if (values is [JsonClass { properties.Count: > 0 } first, ..])
            OfferPreviews(first);
        using var indent = tavi.Indent();
        for (var i = 0; i < values.Length; i++)
        {
            if (values[i].HasNestedData)
                foldedOut[i] = Fold(Caption(i).TaviLabel(), foldedOut[i]);
            DecodeOrInspectJson(ref values[i], foldedOut[i]);
        }
    }

    /// <summary>
    /// With "id" as the preview, a closed {"id":7} reads "7 (id)", and an object without that
    /// property "missing (id)". Otherwise the name of the surrounding property loses its final "s":
    /// under "coins" the third element reads "[coin 2]". Without such an "s", nothing stands before
    /// the number but a space.
    /// </summary>
    private string Caption(int index)
    {
        if (previewValue.Length > 0 && values[index] is JsonClass element && !foldedOut[index])
            return TwGeneral.F("{1} ({0})", previewValue, element.TryGetPropertByName(previewValue)?.data.GetReadOnlyName() ?? "missing");
        return TwGeneral.F("[{0} {1}]", JsonProperty.inspected?.name is [.. var singular, 's'] ? singular : "", index);
    }

    /// <summary>
    /// The list of names stays open between drawings until a name is picked or the preview is
    /// removed; both close it. An empty previewValue means that no preview is set.
    /// </summary>
    private void OfferPreviews(JsonClass sample)
    {
        if (Icon.Config.Click(15).Nl())
            previewFoldout = !previewFoldout;
        if (!previewFoldout)
            return;
        "Select value to preview:".TaviLabel().Nl();
        if (previewValue.Length > 0 && "NO PREVIEW VALUE".TaviLabel().Click().Nl())
            (previewValue, previewFoldout) = ("", false);
        foreach (var name in sample.properties.Select(property => property.name))
        {
            if (name == previewValue)
            {
                Icon.Next.Draw();
                TwGeneral.F("CURRENT: {0}", name).TaviLabel().Nl();
            }
            else if (name.TaviLabel().Click().Nl())
            {
                (previewValue, previewFoldout) = (name, false);
            }
        }
    }
}
