namespace Tovlin.Game.Tests.Assets;

/// <summary>
/// What tables name already and somebody is going to build or draw, by kind. A star stands for anything. Take a name out when its
/// things are there: from then on a missing one is a fault.
/// </summary>
internal static class Waiting
{
    private static readonly Dictionary<string, string[]> Names = [];

    public static bool Knows(string kind, string name) => Names.TryGetValue(kind, out var names) && names.Any(known => Fits(known, name));

    /// <summary>How much waits, and what could leave the list because nothing waits for it any more.</summary>
    public static IEnumerable<string> Report(IReadOnlyCollection<string> waits)
    {
        var counts = waits.GroupBy(wait => wait.Split(' ')[0]).Select(kind => $"{kind.Key} {kind.Count()}");
        yield return $"The tables wait for: {string.Join(", ", counts)}.";
        var done =
            from list in Names
            from known in list.Value
            where !waits.Any(
                wait => wait.StartsWith(list.Key + " ", StringComparison.Ordinal) && Fits(known, wait[(list.Key.Length + 1)..]))
            select $"{list.Key} {known}";
        if (done.Any())
            yield return $"These are there and can leave Waiting.cs: {string.Join(", ", done)}.";
    }

    private static bool Fits(string known, string name) =>
        known.EndsWith('*') ? name.StartsWith(known[..^1], StringComparison.Ordinal) : known == name;
}
