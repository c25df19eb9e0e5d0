/*
 * Asks objects for their problems through INeedAttention and turns the answers into text or a
 * drawn warning. A null answer means that all is well. The list check asks the elements in order,
 * stops at the first fault and stores its index in the shared state, where callers can read it
 * after the call. One-time hints are separate: a number in the preferences, stored under the
 * caller's key, decides whether a hint is drawn.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

// Shows the warnings of objects, and hints that can be hidden permanently.
public static partial class tavi
{
    /// <summary>The index of the element with a problem that the last check of a list has found.</summary>
    public static int LastNeedAttentionIndex { get => Own.LastNeedAttentionIndex; set => Own.LastNeedAttentionIndex = value; }

    /// <summary>
    /// Null and objects without INeedAttention have no problem here. An empty message still counts
    /// as one, unlike in TryGetAttentionMessage.
    /// </summary>
    public static bool NeedsAttention(object? el, [NotNullWhen(true)] out string? msg) =>
        (msg = (el as INeedAttention)?.NeedAttention()) is not null;

    /// <summary>Returns the problem of the first element that has one, or null if there is none.</summary>
    public static string? NeedsAttention(IList? list, string listName = "list", bool canBeNull = false)
    {
        // canBeNull covers both the list itself and its elements.
        if (list is null)
            return canBeNull ? null : TwGeneral.F("{0} is Null", listName);
        for (var i = 0; i < list.Count; i++)
        {
            if (FaultOf(list[i], i) is not { } fault)
                continue;
            // Set only when an element has a fault. A null list or a clean one leaves the earlier
            // index, so read it only after an element was reported.
            LastNeedAttentionIndex = i;
            return fault;
        }

        return null;

        string? FaultOf(object? element, int index)
        {
            if (IsNullOrDestroyed_Obj(element))
                return canBeNull ? null : TwGeneral.F("{0} element in {1} is NULL", index, listName);
            // The element is typed as object, so this calls the check for a single object, and
            // lists inside the list aren't searched. The message "No key" at index 2 gives " No
            // key on 2:" and the element's text.
            return NeedsAttention(element, out var msg) ? TwGeneral.F(" {0} on {1}:{2}", msg, index, element) : null;
        }
    }

    public static bool NeedsAttention(
        IList? list, [NotNullWhen(true)] out string? message, string listName = "list", bool canBeNull = false) =>
        (message = NeedsAttention(list, listName, canBeNull)) is not null;

    public static bool TryGetAttentionMessage<T>(this T? attention, [NotNullWhen(true)] out string? warningMsg, bool canBeNull = false)
        where T : INeedAttention
    {
        // Tested first, so that NeedAttention isn't called on a missing or destroyed object.
        if (IsNullOrDestroyed_Obj(attention))
        {
            warningMsg = canBeNull ? null : TwGeneral.F("{0} is null", typeof(T));
            return warningMsg is not null;
        }

        warningMsg = attention.NeedAttention();
        if (string.IsNullOrEmpty(warningMsg))
            return false;
        warningMsg = TwGeneral.F("{0}: {1}", GetNameForInspector(attention), warningMsg);
        return true;
    }

    public static StateToken isAttentionWrite(this INeedAttention? attention, bool canBeNull = false)
    {
        // With canBeNull, a null object gives a null message and nothing is drawn.
        var message = attention is null && !canBeNull ? "Object is null" : attention?.NeedAttention();
        if (message is null)
            return StateToken.False;
        if (Icon.Warning.Click("Copy to Clipboard"))
            SetCopyPasteBuffer(message);
        message.TaviLabel(Styles.WarningText).Write();
        return StateToken.True;
    }

    public static StateToken WriteOneTimeHint(this TextLabel text, string key)
    {
        // Any stored number except 0 hides the hint. Hints that share a key disappear together.
        if (World.Current.Preferences.GetInt(key) != 0)
            return StateToken.False;
        Nl();
        text.WriteHint(false);
        if (Icon.Done.ClickUnFocus("Got it").Nl())
            HideOneTimeHint(key);
        return StateToken.True;
    }

    public static void HideOneTimeHint(string key) => World.Current.Preferences.SetInt(key, 1);

    public static void ResetOneTimeHint(string key) => World.Current.Preferences.SetInt(key, 0);

    internal sealed partial class State
    {
        /// <summary>
        /// Starts at 0, so 0 alone doesn't prove that the first element has a problem.
        /// </summary>
        public int LastNeedAttentionIndex;
    }
}
