/*
 * Offers two ways into a collection: its header opens the collection itself, and a shortcut button
 * beside a closed header goes straight to one element. Context.IsEnteredCurrent records whether
 * the collection is open, and the inspected index tells which element is, with -1 for none.
 * ShortcutTarget decides whether and where the shortcut leads, and ShortcutClick draws it. The
 * isEntered methods combine both ways and keep the two pieces of state in step.
 */
using System.Collections;

namespace Tarnwick.Inspector;

// Draws the headers with which lists, arrays and dictionaries are opened.
public static partial class tavi
{
    /// <summary>The index of the element whose row is being drawn.</summary>
    public static int InspectedIndex => collectionInspector.Index;

    /// <summary>
    /// Looked up through World.Current at each access, so a reference kept across a change of world
    /// would still be the old world's inspector.
    /// </summary>
    internal static CollectionInspector collectionInspector => World.Current.Slot<CollectionInspector>();

    /// <summary>Adds the size of a collection to a text, or the name of its only element.</summary>
    public static string AddCount<T>(string? txt, ICollection<T>? lst, bool entered = false) => lst?.Count switch
    {
        null => TwGeneral.F("{0} is NULL", txt),
        0 => TwGeneral.F("NO {0}", txt),
        > 1 => TwGeneral.F("{0} [{1}]", txt, NumberText(lst.Count)),
        _ when entered => TwGeneral.F("{0} [1]", txt),
        _ => lst.First() switch
        {
            var only when IsNullOrDestroyed_Obj(only) => TwGeneral.F("{0} one Null Element", txt),
            IGotReadOnlyName only => TwGeneral.F("{0}: {1}", txt, only.GetReadOnlyName()),
            IGotName only => TwGeneral.F("{0}: {1}", txt, only.NameForInspector),
            var only => TwGeneral.F("{0}: {1}", txt, GetNameForInspector(only)),
        },
    };

    public static TextLabel AddCount<T>(this TextLabel label, ICollection<T>? lst, bool entered = false) =>
        label with { label = AddCount(label.label, lst, entered) };

    public static partial class EnterInternal
    {
        /// <summary>Draws a button next to a closed header that opens the only element, or the one that was open last.</summary>
        public static ChangesToken ClickEnter_DirectlyToElement_Internal<T>(IList<T>? list, ref int inspected)
        {
            // An empty or null list has no target, so the list is known to exist below.
            if (ShortcutTarget(list?.Count ?? 0, inspected) is not { } position)
                return ChangesToken.False;
            // An IList<T> need not implement IList. In that case a copy is checked, and its order
            // is the same, so positions in it also fit the list.
            var warning = NeedsAttention(list as IList ?? list!.ToList());
            // The index can be -1 here only if the list has a single element, because
            // ShortcutTarget returns null for longer lists without an open element.
            if (warning is not null && inspected == -1)
                position = LastNeedAttentionIndex;
            return ShortcutClick(warning, GetNameForInspector(list![position]), position, ref inspected);
        }

        public static ChangesToken ClickEnter_DirectlyToElement_Internal<TKey, TValue>(
            Dictionary<TKey, TValue>? dictionary, ref int inspected)
            where TKey : notnull
        {
            if (ShortcutTarget(dictionary?.Count ?? 0, inspected) is not { } position)
                return ChangesToken.False;
            NeedsAttention(dictionary, out var warning);
            return ShortcutClick(warning, GetNameForInspector(TryGetElementByIndex(dictionary, position)), position, ref inspected);
        }

        /// <summary>
        /// Draws the shortcut only while the collection is closed. A click on it has to open the
        /// collection as well, or the picked element would not be shown.
        /// </summary>
        public static StateToken IsEntered_DirectlyToElement<T>(IList<T>? list, ref int inspected)
        {
            if (!Context.IsEnteredCurrent && ClickEnter_DirectlyToElement_Internal(list, ref inspected))
                Context.IsEnteredCurrent = StateToken.True;
            return Context.IsEnteredCurrent;
        }

        /// <summary>
        /// Draws the header of a list at the caller's position among the headers. Leaving the list also closes its element.
        /// </summary>
        public static StateToken isEntered_HeaderPart<T>(CollectionInspectorMeta meta, IList<T>? list, bool showLabelIfTrue = false)
        {
            var wasEntered = Context.IsEnteredCurrent;
            // The header can change the state, so wasEntered is read before it. Only the step from
            // open to closed resets the index.
            if (!Context.Internal_isEntered(meta.Label.TaviLabel().AddCount(list, wasEntered), showLabelIfTrue) && wasEntered)
                meta.InspectedElement = -1;
            var inspected = meta.InspectedElement;
            IsEntered_DirectlyToElement(list, ref inspected);
            // The property can't be passed by ref, hence the local variable. Its setter writes to
            // the preferences, so it runs only when the index has changed.
            if (inspected != meta.InspectedElement)
                meta.InspectedElement = inspected;
            return Context.IsEnteredCurrent;
        }

        /// <summary>
        /// Draws the header of a dictionary at its own position among the headers. Opening the dictionary by its header closes its element.
        /// </summary>
        public static StateToken isEntered_HeaderPart<TKey, TValue>(
            CollectionInspectorMeta meta, Dictionary<TKey, TValue>? dictionary, bool showLabelIfTrue = false)
            where TKey : notnull
        {
            // The scope lasts until the method returns, so the state is read and set at this
            // header's position.
            using var place = Context.IncrementDisposible(out var canSkip);
            if (canSkip)
                return StateToken.False;
            var (wasEntered, inspected) = (Context.IsEnteredCurrent, meta.InspectedElement);
            var style = dictionary is { Count: > 0 } ? null : Styles.ClippingText;
            // Opening by the header starts without an element, while a dictionary that stays open
            // keeps its index. Leaving keeps it too, so the shortcut can lead back to the element
            // that was open last.
            if (meta.Label.TaviLabel().AddCount(dictionary, wasEntered).IsEntered(showLabelIfTrue, style))
                inspected = wasEntered ? inspected : -1;
            else if (ClickEnter_DirectlyToElement_Internal(dictionary, ref inspected))
                Context.IsEnteredCurrent = StateToken.True;
            if (inspected != meta.InspectedElement)
                meta.InspectedElement = inspected;
            return Context.IsEnteredCurrent;
        }

        /// <summary>
        /// Null means no shortcut. A single element gives 0 even when the index is -1; of five
        /// elements, index 3 gives 3, index 9 falls back to 0, and -1 gives null because there is
        /// no obvious choice.
        /// </summary>
        private static int? ShortcutTarget(int count, int inspected) =>
            count == 0 || (inspected == -1 && count > 1) ? null : inspected < count ? Math.Max(0, inspected) : 0;

        private static ChangesToken ShortcutClick(string? warning, string name, int position, ref int inspected)
        {
            // A warning replaces both the icon and the arrow in front of the name; without one, an
            // element named "Oak" gives "->Oak".
            if (!Enters((warning is null ? Icon.Next : Icon.Warning).Click((warning ?? "->") + name)))
                return ChangesToken.False;
            LastHeader(true);
            return Pick(ref inspected, position);
        }
    }

    public static partial class Context
    {
        public static void Internal_isEntered_ListIcon<T>(TextLabel txt, List<T>? list, ref int inspected)
        {
            // A null list can't stay open, so after the message the context is left.
            if (collectionInspector.CollectionIsNull(list))
                Leave();
            else if (!CountedHeader(txt, list, ref inspected))
                EnterInternal.IsEntered_DirectlyToElement(list, ref inspected);
        }

        public static void Internal_isEntered_ListIcon<TKey, TValue>(TextLabel txt, Dictionary<TKey, TValue>? dictionary, ref int inspected)
            where TKey : notnull
        {
            // Unlike a list, a dictionary has no combined helper here, so the click on the
            // shortcut marks it as open in this method.
            if (collectionInspector.CollectionIsNull(dictionary))
                Leave();
            else if (!CountedHeader(txt, dictionary, ref inspected)
                && EnterInternal.ClickEnter_DirectlyToElement_Internal(dictionary, ref inspected))
                IsEnteredCurrent = StateToken.True;
        }

        private static bool CountedHeader<T>(TextLabel txt, ICollection<T> collection, ref int inspected)
        {
            // The earlier state is needed twice: an open collection with one element shows "[1]"
            // instead of the element's name, and only a fresh opening resets the index.
            var wasEntered = IsEnteredCurrent;
            var isEntered = Internal_isEntered(txt.AddCount(collection, wasEntered), showLabelIfTrue: false);
            if (isEntered && !wasEntered)
                inspected = -1;
            return isEntered;
        }
    }
}
