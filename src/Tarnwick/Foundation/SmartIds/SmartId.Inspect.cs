/*
 * Draws references to table entries, so that a developer can pick another entry and see the one
 * referred to. The full page has a selector with the target below it; a list row has copy and
 * paste options, the selector and a button to enter. Both kinds of reference share the helpers in
 * SmartId and differ in how they select, by index or by key.
 */
namespace Tarnwick.Foundation.SmartIds;

public abstract partial class SmartId
{
    private protected static ChangesToken WriteNoTable()
    {
        "NO PROTS".TaviLabel().Write();
        return default;
    }

    /// <summary>
    /// A target that exists but has no page of its own leaves only the header.
    /// </summary>
    private protected static void InspectTarget(object? target, object? id)
    {
        "REFERENCED OBJECT".TaviLabel(tavi.Styles.HeaderText).Nl();
        if (target is null)
            TwGeneral.F("ID {0} not found in Prototypes", id).TaviLabel().Nl();
        else if (target is ITAVI page)
            page.Nested_Inspect().Nl();
    }
}

public abstract partial class SmartIntIdGeneric<TValue> : ITAVI, ITAVI_ListInspect
{
    public virtual void Inspect()
    {
        InspectSelectPart().Nl();
        InspectTarget(GetEntity(), Id);
    }

    public virtual void InspectInList(ref int edited, int index)
    {
        var self = this;
        // Pasting may put another reference into the local variable, as this can't be replaced.
        // Only its Id is then taken over, so the object in the list stays the same.
        if (tavi.CopyPaste.InspectOptionsFor(ref self))
            SetEntity(self);
        InspectSelectPart();
        if (this.Click_Enter_Attention())
            edited = index;
    }

    public ChangesToken InspectSelectPart() => GetEnities() is { } table ? tavi.Select_Index(ref Id, table) : WriteNoTable();
}

public abstract partial class SmartStringIdGeneric<TValue> : ITAVI, ITAVI_ListInspect
{
    public virtual void Inspect()
    {
        InspectSelectPart().Nl();
        InspectTarget(GetEntity(), Id);
    }

    public virtual void InspectInList(ref int edited, int index)
    {
        var self = this;
        // As with the index reference, a pasted reference only hands over its Id.
        if (tavi.CopyPaste.InspectOptionsFor(ref self))
            SetEntity(self);
        InspectSelectPart();
        if (this.Click_Enter_Attention())
            edited = index;
    }

    public ChangesToken InspectSelectPart() => GetEnities() is { } table ? tavi.Select(key: ref Id, from: table) : WriteNoTable();
}
