/*
 * Draws drop-down lists by turning a collection into pairs of a value and a display name and
 * passing them to Choose, which writes the picked value to the caller's variable. ValueEntries and
 * IndexEntries build these pairs for lists and arrays; keys, names and an element's own number are
 * paired where they are needed. The overloads with a label write it first and then call the one
 * without. Some methods also offer an icon or a field to insert, clear or replace the value. The
 * results of scene searches are kept in State by type.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

// Draws drop-down lists for collections, to choose a value, an index or a key.
public static partial class tavi
{
    /// <param name="allowInsert">Whether a value that isn't in the list can be added to it.</param>
    public static ChangesToken Select<T>(
        [AllowNull] ref T val, List<T>? lst,
        bool showIndex = false, bool stripSlashes = false, bool allowInsert = true, bool dotsToSlashes = false)
    {
        var changes = ChangeTrackStart();
        lst ??= [];
        // This is read before Choose, which may change val.
        var hasValue = !IsDefaultOrNull(val);
        var picked = Choose(ref val, ValueEntries(lst, showIndex, stripSlashes, dotsToSlashes), namesStray: hasValue);
        // The icon is drawn only for a value that the list lacks and that wasn't picked just now.
        // With "Elm" and "Ash" in the list and "Oak" as the value, a click adds "Oak" at the end.
        // Null and default values aren't offered.
        if (!picked && allowInsert && hasValue && val is not "" && !lst.Contains(val) && InsertClick())
            lst.Add(val);
        return changes;
    }

    public static ChangesToken Select<T>(
        this TextLabel text, [AllowNull] ref T value, List<T>? list,
        bool showIndex = false, bool stripSlashes = false, bool allowInsert = true) =>
        text.Write().Then(Select(ref value, list, showIndex, stripSlashes, allowInsert));

    /// <summary>Chooses one of the values of a dictionary.</summary>
    public static ChangesToken Select<TKey, TValue>(
        [AllowNull] ref TValue val, Dictionary<TKey, TValue> dic,
        bool showIndex = false, bool stripSlashes = false, bool allowInsert = true)
        where TKey : notnull => Select(ref val, dic.Values.ToList(), showIndex, stripSlashes, allowInsert);

    /// <summary>
    /// The test runs after ValueEntries, so lambda doesn't receive null or default elements, and a
    /// displayed index remains the position in the whole list. Here dots become slashes by default,
    /// unlike in the overload without a test.
    /// </summary>
    public static ChangesToken Select<T>(
        [AllowNull] ref T val, List<T> lst, Func<T, bool> lambda,
        bool showIndex = false, bool stripSlashes = false, bool dotsToSlashes = true)
    {
        var changes = ChangeTrackStart();
        Choose(
            ref val, ValueEntries(lst, showIndex, stripSlashes, dotsToSlashes).Where(entry => lambda(entry.Value)), firstIsCurrent: true);
        return changes;
    }

    public static ChangesToken Select<T>(
        this TextLabel text, [AllowNull] ref T val, List<T> list, Func<T, bool> lambda, bool showIndex = false) =>
        text.Write().Then(Select(ref val, list, lambda, showIndex));

    /// <summary>Chooses the index of an element, among those that pass the test.</summary>
    public static ChangesToken Select<T>(
        ref int val, List<T> lst, Func<T, bool> lambda, bool showIndex = false, bool stripSlashes = false, bool dotsToSlashes = true) =>
        Choose(ref val, IndexEntries(lst, element => !IsDefaultOrNull(element) && lambda(element), showIndex, stripSlashes, dotsToSlashes));

    /// <summary>
    /// The number stored is the position in the whole list, not among the elements that pass the
    /// test.
    /// </summary>
    public static ChangesToken Select<T>(this TextLabel label, ref int val, List<T> list, Func<T, bool> lambda, bool showIndex = false) =>
        label.Write().Then(Select(ref val, list, lambda, showIndex));

    /// <summary>Chooses one of the keys of a dictionary.</summary>
    public static ChangesToken Select<TKey, TValue>([AllowNull] ref TKey key, Dictionary<TKey, TValue>? from)
        where TKey : notnull
    {
        // A missing dictionary is reported on screen and leaves key as it was.
        if (from is not null)
            return Choose(ref key, from.Select(pair => (pair.Key, Name(pair))), namesStray: false);
        TwGeneral.F("Dictionary of {0} for {1} is null ", typeof(TValue).Name, typeof(TKey).Name).TaviLabel().Write();
        return ChangesToken.False;

        static string Name(KeyValuePair<TKey, TValue> pair)
        {
            var (keyText, valueText) = (pair.Key.ToString() ?? "", GetNameForInspector(pair.Value));
            // The key is left out if the value's name already contains it, ignoring case: "oak"
            // with "Oak Tree" gives "Oak Tree", while 7 with "Sword" gives "7: Sword".
            return valueText.Contains(keyText, StringComparison.CurrentCultureIgnoreCase)
                ? valueText
                : TwGeneral.F("{0}: {1}", keyText, valueText);
        }
    }

    public static ChangesToken Select<TKey, TValue>(this TextLabel text, [AllowNull] ref TKey key, Dictionary<TKey, TValue>? from)
        where TKey : notnull => text.Write().Then(Select(ref key, from));

    /// <summary>
    /// Null and destroyed elements aren't offered, but they still count in the index.
    /// </summary>
    public static ChangesToken Select_Index<T>(
        ref int ind, List<T> lst, bool showIndex = false, bool stripSlashes = false, bool dotsToSlashes = true) =>
        Choose(ref ind, IndexEntries(lst, element => !IsNullOrDestroyed_Obj(element), showIndex, stripSlashes, dotsToSlashes));

    public static ChangesToken Select_Index<T>(ref int ind, List<T> lst, int width) => Select_Index(ref ind, lst);

    public static ChangesToken Select_Index<T>(this TextLabel text, ref int ind, List<T> lst, bool showIndex = false) =>
        text.Write().Then(Select_Index(ref ind, lst, showIndex));

    /// <summary>Chooses an index of an array. An index outside the array is always corrected.</summary>
    public static ChangesToken Select_Index<T>(
        ref int ind, T[] arr, bool showIndex = false, bool stripSlashes = false, bool dotsToSlashes = true)
    {
        // An empty array has no valid index, so ind is then left as it is.
        if (arr.Length > 0)
            TwMath.ClampIndexToCount(arr, ref ind);
        // Null elements are offered too, unlike in the overload for lists.
        return Choose(ref ind, IndexEntries(arr, _ => true, showIndex, stripSlashes, dotsToSlashes));
    }

    public static ChangesToken Select_Index<T>(this TextLabel text, ref int ind, T[] arr, bool showIndex = false) =>
        text.Write().Then(Select_Index(ref ind, arr, showIndex));

    /// <summary>Chooses one of the elements that are a T.</summary>
    public static ChangesToken Select_SameClass<T, G>(ref T? val, List<G> lst, bool showIndex = false, bool allowInsert = true)
        where T : class
        where G : class?
    {
        var changes = ChangeTrackStart();
        // Elements of other classes become null but keep their places, and ValueEntries then
        // leaves them out. For a dog, a cat and a dog with T as the cat class, the only entry has
        // index 1.
        var candidates = lst.ConvertAll(element => element as T);
        var picked = Choose(ref val, ValueEntries(candidates, showIndex, stripSlashes: false, dotsToSlashes: true));
        // T needn't be a G as far as the compiler knows, so the value is added through TryAdd
        // rather than Add.
        if (!picked && allowInsert && val.Exists() && !candidates.Contains(val) && InsertClick())
            TwGeneral.TryAdd(lst, val);
        return changes;
    }

    /// <summary>
    /// The single | evaluates both sides, so the list is still drawn when the Delete icon is
    /// clicked, and by then obj is already null. A missing or empty list leaves a plain object
    /// field.
    /// </summary>
    public static ChangesToken Select_SameClass_or_edit<T, G>(this TextLabel text, ref T? obj, List<G>? list)
        where T : class
        where G : class? => list is { Count: > 0 }
        ? ForgetClick(ref obj) | text.Write().Then(Select_SameClass(ref obj, list))
        : text.Write().Then(Edit(ref obj));

    public static ChangesToken Select_or_edit<T>(
        this TextLabel text, ref T? obj, List<T>? list, bool showIndex = false, bool stripSlahes = false, bool allowInsert = true)
        where T : class => list is { Count: > 0 }
        ? ForgetClick(ref obj) | text.Select<T>(ref obj, list, showIndex, stripSlahes, allowInsert)
        : text.Write().Then(Edit(ref obj));

    public static ChangesToken Select_or_edit<T>(ref T? obj, List<T>? list, bool showIndex = false)
        where T : class => default(TextLabel).Select_or_edit(ref obj, list, showIndex);

    /// <summary>
    /// The meaning of val depends on the list: it is an index if there are elements, and otherwise
    /// a number entered freely.
    /// </summary>
    public static ChangesToken Select_or_edit<T>(this TextLabel name, ref int val, List<T>? list, bool showIndex = false) =>
        list is { Count: > 0 } ? name.Select_Index(ref val, list, showIndex) : name.Edit(ref val);

    /// <summary>Chooses an element and stores its own number, not its index.</summary>
    public static ChangesToken Select_iGotIndex<T>(ref int ind, List<T>? lst, bool showIndex = false)
        where T : IGotIndex? => lst is { Count: > 0 }
        ? Choose(ref ind,
            from element in lst
            where element.Exists()
            let number = element.IndexForInspector
            select (number, (showIndex ? $"{number}: " : "") + GetNameForInspector(element)))
        : Edit(ref ind);

    /// <summary>
    /// With showIndex, an element numbered 12 and named "Torch" appears as "12: Torch". An empty or
    /// missing list leaves a plain number field.
    /// </summary>
    public static ChangesToken Select_iGotIndex<T>(this TextLabel label, ref int ind, List<T>? lst, bool showIndex = false)
        where T : IGotIndex? => label.Write().Then(Select_iGotIndex(ref ind, lst, showIndex));

    /// <summary>
    /// The name itself is stored, so val keeps the old text if the element is renamed later.
    /// ChooseName has removed missing elements before the name is read.
    /// </summary>
    public static ChangesToken Select_iGotName<T>([AllowNull] ref string val, List<T>? lst)
        where T : IGotName? => ChooseName(ref val, lst, element => element!.NameForInspector);

    public static ChangesToken Select_iGotName<T>(this TextLabel label, [AllowNull] ref string name, List<T>? lst)
        where T : IGotName? => label.Write().Then(Select_iGotName(ref name, lst));

    public static ChangesToken Select_iGotDisplayName<T>([AllowNull] ref string val, List<T>? lst)
        where T : IGotReadOnlyName? => ChooseName(ref val, lst, element => element!.GetReadOnlyName());

    public static ChangesToken Select_iGotDisplayName<T>(this TextLabel label, [AllowNull] ref string name, List<T>? lst)
        where T : IGotReadOnlyName? => label.Write().Then(Select_iGotDisplayName(ref name, lst));

    /// <summary>
    /// Chooses an object of the scene. The scene is searched once for each type, and again only when the user requests it.
    /// </summary>
    public static ChangesToken SelectInScene<T>(this TextLabel label, ref T? obj)
        where T : class
    {
        // ToList runs the lazy search now, so later draws use the stored result. Objects created
        // afterwards aren't in it.
        if (!Own.objectsInScene.TryGetValue(typeof(T), out var found))
            Own.objectsInScene[typeof(T)] = found = FindInScene<T>(World.Current.Root).ToList();
        var changes = ChangeTrackStart();
        // The cast holds because a list is stored only under the type of its own elements.
        label.ApproxWidth().Select<T>(ref obj, (List<T>)found);
        // The entry is only removed here, and the next call for this type searches again.
        if (Icon.Refresh.Click("Refresh List"))
            Own.objectsInScene.Remove(typeof(T));
        return changes;
    }

    /// <summary>Chooses an element, or adds one from an object field. Only an authoring tool can fill that field.</summary>
    public static ChangesToken SelectOrAdd<T>(ref int selected, ref List<T> objcts)
        where T : class
    {
        var changes = ChangeTrackStart();
        Select_Index(ref selected, objcts);
        var given = TwGeneral.TryGet(objcts, selected);
        // If the field is unchanged, the result still includes a choice made in the drop-down
        // above.
        if (!Edit(ref given, 100))
            return changes;
        if (given.Exists() && !objcts.Contains(given))
            objcts.Add(given);
        // With A and B in the list, giving C adds it and selects 2, giving A selects 0, and
        // clearing the field selects -1.
        selected = given.Exists() ? objcts.IndexOf(given) : -1;
        return changes;
    }

    public static ChangesToken SelectOrAdd<T>(this TextLabel label, ref int selected, ref List<T> objs)
        where T : class => label.Write().Then(SelectOrAdd(ref selected, ref objs));

    /// <summary>Lets the user choose another tagged class for an object. A new object with the same data replaces it.</summary>
    public static ChangesToken SelectType<T>(this TextLabel text, ref T? el)
        where T : class, IGotClassTag
    {
        // A variable of type T can't be passed as a ref object, so the exchange works on obj and
        // the result is then copied to el.
        object? obj = el;
        return text.Write().Then(SelectType_Obj(ref obj, TaggedTypes<T>.DerrivedList!)) ? Pick(ref el, obj as T) : ChangesToken.False;
    }

    internal static ChangesToken SelectType_Obj(ref object? obj, TaggedTypes.DerrivedList cfg)
    {
        var type = obj?.GetType();
        // The object is replaced only if the choice has changed and names a type. For a null
        // object the selection starts with no type.
        if (!cfg.Inspect_Select(ref type).Nl() || type is null)
            return ChangesToken.False;
        TaggedTypesExtensions.ChangeType(ref obj, type);
        return ChangesToken.True;
    }

    /// <summary>
    /// The position is taken before the filter, so it stays valid for the source: with A, null and
    /// C, where null isn't offered, the entries have indexes 0 and 2.
    /// </summary>
    private static IEnumerable<(int Index, string Name)> IndexEntries<T>(
        IEnumerable<T> elements, Func<T, bool> isOffered, bool showIndex, bool stripSlashes, bool dotsToSlashes) =>
        from entry in elements.Index()
        where isOffered(entry.Item)
        select (entry.Index, CompileSelectionName(entry.Index, entry.Item, showIndex, stripSlashes, dotsToSlashes));

    /// <summary>
    /// The query is evaluated only when it is enumerated and reads the list then, so the list
    /// mustn't change before Choose has finished.
    /// </summary>
    private static IEnumerable<(T Value, string Name)> ValueEntries<T>(
        List<T> list, bool showIndex, bool stripSlashes, bool dotsToSlashes) =>
        from entry in IndexEntries(list, element => !IsDefaultOrNull(element), showIndex, stripSlashes, dotsToSlashes)
        select (list[entry.Index], entry.Name);

    /// <summary>
    /// Elements without a name are left out by OfType, and without a list no drop-down is drawn at
    /// all.
    /// </summary>
    private static ChangesToken ChooseName<T>([AllowNull] ref string val, List<T>? lst, Func<T, string?> nameOf) => lst is null
        ? ChangesToken.False
        : Choose(ref val, lst.Where(element => element.Exists()).Select(nameOf).OfType<string>().Select(name => (name, name)));

    /// <summary>
    /// Goes through the tree depth first: each child, its components, then its descendants. T can
    /// thus be the class of an object or of a component. The root itself isn't included.
    /// </summary>
    private static IEnumerable<T> FindInScene<T>(SceneObject root) =>
        root.Children.SelectMany(child => child.Components.Prepend<object>(child).OfType<T>().Concat(FindInScene<T>(child)));

    private static ChangesToken InsertClick() => Icon.Insert.Click("Insert into list");

    /// <summary>
    /// The icon is drawn only while there is an object to forget.
    /// </summary>
    private static ChangesToken ForgetClick<T>(ref T? obj)
        where T : class => obj.Exists() && Icon.Delete.ClickUnFocus() ? Pick(ref obj, null) : ChangesToken.False;

    internal sealed partial class State
    {
        /// <summary>
        /// Each value is a List of the type in its key. The non-generic interface lets lists of
        /// different types share one dictionary.
        /// </summary>
        public readonly Dictionary<Type, System.Collections.IList> objectsInScene = [];
    }
}
