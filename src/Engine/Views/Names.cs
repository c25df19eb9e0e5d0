namespace Tovlin.Engine.Views;

/// <summary>Compares the names in templates and classes, and suggests similar ones for error messages.</summary>
internal static class Names
{
    /// <summary>Simplifies a name for comparison: "_closeButton", "CloseButton" and "close-button" are the same.</summary>
    public static string Plain(string name) =>
        string.Create(name.Count(char.IsLetterOrDigit), name, static (plain, name) =>
        {
            var i = 0;
            foreach (var c in name)
            {
                if (char.IsLetterOrDigit(c))
                    plain[i++] = char.ToLowerInvariant(c);
            }
        });

    /// <summary>Returns a member's name as a template writes it: "canvas-type" for "CanvasType".</summary>
    public static string Attribute(string member) =>
        string.Concat(member.TrimStart('_').Select(
            (c, i) => i > 0 && char.IsUpper(c) ? $"-{char.ToLowerInvariant(c)}" : $"{char.ToLowerInvariant(c)}"));

    /// <summary>
    /// Returns an addition to an error message: <c>; did you mean "card"?</c>, or a list of the known names if none is similar.
    /// </summary>
    public static string Suggest(string wrong, IEnumerable<string> known)
    {
        var names = known.Distinct().ToList();
        if (names.Count == 0)
            return "";
        var plain = Plain(wrong);
        var nearest = names.MinBy(n => Distance(plain, Plain(n)))!;
        if (Distance(plain, Plain(nearest)) <= Math.Max(1, plain.Length / 3))
            return $"; did you mean \"{nearest}\"?";
        return names.Count <= 12 ? $"; there are {string.Join(", ", names)}" : "";
    }

    /// <summary>
    /// Counts the letters that must be added, removed, replaced or swapped with their neighbour to turn one word into the other.
    /// </summary>
    private static int Distance(string a, string b)
    {
        var costs = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
        {
            for (var j = 0; j <= b.Length; j++)
                costs[i, j] = i == 0 || j == 0 ? i + j : Cost(i, j);
        }

        return costs[a.Length, b.Length];

        int Cost(int i, int j)
        {
            var replaced = costs[i - 1, j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1);
            var cost = Math.Min(replaced, Math.Min(costs[i - 1, j], costs[i, j - 1]) + 1);
            var isSwap = i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1];
            return isSwap ? Math.Min(cost, costs[i - 2, j - 2] + 1) : cost;
        }
    }
}
