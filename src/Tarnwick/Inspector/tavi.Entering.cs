/*
 * Offers two ways to open an object's page. Overloads with a ref entered keep the open header in
 * the caller's variable, where -1 means none and thisOne stands for this header; the others take
 * their position from Context and draw nothing when it says the header can be skipped. Header and
 * page are drawn by the same call, the page only while its header is entered. Objects with a row
 * of their own go through Enter_Inspect_AsList, where InspectInList draws the closed header.
 */
namespace Tarnwick.Inspector;

// Draws a header together with the page of an object. Without an index, the header belongs to the current context.
public static partial class tavi
{
    /// <summary>Draws the header as the object's own row, or with the object's name if it has none.</summary>
    public static ChangesToken Enter_Inspect<T>(this T? var)
        where T : class, ITAVI =>
        var is ITAVI_ListInspect row ? row.Enter_Inspect_AsList() : EnterPage(GetNameForInspector(var).TaviLabel(), var);

    public static ChangesToken Enter_Inspect(this TextLabel label, ITAVI? val) =>
        EnterPage(val is null ? label with { label = TwGeneral.F("NULL ({0})", label.label) } : label, val);

    public static ChangesToken Enter_Inspect(this TextLabel label, ITAVI? val, ref int entered, int thisOne)
    {
        if (val is null)
            label.label += " (NULL)";
        return label.IsEntered(ref entered, thisOne) ? val.Nested_Inspect() : ChangesToken.False;
    }

    public static ChangesToken Try_enter_Inspect(this TextLabel label, object? target, ref int entered, int thisOne)
    {
        if (!EnterInternal.OptionsDrawn(ref entered, thisOne))
            return ChangesToken.False;
        if (target is ITAVI_ListInspect row)
            return row.Enter_Inspect_AsList(ref entered, thisOne);
        if (target is ITAVI page)
            return GetNameForInspector(page).TaviLabel().Enter_Inspect(page, ref entered, thisOne);
        // Without a page to draw, this button is the way out if the target became null, or another
        // kind of object, while it was open.
        if (entered == thisOne && Exits(Icon.Back.Click()))
            entered = -1;
        TwGeneral.F("{0} : {1}", label, target is null ? "NULL" : "No ITAVI").TaviLabel().Write();
        return ChangesToken.False;
    }

    /// <summary>Draws a header that looks like the object's own row while it is closed.</summary>
    public static ChangesToken Enter_Inspect_AsList(this ITAVI_ListInspect? var, string? exitLabel = null)
    {
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        Context.Internal_Enter_Inspect_AsList(var, exitLabel);
        return changes;
    }

    public static ChangesToken Enter_Inspect_AsList(this ITAVI_ListInspect? var, ref int entered, int thisOne, string? exitLabel = null)
    {
        if (!EnterInternal.OptionsDrawn(ref entered, thisOne))
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        if (IsNullOrDestroyed_Obj(var))
        {
            entered = -1;
        }
        else if (entered == thisOne)
        {
            // After a click on exit, the page is still drawn once in this call, while LastHeader
            // below already gets false.
            if (ExitObjectClick(ExitLabelOf(var, exitLabel), var))
                entered = -1;
            Try_Nested_Inspect(var);
        }
        else
        {
            // The row enters by writing to entered. With thisOne 3 and entered -1, a click that
            // writes 3 makes Enters receive true, but the page itself is first drawn by the next
            // call.
            var.InspectInList(ref entered, thisOne);
            Enters(new(entered == thisOne));
        }

        LastHeader(entered == thisOne);
        return changes;
    }

    private static TextLabel ExitLabelOf(object obj, string? exitLabel) =>
        (string.IsNullOrEmpty(exitLabel) ? GetNameForInspector(obj) : exitLabel).TaviLabel();

    private static ChangesToken EnterPage(TextLabel label, ITAVI? page)
    {
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        if (Context.Internal_isEntered(label))
            page.Nested_Inspect();
        return changes;
    }

    public static partial class Context
    {
        public static void Internal_Enter_Inspect_AsList(ITAVI_ListInspect? var, string? exitLabel = null)
        {
            if (IsNullOrDestroyed_Obj(var))
            {
                Leave();
            }
            else if (IsEnteredCurrent)
            {
                ExitClick(ExitLabelOf(var, exitLabel), showLabelIfTrue: true);
                Try_Nested_Inspect(var);
            }
            else if (TryGet(out var context))
            {
                // The row works on a copy, as a property can't be passed by ref. It is written
                // back only if it differs, since the setter also saves the preference.
                var (entered, index) = (context.CurrentlyEntered, context._currentIndex);
                Nested_Inspect(() => var.InspectInList(ref entered, index));
                if (entered == context.CurrentlyEntered)
                    return;
                context.CurrentlyEntered = entered;
                Enters(new(context.IsCurrentEntered));
            }
        }
    }
}
