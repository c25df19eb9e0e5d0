/*
 * Draws a panel that stores the encoded text of an object as snapshots, and splits a text into a
 * tree of entries when it is opened. Inspect puts the target and the panel into the Drawing slot
 * of the current world, where the rows of the list find them. Each snapshot wraps a root
 * ICfgProperty, which holds the text and, once split, its entries. Edits of entries mark their
 * owner as dirty and reach the text only through UpdateData.
 */
using System.Globalization;

namespace Tarnwick.Codec;

/// <summary>A developer panel that keeps snapshots of an object's Cfg text, to browse, edit and restore them.</summary>
public sealed class ICfgObjectExplorer : IGotCount
{
    public string fileFolderHolder = "STDEncodes";
    public int inspectedState = -1;

    internal List<CfgState> states { get; } = [];

    private static Drawing Current => World.Current.Slot<Drawing>();

    /// <summary>Draws a small panel that can only load and copy.</summary>
    public static bool TAVI_Static(ICfgCustom target)
    {
        Current.inspectedCfg = target;
        "Load File:".TaviLabel(90).Write();
        target.LoadCfgOnDrop();
        tavi.Nl();
        if (Icon.Copy.Click("Copy Component Data").Nl())
            ICfgExtensions.copyBufferValue = target.Encode().CfgData.ToString();
        return false;
    }

    public int GetCount() => states.Count;

    public bool Inspect(ICfg? target)
    {
        var changes = tavi.ChangeTrackStart();
        (Current.inspectedCfg, Current.inspected) = (target, this);
        // Clears the target however the method ends, even by an exception, so that the slot
        // doesn't keep the object after the draw. The panel itself stays in the slot.
        using var afterwards = TwGeneral.DisposableAction(static () => Current.inspectedCfg = null);
        "Saved CFGs:".TaviLabel().Edit_List(states, ref inspectedState, out var added);
        if (added is not null && target is not null)
        {
            added.dataExplorer = new(tavi.GetNameForInspector(target), target.Encode().CfgData);
            added.comment = Time.LocalNow.ToString(CultureInfo.InvariantCulture);
        }

        if (inspectedState == -1)
            OfferFile();
        return changes;
    }

    /// <summary>Draws a field for a file. Only an authoring tool can put a file there.</summary>
    private void OfferFile()
    {
        // Starts as null in each draw, so a file is taken over once and the field is empty again
        // afterwards.
        object? file = null;
        if (!"From File:".TaviLabel(65).Edit<object>(ref file).Nl())
            return;
        states.Add(new() { dataExplorer = new(tavi.GetNameForInspector(file), new(TwFile.Load.TryLoadAsTextAsset(file))) });
        Log.Info(TwFile.Explorer.TryGetFullPathToAsset(file) ?? "");
    }

    /// <summary>A snapshot of an object.</summary>
    internal sealed class CfgState : ITAVI, IGotName, ITAVI_ListInspect, IGotCount
    {
        public string comment = "";
        public ICfgProperty dataExplorer = new();

        public static ICfg? Cfg => Current.inspectedCfg;

        public static ICfgObjectExplorer Mgmt => Current.inspected!;

        public string? NameForInspector { get => dataExplorer.tag; set => dataExplorer.NameForInspector = value; }

        public int GetCount() => dataExplorer.GetCount();

        public void InspectInList(ref int edited, int index)
        {
            if (!dataExplorer.data.IsEmpty && Icon.Copy.Click())
                tavi.SetCopyPasteBuffer(dataExplorer.data.ToString());
            $"{GetCount()}".TaviLabel(60).Write();
            this.inspect_Name();
            if (Cfg is { } target)
                OfferLoadAndSave(target);
            if (Icon.Enter.Click(comment))
                edited = index;
        }

        public void Inspect()
        {
            // The name, folder and description belong to the whole snapshot, so they are hidden
            // while one of its entries is open.
            if (dataExplorer.inspectedTag == -1)
                InspectHead();
            dataExplorer.Nested_Inspect();
        }

        /// <summary>
        /// Draws the buttons to load and save. Each row passes itself, or a confirmation in any row would count for the first one.
        /// </summary>
        private void OfferLoadAndSave(ICfg target)
        {
            var name = tavi.GetNameForInspector(target);
            if (Icon.Load.ClickConfirm("sfgLoad", this, "Decode Data into " + name))
            {
                // Edits of entries may not be in the text yet, and Decode gets only the text.
                dataExplorer.UpdateData();
                target.Decode(dataExplorer.data);
            }

            // The new ICfgProperty keeps the name but has no split entries, so entries of the
            // former text can't overwrite the new one in a later update.
            if (Icon.Save.ClickConfirm("cfgSave", this, "Save data from " + name))
                dataExplorer = new(dataExplorer.tag, target.Encode().CfgData);
        }

        private void InspectHead()
        {
            this.inspect_Name();
            if (dataExplorer.tag.Length > 0 && Icon.Save.Click("Save To Assets"))
            {
                ICfgExtensions.SaveTextToAssets(dataExplorer.data, Mgmt.fileFolderHolder, dataExplorer.tag);
                TwEngine.RefreshAssetDatabase();
            }

            tavi.Nl();
            if (Cfg is { } target)
            {
                // An empty name is filled in again in each draw that has a target: an object
                // called Door gives "Door config".
                if (dataExplorer.tag.Length == 0)
                    dataExplorer.tag = tavi.GetNameForInspector(target) + " config";
                "Save To:".TaviLabel(50).Edit(ref Mgmt.fileFolderHolder);
                if (target is IMortal && Icon.Done.Click("Use the same directory as current object."))
                    Mgmt.fileFolderHolder = TwEngine.GetAssetFolder(target);
                tavi.ClickHighlight(target);
                tavi.Nl();
            }

            if ("Description".TaviLabel().IsFoldout().Nl())
                tavi.EditBig(ref comment).Nl();
        }
    }

    /// <summary>An entry of a Cfg text. It is split into its own entries when the developer opens it.</summary>
    internal sealed class ICfgProperty(string tag, CfgData data) : ICfgCustom, ITAVI, IGotName, ITAVI_ListInspect, IGotCount
    {
        public string tag = tag;
        public CfgData data = data;

        /// <summary>Whether the entries were changed, so that the text may be out of date.</summary>
        public bool dirty;

        public int inspectedTag = -1;

        /// <summary>
        /// Null means not split yet, and Inspect then splits the text if it is nested. An empty
        /// list means that splitting gave no entries or that they were removed.
        /// </summary>
        private List<ICfgProperty>? _tags;

        public ICfgProperty()
            : this("", default)
        {
        }

        public string? NameForInspector { get => tag; set => tag = value ?? ""; }

        /// <summary>
        /// Only looks for the character and doesn't split the text: "12" is a plain value that a
        /// row edits in place, while "x|12" gets a button to open it.
        /// </summary>
        private bool IsNested => data.ToString()?.Contains('|') == true;

        /// <summary>
        /// Counts entries once there are some, and characters before that: the unsplit text "x|12"
        /// gives 4, a missing text 0.
        /// </summary>
        public int GetCount() => _tags is { Count: > 0 } ? _tags.CountForInspector() : data.ToString()?.Length ?? 0;

        public CfgEncoder Encode() =>
            (_tags ?? []).Aggregate(new CfgEncoder(), (encoder, entry) => encoder.Add_String(entry.tag, entry.data.ToString()));

        public void DecodeTag(string key, CfgData part) => (_tags ??= []).Add(new(key, part));

        public void DecodeInternal(CfgData text)
        {
            // The new list keeps a second call from appending to the first result. It isn't null
            // even if no entry is found, so Inspect doesn't split the text again in each draw.
            _tags = [];
            new CfgDecoder(text).DecodeTagsIgnoreErrors(this);
        }

        /// <summary>Writes the text again from the entries.</summary>
        public void UpdateData()
        {
            dirty = false;
            if (_tags is not { Count: > 0 })
                return;
            // Goes from the innermost entries outwards, because Encode takes the text of each
            // entry as it stands. If b inside a changes from 1 to 2, a must get its new text
            // before this text is built from a.
            _tags.ForEach(entry => entry.UpdateData());
            data = Encode().CfgData;
        }

        public void Inspect()
        {
            if (_tags is null && IsNested)
                DecodeInternal(data);
            if (_tags is not null)
                dirty |= tag.TaviLabel().Edit_List(_tags, ref inspectedTag);
            if (inspectedTag != -1)
                return;
            // From here on text and entries can differ, and the developer chooses which one wins:
            // Refresh builds the text from the entries, Load drops the entries so that the next
            // draw splits the text.
            dirty |= tavi.Nested_Inspect(ref data);
            if (dirty && Icon.Refresh.Click("Update data string from tags"))
                UpdateData();
            if (dirty && Icon.Load.Click("Load from data String"))
                (_tags, dirty) = (null, false);
            tavi.Nl();
        }

        public void InspectInList(ref int edited, int index)
        {
            $"{GetCount()}".TaviLabel(50).Write();
            var before = tag;
            tavi.Edit(ref tag, 90);
            dirty |= tag != before;
            if (!IsNested)
                dirty |= tavi.Nested_Inspect(ref data, fromNewLine: false);
            else if (Icon.Enter.Click("Explore data"))
                edited = index;
            if (Icon.Copy.Click($"Copy {tag} data to buffer."))
                (ICfgExtensions.copyBufferValue, ICfgExtensions.copyBufferTag) = (data.ToString(), tag);

            // The old entries must be removed, or the next update would overwrite the pasted text with them.
            if (ICfgExtensions.copyBufferValue is { } copied && Icon.Paste.Click($"Paste {ICfgExtensions.copyBufferTag} Data"))
                (data, _tags, inspectedTag, dirty) = (new(copied), null, -1, true);
        }
    }

    private sealed class Drawing
    {
        public ICfg? inspectedCfg { get; set; }

        public ICfgObjectExplorer? inspected { get; set; }
    }
}
