/*
 * Collects the words found in an object's names, keywords, warning and text in one array of flags,
 * with one flag for each word. SearchMatch_Obj_Internal creates the flags, and Match chooses
 * between searching a scene object and a plain object. The checks are chained with ||, so later
 * texts are read only while words are missing. Walk sends each keyword back through Match with the
 * same flags, so nested objects help to complete the same search. The set of visited objects is
 * kept in Own while keywords are searched, because nested calls need to share it.
 */
using System.Collections;

namespace Tarnwick.Inspector;

// Checks whether an object matches the words of a search. Each word is a regular expression and may occur in any of the object's texts.
public static partial class tavi
{
    /// <summary>
    /// The text must be found within a single element. An empty list gives false, and so does a
    /// list of nulls.
    /// </summary>
    public static bool SearchMatch_ObjectList(this IEnumerable list, string searchText) =>
        list.Cast<object?>().Any(element => Try_SearchMatch_Obj(element, searchText));

    /// <summary>Whether an object matches a text. The whole text is a single expression, including its spaces.</summary>
    public static bool Try_SearchMatch_Obj(object? obj, string searchText) => SearchMatch_Obj_Internal(obj, [searchText]);

    /// <summary>
    /// With no words, the first text that isn't empty counts as a match; Accepts therefore skips
    /// this call when there are no words.
    /// </summary>
    private static bool SearchMatch_Obj_Internal(object? obj, string[] text, int[]? indexes = null)
    {
        if (IsNullOrDestroyed_Obj(obj))
            return false;
        var matched = new bool[text.Length];
        // A fitting index is enough by itself, even if no word was found.
        return SearchMatching_Internal.Match(obj, text, ref matched)
            || (indexes is { Length: > 0 }
                && SearchMatching_Internal.Internal_GotIndex(TwEngine.TryGetInterfaceFrom<IGotIndex>(obj), indexes));
    }

    /// <summary>Each of these methods marks the words that it finds, and returns whether all words have been found.</summary>
    internal static class SearchMatching_Internal
    {
        /// <summary>
        /// An object that belongs to a living scene object is searched as that scene object, so its
        /// own ToString isn't used.
        /// </summary>
        public static bool Match(object obj, string[] text, ref bool[] matched) =>
            TwEngine.TryGetSceneObjectFromObj(obj) is { IsDestroyed: false } carrier
                ? MatchGameObjectToStrings(carrier, text, ref matched)
                : MatchObjectToStrings(obj, text, ref matched);

        /// <summary>
        /// ToString comes last and is called only if the names, keywords and warning leave words
        /// open.
        /// </summary>
        public static bool MatchObjectToStrings(object obj, string[] text, ref bool[] matched) =>
            ByNames(obj, text, ref matched) || ByKeywordsAndWarning(obj, text, ref matched)
            || Internal_String(obj.ToString(), text, ref matched);

        public static bool MatchGameObjectToStrings(SceneObject? go, string[] text, ref bool[] matched) =>
            go is { IsDestroyed: false }
            && (ByNames(go, text, ref matched) || Internal_String(go.Name, text, ref matched)
                || ByKeywordsAndWarning(go, text, ref matched));

        public static bool Internal_ByGotName(IGotName? gotName, string[] text, ref bool[] matched) =>
            Internal_String(gotName?.NameForInspector, text, ref matched);

        public static bool Internal_ReadOnlyName(IGotReadOnlyName? gotDisplayName, string[] text, ref bool[] matched) =>
            Internal_String(gotDisplayName?.GetReadOnlyName(), text, ref matched);

        public static bool Internal_ByAttention(INeedAttention? needAttention, string[] text, ref bool[] matched) =>
            Internal_String(needAttention?.NeedAttention(), text, ref matched);

        public static bool Internal_GotIndex(IGotIndex? gotIndex, int[] indexes) =>
            gotIndex is not null && indexes.Contains(gotIndex.IndexForInspector);

        /// <summary>
        /// Flags are only set here, not cleared, so the words may be spread over several texts: for
        /// "red door", the name may supply "red" and a keyword "door". The arrays text and matched
        /// must have the same length.
        /// </summary>
        public static bool Internal_String(string? label, string[] text, ref bool[] matched)
        {
            // An empty text adds nothing, and false lets the caller go on to its next source.
            if (string.IsNullOrEmpty(label))
                return false;
            for (var i = 0; i < text.Length; i++)
                matched[i] = matched[i] || TwGeneral.IsSubstringOf(text[i], label);
            return !matched.Contains(false);
        }

        /// <summary>
        /// Searches the keywords, including those of nested objects, until all words are found. Each object is visited only once, since
        /// keywords may refer back to it.
        /// </summary>
        public static bool Internal_ByISearchable(ISearchable? searchable, string[] text, ref bool[] matched)
        {
            if (searchable is null)
                return false;
            // A nested call continues with the set of the outer one. Objects are compared by
            // reference, so two distinct objects that count as equal are both searched.
            var visited = Own.searchedAlready ?? new(ReferenceEqualityComparer.Instance);
            if (!visited.Add(searchable))
                return false;
            // The outermost call finds null in Own, and null is put back at the end, so the next
            // object starts with an empty set.
            using var walk = TwGeneral.SetTemporaryValueDisposable(visited, set => Own.searchedAlready = set, () => Own.searchedAlready);
            return Walk(searchable.SearchKeywordsEnumerator(), visited, text, ref matched);
        }

        private static bool Walk(IEnumerator keywords, HashSet<object> visited, string[] text, ref bool[] matched)
        {
            while (matched.Contains(false) && keywords.MoveNext())
            {
                // Match may set some flags even when it returns false. A string is skipped
                // afterwards because it is also a sequence, and its characters would be matched
                // one by one.
                if (keywords.Current is not { } keyword || Match(keyword, text, ref matched) || keyword is string or ISearchable)
                    continue;
                // Collections are entered element by element; a keyword that is no sequence ends
                // here. The result of the inner walk can be ignored, since the loop condition
                // reads the shared flags.
                if (visited.Add(keyword) && (keyword as IEnumerator ?? (keyword as IEnumerable)?.GetEnumerator()) is { } inner)
                    Walk(inner, visited, text, ref matched);
            }

            return !matched.Contains(false);
        }

        private static bool ByNames(object obj, string[] text, ref bool[] matched) =>
            Internal_ByGotName(TwEngine.TryGetInterfaceFrom<IGotName>(obj), text, ref matched)
            || Internal_ReadOnlyName(TwEngine.TryGetInterfaceFrom<IGotReadOnlyName>(obj), text, ref matched);

        private static bool ByKeywordsAndWarning(object obj, string[] text, ref bool[] matched) =>
            Internal_ByISearchable(TwEngine.TryGetInterfaceFrom<ISearchable>(obj), text, ref matched)
            || Internal_ByAttention(TwEngine.TryGetInterfaceFrom<INeedAttention>(obj), text, ref matched);
    }

    internal sealed partial class State
    {
        /// <summary>The objects that the running search through keywords has visited.</summary>
        public HashSet<object>? searchedAlready;
    }
}
