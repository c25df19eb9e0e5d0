/*
 * Draws a dictionary under a header, in one of two ways that lead to the two
 * Edit_Dictionary_Internal methods. Given an inspected index, DrawPairRows draws rows whose values
 * can be opened and whose text keys can be renamed; given a lambda, DrawValueRows edits the values
 * within their rows. The Enter_ methods draw these only while their own header is open. The
 * dictionary is changed while its pairs are enumerated, so the loops stop after a removal and
 * renames wait until the end. Keys typed for new pairs are kept in State between draws.
 */
namespace Tarnwick.Inspector;

// Draws dictionaries, either with rows that can be opened, as in lists, or with a function that edits a value.
public static partial class tavi
{
    public static ChangesToken Edit_Dictionary<TKey, TValue>(Dictionary<TKey, TValue>? dic, bool showKey = true)
        where TKey : notnull => (dic?.ToString()).TaviLabel().Edit_Dictionary(dic, showKey);

    /// <summary>
    /// The ToString of a Dictionary gives its type name, which is simplified and spaced here to
    /// serve as the header.
    /// </summary>
    public static ChangesToken Edit_Dictionary<TKey, TValue>(Dictionary<TKey, TValue>? dic, ref int inspected, bool showKey = true)
        where TKey : notnull => TwGeneral.AddSpacesInsteadOfCapitals(TwGeneral.SimplifyTypeName(dic?.ToString())).TaviLabel()
            .Edit_Dictionary(dic, ref inspected, showKey);

    public static ChangesToken Edit_Dictionary<TKey, TValue>(this TextLabel label, Dictionary<TKey, TValue>? dic, bool showKey = true)
        where TKey : notnull
    {
        // This index lives only for the length of the call. A caller whose opened row has to stay
        // open passes its own index by ref.
        var inspected = -1;
        return label.Edit_Dictionary(dic, ref inspected, showKey);
    }

    public static ChangesToken Edit_Dictionary<TKey, TValue>(
        this TextLabel label, Dictionary<TKey, TValue>? dic, ref int inspected, bool showKey = true)
        where TKey : notnull
    {
        using var header = collectionInspector.Write_Search_DictionaryLabel(label, ref inspected, dic);
        return Edit_Dictionary_Internal(dic, ref inspected, showKey);
    }

    public static ChangesToken Edit_Dictionary<TKey, TValue>(
        this TextLabel label, Dictionary<TKey, TValue>? dic, Func<TValue, TValue> lambda, bool showKey = false)
        where TKey : notnull
    {
        var inspected = -1;
        using var header = collectionInspector.Write_Search_DictionaryLabel(label, ref inspected, dic);
        return Edit_Dictionary_Internal(dic, lambda, showKey);
    }

    /// <summary>
    /// The index of the open row is a field of listMeta, so the caller has to keep the same object
    /// from one draw to the next.
    /// </summary>
    public static ChangesToken Edit_Dictionary<TKey, TValue>(this CollectionInspectorMeta listMeta, Dictionary<TKey, TValue>? dic)
        where TKey : notnull
    {
        using var header = collectionInspector.Write_Search_DictionaryLabel(listMeta, dic);
        return Edit_Dictionary_Internal(dic, ref listMeta.inspectedElement_Internal, listMeta: listMeta);
    }

    public static ChangesToken Edit_Dictionary<TKey, TValue>(
        this CollectionInspectorMeta listMeta, Dictionary<TKey, TValue>? dic, Func<TValue, TValue> lambda)
        where TKey : notnull
    {
        using var header = collectionInspector.Write_Search_DictionaryLabel(listMeta, dic);
        return Edit_Dictionary_Internal(dic, lambda, listMeta: listMeta);
    }

    public static ChangesToken Edit_Dictionary(this CollectionInspectorMeta listMeta, Dictionary<string, string>? dic) =>
        listMeta.Edit_Dictionary(dic, lambda_string);

    /// <summary>
    /// For a dictionary from string to string, C# prefers this method to the generic one, so its
    /// values appear as text fields rather than rows to open. Inside generic code, such as
    /// Enter_Dictionary, the generic method is bound instead.
    /// </summary>
    public static ChangesToken Edit_Dictionary(this TextLabel label, Dictionary<string, string>? dic) =>
        label.Edit_Dictionary(dic, lambda_string, showKey: true);

    /// <param name="roles">The labels of the fields, one for each row.</param>
    public static ChangesToken Edit_Dictionary(this TextLabel label, Dictionary<int, string>? dic, List<string> roles)
    {
        // The lambda has no parameter for the roles, so they are passed through the state. The
        // using clears them even when drawing throws, which keeps them away from later lists.
        Own.listElementsRoles = roles;
        using var afterwards = TwGeneral.DisposableAction(static () => Own.listElementsRoles = null);
        return label.Edit_Dictionary(dic, lambda_string_role);
    }

    public static ChangesToken Enter_Dictionary<TKey, TValue>(this CollectionInspectorMeta listMeta, Dictionary<TKey, TValue>? dic)
        where TKey : notnull =>
        EnterInternal.isEntered_HeaderPart(listMeta, dic) ? listMeta.Edit_Dictionary(dic).Nl() : ChangesToken.False;

    public static ChangesToken Enter_Dictionary<TKey, TValue>(this TextLabel label, Dictionary<TKey, TValue>? dic, bool showKey = true)
        where TKey : notnull
    {
        var inspected = -1;
        return label.Enter_Dictionary(dic, ref inspected, showKey);
    }

    public static ChangesToken Enter_Dictionary<TKey, TValue>(
        this TextLabel label, Dictionary<TKey, TValue>? dic, ref int inspectedElement, bool showKey = true)
        where TKey : notnull
    {
        // The place is counted before anything is drawn, and disposing it ends the count on each
        // way out, including the early return.
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return ChangesToken.False;
        var changes = ChangeTrackStart();
        Context.Internal_isEntered_ListIcon(label, dic, ref inspectedElement);
        // The result is dropped because changes has been tracking since before the icon was drawn.
        if (Context.IsEnteredCurrent)
            label.Edit_Dictionary(dic, ref inspectedElement, showKey);
        return changes;
    }

    public static ChangesToken AddDictionaryPairOptions<TValue>(Dictionary<string, TValue>? dic, string? defaultElementName)
    {
        if (dic is null)
            return WriteNullDictionary_Internal<TValue>();
        var (changes, typed) = (ChangeTrackStart(), Own.dictionaryNamesForAddNewElement);
        // The typed key is stored by value type, so dictionaries with the same TValue share it.
        var before = typed.GetValueOrDefault(typeof(TValue)) ?? defaultElementName ?? "";
        var key = before;
        // Typing a key doesn't alter the dictionary yet, so it is kept out of the tracked changes.
        using (Unnoticed())
            "Key".TaviLabel(60).Edit(ref key);
        if (key != Suggestion() && Icon.Refresh.Click())
            key = Suggestion();
        // A key that is taken gets a warning in place of the Add icon, so an existing pair can't
        // be overwritten from here.
        if (dic.ContainsKey(key))
        {
            Nl();
            WarnOfKey(key);
        }
        else if (Icon.Add.Click("Add new Value"))
        {
            ((dic[key] = NewValue<TValue>()) as IGotName)?.NameForInspector = key;
            // The new pair is already counted here, so the suggestion moves on: after a fourth
            // pair is added to "Enemy" elements, it is "Enemy 4".
            key = Suggestion();
        }

        Nl();
        // An untouched key isn't stored, so a different defaultElementName can still take effect
        // in a later call.
        if (key != before)
            typed[typeof(TValue)] = key;
        return changes;

        // The number is the count of pairs, so three pairs and the name "Enemy" give "Enemy 3". It
        // isn't checked against the keys; if it is taken, the warning appears on the next draw.
        string Suggestion() =>
            TwGeneral.F("{0} {1}", string.IsNullOrEmpty(defaultElementName) ? NEW_ELEMENT : defaultElementName, NumberText(dic.Count));
    }

    public static ChangesToken AddDictionaryPairOptions<TValue>(Dictionary<int, TValue>? dic)
    {
        if (dic is null)
            return WriteNullDictionary_Internal<TValue>();
        var changes = ChangeTrackStart();
        // This refers to the field in the state itself, so the typed key and the increments below
        // last until the next draw.
        ref var key = ref Own._tmpKeyInt;
        "Key".TaviLabel(60).Edit(ref key);
        var isTaken = dic.ContainsKey(key);
        // One button has two roles: it looks for a free key if the typed one is taken, and
        // otherwise adds the pair.
        if (isTaken ? Icon.Refresh.Click("Find Free index") : Icon.Add.Click("Add new Value"))
        {
            if (!isTaken)
                dic[key] = NewValue<TValue>();
            // Both roles end on a free key. With keys 0, 1, 2 and 5, a search from 1 stops at 3;
            // adding 3 then moves on to 4.
            while (dic.ContainsKey(key))
                key++;
        }
        else if (isTaken)
        {
            WarnOfKey(NumberText(key));
        }

        Nl();
        return changes;
    }

    internal static ChangesToken WriteNullDictionary_Internal<T>() =>
        TwGeneral.F("NULL {0} Dictionary", typeof(T)).TaviLabel().Write().Then(ChangesToken.False);

    internal static ChangesToken Edit_Dictionary_Internal<TKey, TValue>(
        Dictionary<TKey, TValue>? dic, ref int inspected, bool showKey = true, CollectionInspectorMeta? listMeta = null)
        where TKey : notnull
    {
        var changes = ChangeTrackStart();
        Nl();
        if (dic is null)
            return WriteNullDictionary_Internal<TValue>();
        // -1 means that the rows are shown. The index can be out of date after removals, so with
        // three pairs 5 becomes 2, and with none it becomes -1.
        inspected = Math.Clamp(inspected, -1, dic.Count - 1);
        // An open value takes the place of the rows and the add controls. After a deletion the
        // method returns at once with a change. Otherwise the add controls follow, only when the
        // keys are strings; a setting in listMeta overrides showKey.
        if (inspected != -1)
            collectionInspector.ExitOrDrawTAVI(dic, ref inspected);
        else if (!DrawPairRows(dic, ref inspected, listMeta?[CollectionInspectParams.showDictionaryKey] ?? showKey, listMeta))
            return ChangesToken.True.Nl();
        else if (dic is Dictionary<string, TValue> byText && listMeta.Allows(CollectionInspectParams.showAddButton))
            AddDictionaryPairOptions(byText, listMeta?.ElementName ?? "New " + TwGeneral.AddSpacesToSentence(TypeName<TValue>()));
        Nl();
        return changes;
    }

    internal static ChangesToken Edit_Dictionary_Internal<TKey, TValue>(
        Dictionary<TKey, TValue>? dic, Func<TValue, TValue> lambda, bool showKey = true, CollectionInspectorMeta? listMeta = null)
        where TKey : notnull
    {
        if (dic is null)
            return WriteNullDictionary_Internal<TValue>();
        Nl();
        var changes = ChangeTrackStart();
        // Only a listMeta can remember an open value, so without one the rows are always drawn.
        if (listMeta is { IsAnyEntered: true })
            DrawOpenValue(dic, listMeta);
        else
            DrawValueRows(dic, lambda, listMeta?[CollectionInspectParams.showDictionaryKey] ?? showKey, listMeta);
        Nl();
        return changes;
    }

    /// <summary>
    /// A type that IsNew rejects starts with its default, which is null for a reference type, so
    /// code that draws values has to expect null.
    /// </summary>
    private static TValue NewValue<TValue>() => TwGeneral.IsNew(typeof(TValue)) ? Activator.CreateInstance<TValue>() : default!;

    private static void WarnOfKey(string key) => TwGeneral.F("Key {0} already exists", key).TaviLabel().WriteWarning();

    /// <summary>
    /// Both row loops read InspectedIndex as the number of the current pair and don't advance it
    /// themselves. It moves with this enumeration, so the pairs mustn't be collected into a list
    /// first.
    /// </summary>
    private static IEnumerable<KeyValuePair<TKey, TValue>> PageOfPairs<TKey, TValue>(
        Dictionary<TKey, TValue> dic, CollectionInspectorMeta? meta)
        where TKey : notnull => collectionInspector.InspectionIndexes(dic, meta, new KeyValuePairInspector<TKey, TValue>());

    /// <summary>Draws the rows of a dictionary. Returns false if a pair was deleted, since the other rows are then not drawn.</summary>
    private static bool DrawPairRows<TKey, TValue>(
        Dictionary<TKey, TValue> dic, ref int inspected, bool showKey, CollectionInspectorMeta? meta)
        where TKey : notnull
    {
        (TKey From, TKey To)? rename = null;
        // Adding a key during the enumeration would invalidate it, so a new key is only noted in
        // rename and applied after the loop.
        foreach (var (key, held) in PageOfPairs(dic, meta))
        {
            // The question belongs to this dictionary alone, because others on the page have rows with the same number.
            if (meta.Allows(CollectionInspectParams.allowDeleting) && Icon.Delete.ClickConfirm($"DelDicEl{InspectedIndex}", obj: dic))
                return !dic.Remove(key);
            if (showKey && DrawKey(dic, key, held, meta) is TKey wanted)
                rename = (key, wanted);
            // A loop variable can't be passed by ref, so the value is edited in a copy and then
            // stored.
            var value = held;
            // The check prevents a pair that was removed while its value was being drawn from
            // being added again.
            if (InspectValueInCollection(ref value, InspectedIndex, ref inspected, meta).Nl() && dic.ContainsKey(key))
                dic[key] = value;
        }

        Nl();
        // The pattern matches only if rename isn't null, that is, if a key was changed in one of
        // the rows.
        if (rename is var (from, to))
            Rename(dic, from, to);
        return true;
    }

    private static void Rename<TKey, TValue>(Dictionary<TKey, TValue> dic, TKey from, TKey to)
        where TKey : notnull
    {
        // The dictionary's own comparer decides. If it ignores case, "orc" and "Orc" are one key,
        // and the pair keeps its old spelling.
        if (dic.Comparer.Equals(from, to))
            return;
        // The new key is tested before the old one is removed, so a refused rename loses no value.
        if (dic.ContainsKey(to))
            Log.Warn(TwGeneral.F("Key {0} already exists", to));
        else if (dic.Remove(from, out var value))
            dic[to] = value;
    }

    /// <summary>Draws the key. Returns the new key if it was changed.</summary>
    private static object? DrawKey<TKey, TValue>(Dictionary<TKey, TValue> dic, TKey key, TValue value, CollectionInspectorMeta? meta)
        where TKey : notnull
    {
        // Only string keys can be edited. The new key is returned as an object, because the
        // compiler doesn't know here that TKey is string.
        if (key is not string text || dic is not Dictionary<string, TValue> byText)
        {
            WriteKey(key);
            return null;
        }

        // The key changes on Return, not with each keystroke, so a half-typed key never renames
        // the pair. Named values get the matching buttons instead, if the settings allow it.
        if (value is not IGotName named || !meta.Allows(CollectionInspectParams.nameIsDictionaryKey))
            return EditDelayed(ref text, KeyWidth) ? text : null;
        // Reading or setting the name runs the value's own code, which may throw. The failure then
        // costs only this row its key controls, while the exception that ends a GUI pass goes
        // through.
        try
        {
            return MatchNameAndKey(named, text, byText.ContainsKey);
        }
        catch (Exception e) when (!IsExitGUIException(e))
        {
            Icon.Warning.Click(() => Log.Exception(e), "Log Exception");
            return null;
        }
    }

    private static int KeyWidth => PartOfScreen(0.25f);

    /// <summary>Draws a key in a field, so that it can be copied. Changes in the field are ignored.</summary>
    private static void WriteKey<TKey>(TKey key)
    {
        var name = GetNameForInspector(key);
        Edit(ref name, KeyWidth);
    }

    private static string? MatchNameAndKey(IGotName named, string key, Func<string, bool> isKey)
    {
        var name = named.NameForInspector;
        // A name that matches the key needs no buttons, unless both are empty, which is reported
        // below.
        if (name == key && key.Length > 0)
            return null;
        if (string.IsNullOrEmpty(name) || isKey(name))
        {
            (string.IsNullOrEmpty(name) ? "NULL NAME".TaviLabel(60) : "Name exists as Key".TaviLabel(90)).Write();
            return null;
        }

        // The click is kept in a variable so that the second button is drawn even when the first
        // is pressed. With key "Orc" and name "Goblin", the first makes the key "Goblin" and the
        // second makes the name "Orc".
        var renames = "Key<-".TaviLabel("Override Key with Name").ClickUnFocus();
        if ("->Name".TaviLabel("Override Name with Key").ClickUnFocus())
            named.NameForInspector = key;
        return renames ? name : null;
    }

    private static void DrawOpenValue<TKey, TValue>(Dictionary<TKey, TValue> dic, CollectionInspectorMeta meta)
        where TKey : notnull
    {
        if (Icon.Exit.Click("Exit " + meta.Label))
            meta.IsAnyEntered = false;
        // The index can lie outside the dictionary, for example 3 when only three pairs are left.
        // Then nothing but the Exit icon is drawn.
        if (meta.InspectedElement < 0 || meta.InspectedElement >= dic.Count)
            return;
        var (key, value) = TwGeneral.GetElementAt(dic, meta.InspectedElement);
        // A struct is edited inside its box, so the change reaches the dictionary only by being
        // written back.
        object? boxed = value;
        if (Nested_Inspect(ref boxed) && dic.ContainsKey(key))
            dic[key] = (TValue)boxed!;
    }

    private static void DrawValueRows<TKey, TValue>(
        Dictionary<TKey, TValue> dic, Func<TValue, TValue> lambda, bool showKey, CollectionInspectorMeta? meta)
        where TKey : notnull
    {
        foreach (var (key, held) in PageOfPairs(dic, meta))
        {
            // Without a meta there is no Delete icon.
            if (meta?[CollectionInspectParams.allowDeleting] == true && Icon.Delete.Click(25).UnfocusOnChange())
            {
                dic.Remove(key);
                return;
            }

            if (showKey)
                WriteKey(key);
            var value = held;
            // After a change the remaining rows are left out for this draw, and so they are after
            // a deletion.
            if (EditedBy(lambda, ref value))
            {
                dic[key] = value;
                return;
            }

            // This shows in a later call, because the choice between the rows and the open value
            // has already been made for this one.
            if (meta is not null && Icon.Enter.Click($"Enter {value}"))
                meta.InspectedElement = InspectedIndex;
            Nl();
        }
    }

    internal sealed partial class State
    {
        /// <summary>The key that is being typed for a new pair, by the type of the dictionary's values.</summary>
        public readonly Dictionary<Type, string> dictionaryNamesForAddNewElement = [];

        /// <summary>
        /// The key being typed for a new pair, shared by the dictionaries with int keys whose add
        /// controls are drawn.
        /// </summary>
        public int _tmpKeyInt;
    }
}
