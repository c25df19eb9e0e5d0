namespace Tovlin.Game.Tests.Balance;

internal static class AllCores
{
    /// <summary>Lives that have nothing to do with each other, side by side: a game belongs to its thread.</summary>
    public static TResult[] Run<T, TResult>(IReadOnlyList<T> inputs, Func<T, TResult> live)
    {
        var results = new TResult[inputs.Count];
        Parallel.For(0, inputs.Count, i => results[i] = live(inputs[i]));
        return results;
    }
}
