/*
 * Stores named measurements and works out one duration for each. ValueBase.Start adds a stopwatch
 * to activeRuns and returns a DisposableTimer; disposing that removes the stopwatch and hands its
 * time to OnComplete, where each subclass combines it with earlier runs in its own way.
 * GetTotalTicksDuration also takes in runs that are still active, so a page shows progress before
 * they end. Nested elements hold a whole collection instead and report its total, which gives the
 * tree its levels.
 */
using System.Diagnostics;

namespace Tarnwick.Foundation;

public static partial class TwDebug
{
    public static partial class TimeProfiler
    {
        /// <summary>The elements in the tree of measurements. Durations are in ticks, of which a millisecond has ten thousand.</summary>
        public static class TimerCollectionElements
        {
            public abstract class Base
            {
                public string details = "";

                /// <summary>The share of the total duration of its collection, in percent, when that was last drawn.</summary>
                public int Percentage;

                public TimeSpan ElapsedTime => new(GetTotalTicksDuration());

                public abstract long GetTotalTicksDuration();
            }

            /// <summary>The base for elements that combine several measurements into one duration. Measurements may overlap.</summary>
            public abstract class ValueBase(string key, string prefix) : Base, ITAVI_ListInspect, IGotReadOnlyName
            {
                public readonly string Key = key;
                /// <summary>
                /// A value of -1 means that no operations were counted. A rate is shown only for
                /// values above 0.
                /// </summary>
                public double OperationsCount = -1;

                protected readonly List<Stopwatch> activeRuns = [];
                /// <summary>
                /// Covers finished runs only. Depending on the subclass it is their sum, mean or
                /// maximum, or the time of the last one.
                /// </summary>
                protected long _totalTicksDuration;

                private int totalRuns;

                /// <summary>
                /// Elapsed.Ticks has the fixed unit of TimeSpan, whereas Stopwatch.ElapsedTicks
                /// depends on the clock's frequency and can't be mixed with it.
                /// </summary>
                protected IEnumerable<long> RunningTicks => activeRuns.Select(run => run.Elapsed.Ticks);

                public DisposableTimer Start(string details = "", double operationsCount = -1)
                {
                    // Each run has its own stopwatch, so runs may overlap and end in any order.
                    // Removing it on completion keeps its time from counting twice: a sum of 100
                    // with an active run at 50 shows 150 just before and after the run ends.
                    var run = Stopwatch.StartNew();
                    activeRuns.Add(run);
                    totalRuns++;
                    return new(() =>
                    {
                        activeRuns.Remove(run);
                        OnComplete(run.Elapsed.Ticks, details, operationsCount);
                    }, this);
                }

                /// <summary>Measures an action. Errors in it are logged, not thrown.</summary>
                public void Measure(Action? actionToTime, string details = "")
                {
                    // The run is disposed when the method returns, after the catch block, so a
                    // failed action is recorded too, including the time taken to log its error. A
                    // null action still records a very short run.
                    using var run = Start(details);
                    try
                    {
                        actionToTime?.Invoke();
                    }
                    catch (Exception e)
                    {
                        Log.Exception(e, $"measuring {Key}");
                    }
                }

                public override long GetTotalTicksDuration() => GetTotalFromActiveRuns();

                public void InspectInList(ref int edited, int index)
                {
                    if (activeRuns.Count > 0)
                        Icon.Wait.Draw();
                    GetReadOnlyName().TaviLabel().Write();
                }

                public string GetReadOnlyName()
                {
                    // Two active runs out of seven started give "[2 (7)]".
                    var runs = activeRuns.Count > 0 ? TwGeneral.F("[{0} ({1})]", activeRuns.Count, totalRuns) : "";
                    var note = string.IsNullOrEmpty(details) ? "" : TwGeneral.F(" ({0}) ", details);
                    // In a sum, active runs add time but no operations yet: 3000 operations in 2 s
                    // show 1500 / sec, but 1000 / sec once another run has lasted 1 s.
                    var result = OperationsCount > 0 && _totalTicksDuration > 0
                        ? TwGeneral.F("{0} / sec", Math.Round(OperationsCount / ElapsedTime.TotalSeconds))
                        : TwGeneral.TicksToReadableString(GetTotalTicksDuration());
                    return prefix
                        + TwGeneral.F("{0}%: {1}{2}{3} - {4}", Percentage, TwGeneral.AddSpacesToSentence(Key), runs, note, result);
                }

                /// <summary>
                /// Called when a run ends, after it has left activeRuns. The count is -1 if the
                /// caller of Start gave none.
                /// </summary>
                internal abstract void OnComplete(long elapsed, string details, double operationsCount);

                /// <summary>
                /// Takes the longest of the recorded time and the active runs: with 80 recorded, a
                /// run at 30 changes nothing and one at 120 shows 120. Appending the recorded time
                /// also keeps Max from throwing when no run is active.
                /// </summary>
                protected virtual long GetTotalFromActiveRuns() => RunningTicks.Append(_totalTicksDuration).Max();
            }

            public sealed class SumValue(string key) : ValueBase(key, "Sum ")
            {
                internal override void OnComplete(long elapsed, string details, double operationsCount)
                {
                    (_totalTicksDuration, this.details) = (_totalTicksDuration + elapsed, details);

                    // A count of -1 means that nothing was counted, so it must not be added.
                    if (operationsCount >= 0)
                        OperationsCount = Math.Max(0, OperationsCount) + operationsCount;
                }

                protected override long GetTotalFromActiveRuns() => _totalTicksDuration + RunningTicks.Sum();
            }

            public sealed class AvgValue(string key) : ValueBase(key, "Avg ")
            {
                private long total;
                private int count;
                /// <summary>
                /// If no run has a count, each adds -1, so the average stays -1 and no rate
                /// appears.
                /// </summary>
                private double totalOperations;

                internal override void OnComplete(long elapsed, string details, double operationsCount)
                {
                    (total, count, totalOperations) = (total + elapsed, count + 1, totalOperations + operationsCount);
                    (_totalTicksDuration, this.details, OperationsCount) = (total / count, details, Math.Floor(totalOperations / count));
                }

                /// <summary>
                /// Active runs count with the time they have so far: a total of 300 from two runs
                /// and one active at 60 give 360 / 3 = 120. Math.Max avoids a division by zero
                /// before the first run.
                /// </summary>
                protected override long GetTotalFromActiveRuns() => (total + RunningTicks.Sum()) / Math.Max(1, count + activeRuns.Count);
            }

            public sealed class MaxValue(string key) : ValueBase(key, "")
            {
                internal override void OnComplete(long elapsed, string details, double operationsCount)
                {
                    // An equal time changes nothing, so the details and the count belong to the
                    // first of the longest runs.
                    if (elapsed > _totalTicksDuration)
                        (_totalTicksDuration, this.details, OperationsCount) = (elapsed, details, operationsCount);
                }
            }

            public sealed class LastValue(string key) : ValueBase(key, "Val ")
            {
                /// <summary>
                /// The run that finishes last wins, not the one that started last.
                /// </summary>
                internal override void OnComplete(long elapsed, string details, double operationsCount) =>
                    (_totalTicksDuration, this.details, OperationsCount) = (elapsed, details, operationsCount);
            }

            public abstract class Nested<T>(string name) : Base, ITAVI, ITAVI_ListInspect, IGotReadOnlyName
                where T : TimerCollection, new()
            {
                public readonly string Name = name;
                public readonly T collection = new();

                public override long GetTotalTicksDuration() => collection.TotalTicks();

                public string GetReadOnlyName() => TwGeneral.AddSpacesToSentence(Name);

                public void InspectInList(ref int edited, int index)
                {
                    if (GetReadOnlyName().TaviLabel().ClickLabel())
                        edited = index;
                    TwGeneral.F("{0} %", Percentage).TaviLabel().Write();
                    collection.InspectInList(ref edited, index);
                }

                public void Inspect() => collection.Inspect();
            }

            public sealed class NestedCollection(string name) : Nested<ListOfTimers>(name);

            /// <summary>
            /// Creating one doesn't recurse endlessly, because its dictionary starts empty and adds
            /// further levels only when asked for a key.
            /// </summary>
            public sealed class NestedDictionary(string name) : Nested<DictionaryOfParallelTimers>(name);
        }
    }
}
