/*
 * Draws the page of one object inside the page of another and reports whether anything changed.
 * The overloads that take an ITAVI target lead to Nested_Inspect_Internal, which counts the
 * running inspections in inspectionChain, draws the page and then its warning, and finally puts
 * the shared drawing state back. Page and warning each have their own catch, so a failure in one
 * doesn't suppress the other. InspectInList_Nested chooses between an object's row and its page by
 * comparing the index of the open entry with the object's own index.
 */
using System.Reflection;

namespace Tarnwick.Inspector;

// Draws the pages of other objects inside a page. If one fails, its error is shown in its place, and the outer page continues.
public static partial class tavi
{
    /// <summary>
    /// Nested_Inspect_Internal stops when the depth is greater than this, and the depth starts at
    /// 0. Four inspections of one object can therefore run inside each other (depths 0 to 3), and
    /// the fifth shows a warning.
    /// </summary>
    private const int MaxRecursion = 3;

    /// <summary>
    /// The number of running inspections of each object. Objects are compared by reference, because a page may change values on which the
    /// hash code depends.
    /// </summary>
    internal static Dictionary<object, int> inspectionChain => Own.inspectionChain;

    /// <summary>
    /// Also drops the counts of pages that are still running, so the recursion limit starts again
    /// from 0 for them.
    /// </summary>
    public static void ResetInspectedChain() => inspectionChain.Clear();

    /// <summary>
    /// The target is passed by value, so the caller's variable keeps its reference and only the
    /// object's content can change. A null or destroyed target is shown as NULL and reports no
    /// change.
    /// </summary>
    public static ChangesToken Nested_Inspect<T>(this T? target, bool fromNewLine = true, bool writeWhenNeedsAttention = true)
        where T : class, ITAVI
    {
        if (fromNewLine)
            Nl();
        if (IsNullOrDestroyed_Obj(target))
            return "NULL".TaviLabel().Write().Then(ChangesToken.False);
        var changed = Nested_Inspect_Internal(ref target, fromNewLine, writeWhenNeedsAttention);
        if (changed)
            SetToDirty_Obj(target);
        return changed;
    }

    /// <summary>
    /// Edits the struct in the caller's variable. Unlike the overload for objects, it marks nothing
    /// as dirty, so the caller has to use the result to mark the owner.
    /// </summary>
    public static ChangesToken Nested_Inspect<T>(ref T target, bool fromNewLine = true, bool writeWhenNeedsAttention = true)
        where T : struct, ITAVI => Nested_Inspect_Internal(ref target, fromNewLine, writeWhenNeedsAttention);

    public static ChangesToken Nested_Inspect<T>(
        this TextLabel text, ref T target, bool fromNewLine = true, bool writeWhenNeedsAttention = true)
        where T : struct, ITAVI => text.Nested_Inspect_Value(ref target, fromNewLine, writeWhenNeedsAttention);

    /// <summary>
    /// The target must not be null: there is no check as in the overload for objects, and null
    /// can't be a key in inspectionChain.
    /// </summary>
    public static ChangesToken Nested_Inspect_Value<T>(ref T target, bool fromNewLine = true, bool writeWhenNeedsAttention = true)
        where T : ITAVI => Nested_Inspect_Internal(ref target, fromNewLine, writeWhenNeedsAttention);

    public static ChangesToken Nested_Inspect_Value<T>(
        this TextLabel text, ref T target, bool fromNewLine = true, bool writeWhenNeedsAttention = true)
        where T : ITAVI => text.Write().Then(Nested_Inspect_Internal(ref target, fromNewLine, writeWhenNeedsAttention));

    /// <summary>
    /// Draws a page that is given as an action. Changes made before an exception are still
    /// returned, because the tracker is read after the catch.
    /// </summary>
    public static ChangesToken Nested_Inspect(Action function, object? target = null)
    {
        var changes = ChangeTrackStart();
        try
        {
            function();
            if (changes)
                SetToDirty_Obj(target);
        }
        catch (Exception e) when (!IsExitGUIException(e))
        {
            TwLog.ChillLogger.LogExceptionExpOnly(e, $"{function.Method.DeclaringType}.{function.Method.Name}");
            Write(e);
        }

        return changes;
    }

    public static ChangesToken Nested_Inspect(ref object? obj)
    {
        var changes = ChangeTrackStart();
        // The results are discarded because the tracker started above sees the same changes. A
        // boxed struct is edited inside its box, to which obj still refers.
        _ = obj is ITAVI page ? page.Nested_Inspect() : TryDefaultInspect(ref obj);
        Nl();
        return changes;
    }

    /// <summary>Draws the page of any object. Changes to a text or value aren't returned to the caller.</summary>
    public static ChangesToken Try_Nested_Inspect(object? obj) => Nested_Inspect(ref obj);

    public static ChangesToken TryDefaultInspect(ref object? obj)
    {
        // Strings can't be edited in place, so the new text is stored in obj. Anything else is
        // only described by a hint, and null leaves just the line break.
        if (obj is string text)
        {
            var changed = EditBig(ref text, 40);
            obj = text;
            return changed;
        }

        Nl();
        if (obj is not null)
            TwGeneral.F("Nothing to inspect inside {0}", obj).TaviLabel().WriteHint();
        return ChangesToken.False;
    }

    /// <summary>Does nothing in the game. An authoring tool lists the fields of the object.</summary>
    public static ChangesToken TryDefaultInspect(IMortal? uObj) => ChangesToken.False;

    public static void Nested_Inspect_Attention_MessageOnly(ITAVI ipg)
    {
        // A null or empty warning counts as no warning, so nothing is drawn, not even the line
        // break.
        if (ipg is not INeedAttention attention || attention.NeedAttention() is not { Length: > 0 } warning)
            return;
        Nl();
        warning.TaviLabel().WriteWarning();
    }

    public static ChangesToken OnSceneDraw_Nested(this ITAVI_Handles handles)
    {
        var changes = ChangeTrackStart();
        handles.OnSceneDraw();
        return changes;
    }

    /// <summary>
    /// Reflection wraps exceptions in TargetInvocationException, so the wrappers are removed one by
    /// one. An ExitGuiException inside two wrappers gives true, and a wrapper without an inner
    /// exception gives false. The catch filters use this to let the exit signal pass instead of
    /// showing it as an error.
    /// </summary>
    public static bool IsExitGUIException(Exception? exception) =>
        exception is TargetInvocationException { InnerException: { } inner } ? IsExitGUIException(inner) : exception is ExitGuiException;

    /// <summary>Does nothing in the game. An authoring tool marks the object for saving.</summary>
    public static object? SetToDirty_Obj(object? obj) => obj;

    /// <summary>Draws the object's row. It can't be opened from here.</summary>
    public static ChangesToken InspectInList_Nested<T>(this T obj)
        where T : class, ITAVI_ListInspect
    {
        // With -1 against index 0 the row is drawn, not the page. If the row sets the variable to
        // open itself, that is lost on return.
        var inspected = -1;
        return obj.InspectInList_Nested(ref inspected, 0);
    }

    /// <summary>Draws the object's row or, if it is open, its page.</summary>
    public static ChangesToken InspectInList_Nested<T>(this T obj, ref int inspected, int current)
        where T : ITAVI_ListInspect
    {
        if (!EnterInternal.OptionsDrawn(ref inspected, current))
            return ChangesToken.False;
        var (changes, indent) = (ChangeTrackStart(), IndentLevel);
        // If the entry is open, a line with the back icon and the name comes first. The operator |
        // draws both even if the icon was clicked, whereas || would drop the name in that case.
        if (inspected != current)
            obj.InspectInList(ref inspected, current);
        else if ((Icon.Back.Click() | GetNameForInspector(obj).TaviLabel().ClickLabel()).Nl())
            inspected = -1;
        else
            Try_Nested_Inspect(obj);
        // The row or page may have changed the indentation, which would shift everything drawn
        // after it.
        IndentLevel = indent;
        if (changes)
            SetToDirty_Obj(obj);
        return changes;
    }

    public static ChangesToken Inspect_AsInList_Value<T>(ref T obj)
        where T : ITAVI_ListInspect?
    {
        var changes = ChangeTrackStart();
        // A struct is boxed here, and the row edits the box. The cast below copies it back, which
        // is needed only after a change. For an object, both variables refer to the same instance.
        ITAVI_ListInspect? copy = obj;
        if (copy is not null && copy.InspectInList_Nested())
            obj = (T)copy;
        Nl();
        UnIndent();
        return changes;
    }

    public static ChangesToken Try_Inspect_AsInList(ref object? obj)
    {
        var entered = -1;
        return Try_Inspect_AsInList(ref obj, ref entered, 0);
    }

    /// <summary>
    /// An object without its own row, or null, draws nothing, but the line is ended in either case.
    /// </summary>
    public static ChangesToken Try_Inspect_AsInList(ref object? obj, ref int entered, int current) =>
        (obj is ITAVI_ListInspect row ? row.InspectInList_Nested(ref entered, current) : ChangesToken.False).Nl();

    internal static ChangesToken Nested_Inspect_Internal<T>(ref T target, bool fromNewLine = true, bool writeWhenNeedsAttention = true)
        where T : ITAVI
    {
        if (fromNewLine)
            Nl();
        var changes = ChangeTrackStart();

        // Values can't be compared by reference, so all values of a type are counted together.
        object key = typeof(T).IsValueType ? typeof(T) : target;
        var depth = inspectionChain.GetValueOrDefault(key);
        // Returns before the count or any state has been changed, so there is nothing to undo.
        if (depth > MaxRecursion)
            return "3rd recursion".TaviLabel().WriteWarning().Then(changes);

        // These values are shared by all pages. They are saved before the page runs and restored
        // in the finally block, which also runs when an exit exception passes through.
        var (lastHeader, indent, outer) = (TaviEditorOnly.IsFoldedOutOrEntered, IndentLevel, Own.nestedPage);
        inspectionChain[key] = depth + 1;
        Own.nestedPage = key;
        try
        {
            InspectContained(ref target);
            if (writeWhenNeedsAttention)
                WriteAttentionContained(target);
        }
        finally
        {
            RestoreBGColor();
            (TaviEditorOnly.IsFoldedOutOrEntered, IndentLevel, Own.nestedPage) = (lastHeader, indent, outer);
            // Removing the key at depth 0 keeps the dictionary from holding objects that are no
            // longer being inspected.
            if (depth == 0)
                inspectionChain.Remove(key);
            else
                inspectionChain[key] = depth;
        }

        return changes;
    }

    private static void InspectContained<T>(ref T target)
        where T : ITAVI
    {
        try
        {
            target.Inspect();
        }
        catch (Exception e) when (!IsExitGUIException(e))
        {
            TwLog.ChillLogger.LogExceptionExpOnly(e, "InspEx" + target.GetType().FullName);
            // The page may have failed in the middle of a line, so the error starts on a new one.
            Nl();
            Icon.Debug.Click(() => Log.Exception(e), "Log Exception");
            Icon.Copy.Click(() => CopyPasteBuffer = e.StackTrace ?? "", "Copy to clipboard");
            WriteFailure(e);
        }
    }

    /// <summary>
    /// Runs after the page, so the warning reflects edits just made. A struct is boxed for this
    /// call, so changes that NeedAttention makes to it are lost.
    /// </summary>
    private static void WriteAttentionContained(ITAVI target)
    {
        try
        {
            Nested_Inspect_Attention_MessageOnly(target);
        }
        catch (Exception e) when (!IsExitGUIException(e))
        {
            TwLog.ChillLogger.LogExceptionExpOnly(e, "IndAtt" + target.GetType().FullName);
            Nl();
            WriteFailure(e);
        }
    }

    private static void WriteFailure(Exception e)
    {
        e.Message.TaviLabel().WriteWarning();
        e.StackTrace.TaviLabel().Write_ForCopy_Big(showCopyButton: true, lines: 10).Nl();
    }

    internal sealed partial class State
    {
        public readonly Dictionary<object, int> inspectionChain = new(ReferenceEqualityComparer.Instance);

        /// <summary>The object of the innermost running inspection.</summary>
        public object? nestedPage;
    }
}
