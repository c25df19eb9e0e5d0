namespace Tovlin.Game.Tests.Support;

internal static class Findings
{
    /// <summary>
    /// Fails if there are any findings, and shows them all in full. Comparing texts would show only the first few letters.
    /// </summary>
    public static void AssertNone(IEnumerable<object> findings)
    {
        var text = string.Join('\n', findings);
        Assert.True(text.Length == 0, text);
    }
}
