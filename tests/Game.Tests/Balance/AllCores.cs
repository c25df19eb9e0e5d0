using System.Collections.Concurrent;

namespace Tovlin.Game.Tests.Balance;

internal static class AllCores
{
    /// <summary>
    /// Calls `live` for each input, in parallel, and returns the results in the order of the inputs. A game belongs to its thread. The
    /// threads are started here, since the thread pool would take seconds to provide them.
    /// </summary>
    public static TResult[] Run<T, TResult>(IReadOnlyList<T> inputs, Func<T, TResult> live)
    {
        var results = new TResult[inputs.Count];
        var waiting = new ConcurrentQueue<int>(Enumerable.Range(0, inputs.Count));
        Task.WaitAll(
            [.. Enumerable.Range(0, Environment.ProcessorCount).Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning))]);
        return results;

        void Work()
        {
            while (waiting.TryDequeue(out var index))
                results[index] = live(inputs[index]);
        }
    }
}
