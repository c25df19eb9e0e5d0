namespace Tovlin.Game.Tests.Support;

internal static class Findings
{
    /// <summary>Fails with all of them, in full; comparing texts would show the first few letters only.</summary>
    public static void AssertNone(IEnumerable<object> findings)
    {
        var text = string.Join('\n', findings);
        Assert.True(text.Length == 0, text);
    }
}
