using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.RegularExpressions;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>How long the search for a typed pattern may take, so that it can't stop the game.</summary>
    private static readonly TimeSpan LongestSearch = TimeSpan.FromSeconds(0.1);

    public static bool IsNullOrEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);

    public static bool IsNullOrEmpty([NotNullWhen(false)] ICollection? collection) => collection is null or { Count: 0 };

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] HashSet<T>? set) => set is null or { Count: 0 };

    /// <summary>Returns the name of a type without its namespace and enclosing classes.</summary>
    public static string ToTaviStringType(Type? type) => type?.Name ?? "NULL Type";

    /// <summary>Returns the part of a type's full name after the last dot or plus.</summary>
    public static string SimplifyTypeName(string? name) => name switch
    {
        null => "TYPE IS A NULL STRING",
        "" => "TYPE IS EMPTY STRING",
        _ => AfterLast(name, '.', '+'),
    };

    /// <summary>Returns the part of a path after the last slash.</summary>
    public static string SimplifyDirectory(string name) => AfterLast(name, '/');

    /// <summary>Returns the text up to the first line break; null for an empty text.</summary>
    public static string? FirstLine(string str) => new StringReader(str).ReadLine();

    /// <summary>
    /// Turns a name in the code into words: "PlayerPrefValue" becomes "Player pref value". Capitals after an underscore are kept.
    /// </summary>
    public static string AddSpacesToSentence(string? text, bool preserveAcronyms = true)
    {
        if (string.IsNullOrWhiteSpace(text))
            return "";
        var words = new StringBuilder(text.Length * 2).Append(text[0]);
        var afterUnderscore = false;
        for (var i = 1; i < text.Length; i++)
        {
            var c = text[i];
            if (char.IsUpper(c))
            {
                // This checks the letter as it was written, since a capital may have become a small letter.
                var last = words[^1];
                var startsWord = char.IsUpper(last)
                    ? preserveAcronyms && i < text.Length - 1 && !char.IsUpper(text[i + 1])
                    : last != ' ';
                if (startsWord)
                    words.Append(' ');
                words.Append(afterUnderscore ? c : char.ToLowerInvariant(c));
            }
            else
            {
                words.Append(c == '_' ? ' ' : c);
            }

            afterUnderscore = c == '_';
        }

        return words.ToString();
    }

    /// <summary>Adds a space before each capital: "ScreenBlur" becomes "Screen blur".</summary>
    public static string AddSpacesInsteadOfCapitals(string? text, bool keepCatipals = false)
    {
        if (string.IsNullOrWhiteSpace(text))
            return "";
        var words = new StringBuilder(text.Length * 2).Append(text[0]);
        for (var i = 1; i < text.Length; i++)
        {
            var startsWord = char.IsUpper(text[i]) && text[i - 1] != ' ';
            if (startsWord)
                words.Append(' ');
            words.Append(startsWord && !keepCatipals ? char.ToLowerInvariant(text[i]) : text[i]);
        }

        return words.ToString();
    }

    /// <summary>Replaces dots and underscores by spaces, and removes an underscore at the start.</summary>
    [return: NotNullIfNotNull(nameof(label))]
    public static string? KeyToReadablaString(string? label) =>
        label?[(label.StartsWith('_') ? 1 : 0)..].Replace('.', ' ').Replace('_', ' ');

    /// <summary>Shortens a long text, and cuts a text of several lines after the first one.</summary>
    public static string ToElipsisString(string? text, int maxLength)
    {
        if (text is null)
            return "null";
        var lineBreak = text.IndexOf(Environment.NewLine, StringComparison.Ordinal);
        if (lineBreak > 10)
            text = text[..lineBreak];
        return text.Length < maxLength + 3 ? text : text[..maxLength] + "…";
    }

    public static bool SameAs(string? s, string? other) => string.Equals(s, other, StringComparison.Ordinal);

    /// <summary>
    /// Whether a text matches a regular expression. An invalid expression, or one that takes too long, is logged and matches nothing.
    /// </summary>
    public static bool IsSubstringOf(string? text, string? biggerText, RegexOptions opt = RegexOptions.IgnoreCase)
    {
        try
        {
            return Regex.IsMatch(biggerText!, text!, opt, LongestSearch);
        }
        catch (Exception e) when (e is ArgumentException or RegexMatchTimeoutException)
        {
            TwLog.ChillLogger.LogErrorOnce(() => F("Is Substring of({0} -> {1}) Error {2}", text, biggerText, e.ToString()), text);
            return false;
        }
    }

    /// <summary>Counts the letters that must be added, removed or changed to turn one text into the other.</summary>
    public static int LevenshteinDistance(string? s, string? t)
    {
        if (s is null || t is null)
        {
            Log.Info($"Compared string is null: {s is null} {t is null}");
            return 999;
        }

        if (s.Length == 0 || t.Length == 0)
            return s.Length + t.Length;

        // Each row of the table depends only on the row above.
        var above = Enumerable.Range(0, t.Length + 1).ToArray();
        var row = new int[t.Length + 1];
        for (var i = 1; i <= s.Length; i++)
        {
            row[0] = i;
            for (var j = 1; j <= t.Length; j++)
            {
                var change = above[j - 1] + (s[i - 1] == t[j - 1] ? 0 : 1);
                row[j] = Math.Min(Math.Min(above[j], row[j - 1]) + 1, change);
            }

            (above, row) = (row, above);
        }

        return above[^1];
    }

    /// <summary>
    /// Returns the index of the most similar text, or -1 if there is none. Of equally similar texts, the first is returned.
    /// </summary>
    public static int FindMostSimilarFrom(string? s, string?[] t)
    {
        var (best, bestDistance) = (-1, 999);
        for (var i = 0; i < t.Length; i++)
        {
            var distance = LevenshteinDistance(s, t[i]);
            if (distance < bestDistance)
                (best, bestDistance) = (i, distance);
        }

        return best;
    }

    /// <summary>Rounds to a number of decimals. Halves are rounded to the even neighbour.</summary>
    public static float RoundTo(float val, int digits) => (float)Math.Round((double)val, digits);

    /// <summary>Converts a digit to its number, without checking that it is a digit.</summary>
    public static int CharToInt(char c) => c - '0';

    private static string AfterLast(string text, params char[] marks)
    {
        var last = text.LastIndexOfAny(marks);
        return last == text.Length - 1 ? text : text[(last + 1)..];
    }
}
