using System.Collections.Concurrent;

namespace Tovlin.Game.Tests.Balance;

internal static class AllCores
{
    /// <summary>
    /// Lives that have nothing to do with each other, side by side: a game belongs to its thread. They have threads of their own,
    /// since whoever waits for the common ones would wait for seconds.
    /// </summary>
    public static TResult[] Run<T, TResult>(IReadOnlyList<T> inputs, Func<T, TResult> live)
    {
        var results = new TResult[inputs.Count];
        var open = new ConcurrentQueue<int>(Enumerable.Range(0, inputs.Count));
        Task.WaitAll(
            [.. Enumerable.Range(0, Environment.ProcessorCount).Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning))]);
        return results;

        void Work()
        {
            while (open.TryDequeue(out var place))
                results[place] = live(inputs[place]);
        }
    }
}
