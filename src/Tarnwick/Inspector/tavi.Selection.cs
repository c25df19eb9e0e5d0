using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Tarnwick.Inspector;

// Draws the two kinds of list on which all drop-down lists are based, and drop-down lists for numbers and texts.
public static partial class tavi
{
    /// <summary>The number of entries above which a list has a search field.</summary>
    public static int SEARCH_SELECTIONTHOLD => PaintingGameViewUI ? 8 : 16;

    /// <summary>Draws a drop-down list with a search field. It stays open after a choice.</summary>
    public static ChangesToken Select(ref int no, string[]? from, int width = -1)
    {
        if (from is not { Length: > 0 })
            return ChangesToken.False;
        if (!PaintingGameViewUI)
            " ".TaviLabel(10).Write();
        var header = no >= 0 && no < from.Length
            ? from[no]
            : TwGeneral.F(TaviEditorOnly.IsNextFoldedOut ? "{0} ... " : "{0} ... (foldout to select)", no);
        if (OpenList(header, from.Length))
        {
            var search = from.Length > SEARCH_SELECTIONTHOLD ? SearchText() : null;
            for (var i = 0; i < from.Length; i++)
            {
                if (i == no)
                    TwGeneral.F("[{0}]", from[i]).TaviLabel().ClickUnFocus().Nl();
                else if (
                    (string.IsNullOrEmpty(search) || TwGeneral.IsSubstringOf(search, from[i])) && from[i].TaviLabel().ClickUnFocus().Nl())
                    return Pick(ref no, i);
            }
        }

        space();
        return ChangesToken.False;
    }

    /// <summary>Draws a drop-down list with numbered entries. It closes after a choice.</summary>
    public static ChangesToken Select(ref int no, List<string>? from)
    {
        if (from is not { Count: > 0 })
            return ChangesToken.False;
        if (OpenList(TwGeneral.TryGet(from, no, "..."), from.Count))
        {
            for (var i = 0; i < from.Count; i++)
            {
                if (i != no && TwGeneral.F("{0}: {1}", NumberText(i), from[i]).TaviLabel().ClickUnFocus().Nl().OnChanged(FoldInNow))
                    return Pick(ref no, i);
            }
        }

        space();
        return ChangesToken.False;
    }

    public static ChangesToken Select(this TextLabel text, ref int value, string[]? array) => text.Write().Then(Select(ref value, array));

    public static ChangesToken Select(
        ref int val, int[] arr, bool showIndex = false, bool stripSlashes = false, bool dotsToSlashes = true) =>
        Choose(ref val, arr.Select((number, i) => (number, CompileSelectionName(i, number, showIndex, stripSlashes, dotsToSlashes))));

    public static ChangesToken Select(ref int value, List<int> list) => Select(ref value, list.ToArray());

    public static ChangesToken Select(ref int value, int minInclusive, int maxInclusive) =>
        Select(ref value, Enumerable.Range(minInclusive, Math.Max(0, maxInclusive - minInclusive + 1)).ToArray());

    public static ChangesToken Select(this TextLabel text, ref int value, int minInclusive, int maxInclusive) =>
        text.Write().Then(Select(ref value, minInclusive, maxInclusive));

    public static ChangesToken SelectPow2(ref int current, int min, int max) =>
        Select(ref current, Enumerable.Range(0, 31).Select(bit => 1 << bit).Prepend(0).Where(n => n >= min && n <= max).ToArray());

    public static ChangesToken SelectPow2(this TextLabel label, ref int current, int min, int max) =>
        label.ApproxWidth().Write().Then(SelectPow2(ref current, min, max));

    public static ChangesToken Select(ref int current, Dictionary<int, string> from) =>
        Choose(ref current, from.Select(pair => (pair.Key, pair.Value)), namesStray: false);

    public static ChangesToken Select(ref int current, Dictionary<int, string> from, int width) => Select(ref current, from);

    public static ChangesToken Select([AllowNull] ref string val, List<string>? lst)
    {
        if (lst is null || lst.TrueForAll(string.IsNullOrEmpty))
        {
            var format = lst is { Count: > 0 } ? "Can't select {0}. All values are empty." : "{0} selecting from Empty list";
            return TwGeneral.F(format, val).TaviLabel().Write().Then(ChangesToken.False);
        }

        var position = string.IsNullOrEmpty(val) ? -1 : lst.IndexOf(val);
        return Select(ref position, lst) ? Pick(ref val!, lst[position]) : ChangesToken.False;
    }

    public static ChangesToken Select([AllowNull] ref string value, HashSet<string>? lst) => Select(ref value, lst?.ToList());

    public static ChangesToken Select(this TextLabel text, [AllowNull] ref string value, HashSet<string>? hashSet) =>
        text.Write().Then(Select(ref value, hashSet));

    /// <summary>
    /// Chooses a text from a list. If there is none yet, it can be typed and added to the list; an existing one can be cleared.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public static ChangesToken Select_or_edit(
        [AllowNull] ref string val, List<string>? list, bool showIndex = false, bool stripSlashes = true, bool allowInsert = true) =>
        SelectOrType(default, ref val, list, showIndex, stripSlashes, allowInsert);

    [OverloadResolutionPriority(1)]
    public static ChangesToken Select_or_edit(
        this TextLabel name, [AllowNull] ref string val, List<string>? list, bool showIndex = false) =>
        SelectOrType(name, ref val, list, showIndex, stripSlashes: false, allowInsert: true);

    public static ChangesToken Select(ref SortingLayer sortingLayer) =>
        Choose(ref sortingLayer, SortingLayer.All.Select(layer => (layer, TwGeneral.F("{0} [{1}]", layer.Name, layer.Value))));

    /// <param name="textForCurrent">The entry at the end that represents a type outside the list.</param>
    public static ChangesToken Select(
        ref Type? val, List<Type> lst, string textForCurrent, bool showIndex = false, bool stripSlashes = false, bool dotsToSlashes = true)
    {
        CheckLine();
        var entries = ValueEntries(lst, showIndex, stripSlashes, dotsToSlashes).ToList();
        var (names, current) = (entries.ConvertAll(entry => entry.Name), PositionOf(val, entries));
        if (current == -1 && val is not null)
            names.Add(textForCurrent);
        return Select(ref current, names.ToArray()) && current < entries.Count ? Pick(ref val, entries[current].Value) : ChangesToken.False;
    }

    /// <summary>Draws the list. A value that isn't among the entries is shown in brackets; choosing it changes nothing.</summary>
    internal static ChangesToken selectFinal_Internal<T>(T? val, ref int index, List<string> namesList)
    {
        var count = namesList.Count;
        if (index == -1 && !IsNullOrDestroyed_Obj(val))
        {
            index = count;
            namesList.Add(TwGeneral.F("[{0}]", GetNameForInspector(val)));
        }

        var picked = index;
        return Select(ref picked, namesList.ToArray()) && picked < count ? Pick(ref index, picked) : ChangesToken.False;
    }

    /// <summary>Draws a drop-down list for values with names. If several entries equal the present value, the last one is marked.</summary>
    /// <param name="namesStray">Whether a value without an entry is shown in brackets.</param>
    private static ChangesToken Choose<T>(
        [AllowNull] ref T val, IEnumerable<(T Value, string Name)> offered, bool namesStray = true, bool firstIsCurrent = false)
    {
        CheckLine();
        var entries = offered.ToList();
        var current = PositionOf(val, entries, firstIsCurrent);
        var picked = selectFinal_Internal(namesStray ? val : (object?)null, ref current, entries.ConvertAll(entry => entry.Name));
        return picked ? Pick(ref val!, entries[current].Value) : ChangesToken.False;
    }

    private static int PositionOf<T>(T? val, List<(T Value, string Name)> entries, bool first = false)
    {
        return first ? entries.FindIndex(IsCurrent) : entries.FindLastIndex(IsCurrent);

        bool IsCurrent((T Value, string Name) entry) => EqualityComparer<T>.Default.Equals(entry.Value, val);
    }

    private static ChangesToken Pick<T>([AllowNull] ref T val, T picked)
    {
        val = picked;
        return ChangesToken.True;
    }

    private static bool OpenList(string? header, int count)
    {
        var isOpen = header.TaviLabel().IsFoldout();
        return count > 1 ? isOpen.Nl_ifEntered() : isOpen;
    }

    /// <summary>Draws the search field. It only affects what is shown, so it isn't reported as a change.</summary>
    private static string? SearchText()
    {
        "Search".TaviLabel(70).Write();
        TextField(ref Own.tmpSelectSearch, TextFieldWidth);
        Nl();
        return Own.tmpSelectSearch;
    }

    private static ChangesToken SelectOrType(
        TextLabel name, [AllowNull] ref string val, List<string>? list, bool showIndex, bool stripSlashes, bool allowInsert)
    {
        var changes = ChangeTrackStart();

        // The field must stay while it has the caret; otherwise, only one letter could be typed.
        if (list is not { Count: > 0 } || string.IsNullOrEmpty(val) || InRow.NextFieldDraft == val)
            name.Edit(ref val);
        else if (Icon.Delete.ClickUnFocus())
            val = "";
        if (list is { Count: > 0 })
            name.Select(ref val, list, showIndex, stripSlashes, allowInsert);
        return changes;
    }

    internal sealed partial class State
    {
        /// <summary>The search text, which all lists share. It is kept after a choice.</summary>
        public string? tmpSelectSearch;
    }
}
