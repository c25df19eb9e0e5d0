/*
 * Measures durations in two ways. A Timer wraps one stopwatch: Start sets its label, and End stops
 * it, may log the text and resets it for the next use. For a tree of measurements, callers ask
 * Instance or a nested collection for an element by name, call Start on it and dispose the result,
 * which records the run in that element. TimerCollection adds up its elements, turns their
 * durations into percentages and draws them, while its two subclasses decide how elements are
 * stored and found. Both pass new elements through Added, so that the cached sort order is built
 * again.
 */
using System.Diagnostics;
using static Tarnwick.Foundation.TwDebug.TimeProfiler.TimerCollectionElements;

namespace Tarnwick.Foundation;

public static partial class TwDebug
{
    /// <summary>Measures how long work takes: with a single timer, or with a tree of named timers that a developer page shows.</summary>
    public static partial class TimeProfiler
    {
        /// <summary>
        /// The root of the tree lives in a slot of the current world, so measurements of one game
        /// don't mix with those of another.
        /// </summary>
        public static DictionaryOfParallelTimers Instance => World.Current.Slot<DictionaryOfParallelTimers>();

        public static Timer Start(string measurementName) => new Timer().Start(measurementName);

        public sealed class Timer : IDisposable
        {
            public readonly Stopwatch StopWatch = new();

            /// <summary>Measurements are logged only if they take more whole seconds than this; 0 logs all of them.</summary>
            public float LogTreshold;

            private string? _timerStartLabel;

            private string Elapsed => TwGeneral.TicksToReadableString(StopWatch.Elapsed.Ticks);

            /// <summary>
            /// Restart begins at zero, so calling this on a running timer drops the time so far
            /// without logging it.
            /// </summary>
            public Timer Start(string? label)
            {
                _timerStartLabel = label;
                StopWatch.Restart();
                return this;
            }

            public Timer SetLogTreshold(float logTreshold)
            {
                LogTreshold = logTreshold;
                return this;
            }

            /// <param name="logInEditor">Whether to log in builds for developers.</param>
            public string End(string? label = null, bool logInEditor = true, bool logInPlayer = false)
            {
                // A label given here wins over the one from Start, which is cleared so that it
                // can't end up on a later measurement.
                StopWatch.Stop();
                (label, _timerStartLabel) = (label ?? _timerStartLabel, null);
                var text = string.IsNullOrEmpty(label) ? Elapsed : $"{label}: {Elapsed}";
                // Whole seconds are compared: with a threshold of 2, a run of 2.9 s counts as 2
                // and stays silent, while one of 3 s is logged.
                var isLongEnough = LogTreshold == 0 || Math.Floor(StopWatch.Elapsed.TotalSeconds) > LogTreshold;
                // logInPlayer applies to both kinds of build, logInEditor only while
                // ShowDebugOptions is on. The text is returned in either case.
                if (isLongEnough && (logInPlayer || (logInEditor && ShowDebugOptions)))
                    Log.Info(text);
                // The text must be built before this, because Reset sets the elapsed time to zero.
                StopWatch.Reset();
                return text;
            }

            public void Dispose() => End();

            /// <summary>
            /// Reads the time so far without stopping the stopwatch.
            /// </summary>
            public override string ToString() => string.IsNullOrEmpty(_timerStartLabel) ? Elapsed : $"{_timerStartLabel}->{Elapsed}";
        }

        /// <summary>A single measurement. It is recorded when this is first disposed.</summary>
        public sealed class DisposableTimer(Action onDispose, Base element) : IDisposable
        {
            private Action? _onDispose = onDispose;

            public string Description
            {
                set => element.details = value;
            }

            public void Dispose()
            {
                // Dispose often runs at the end of a using block, where a new exception would
                // replace one that is already on its way.
                try
                {
                    _onDispose?.Invoke();
                }
                catch (Exception e)
                {
                    Log.Exception(e, "recording a timed run");
                }

                // This is reached after an error too, so a failed recording isn't tried again by a
                // second Dispose.
                _onDispose = null;
            }
        }

        /// <summary>The base for collections of measurements, with their total and their developer page.</summary>
        public abstract class TimerCollection : ITAVI, ITAVI_ListInspect
        {
            private const int TimingsBeforeWarning = 500;

            private readonly Gate.Frame _tickRecalculateGate = new();
            /// <summary>
            /// Null means that the order must be worked out again. Adding and clearing reset it,
            /// but growing durations don't, so until then the order stays that of the first sorted
            /// drawing.
            /// </summary>
            private List<Base>? _sortedTimings;
            /// <summary>
            /// The result of the last calculation, which is returned for the rest of the frame.
            /// Elements added meanwhile count from the next calculation on.
            /// </summary>
            private long _totalTicks;
            private bool _sortByDuration;

            protected tavi.CollectionInspectorMeta Meta { get; } = new("Timings", showAddButton: false, showDictionaryKey: false,
                allowDeleting: false, showEditListButton: false);

            protected abstract IReadOnlyCollection<Base> Elements { get; }

            /// <summary>Returns the total duration. It is calculated at most once a frame.</summary>
            public long TotalTicks() =>
                _tickRecalculateGate.TryEnter() ? _totalTicks = Elements.Sum(element => element.GetTotalTicksDuration()) : _totalTicks;

            public virtual void Clear() => _sortedTimings = null;

            public void InspectInList(ref int edited, int index)
            {
                TwGeneral.F("{0} [{1}]", TwGeneral.TicksToReadableString(TotalTicks()), Elements.Count).TaviLabel().Write();
                if (Icon.Enter.Click())
                    edited = index;
            }

            public void Inspect()
            {
                if (Elements.Count == 0)
                {
                    "No timings".TaviLabel().WriteHint();
                    return;
                }

                if (!Meta.IsAnyEntered)
                    OfferTools();
                // Shares are matched to elements by position, so both steps use the same copy. The
                // percentages are stored before drawing, because the elements write them into
                // their lines.
                List<Base> elements = [.. Elements];
                var shares = TwMath.NormalizeToPercentage(elements, element => element.GetTotalTicksDuration(), 0.1f);
                foreach (var (element, share) in elements.Zip(shares))
                    element.Percentage = share;
                if (_sortByDuration)
                    Meta.Edit_List(_sortedTimings ??= [.. elements.OrderByDescending(element => element.GetTotalTicksDuration())]);
                else
                    InspectUnsorted();
            }

            protected abstract void InspectUnsorted();

            /// <summary>
            /// Subclasses pass each new element through here, since the sorted copy would otherwise
            /// lack it.
            /// </summary>
            protected T Added<T>(T element)
            {
                _sortedTimings = null;
                return element;
            }

            private void OfferTools()
            {
                // This is only a warning, shown from 501 elements on; it doesn't stop further ones
                // from being added.
                if (Elements.Count > TimingsBeforeWarning)
                    "Maximum Timings Count reached".TaviLabel().WriteWarning();
                if (Elements.Count > 1)
                    "Sort by duration.".TaviLabel().ToggleIcon(ref _sortByDuration);
                "Clear".TaviLabel().ClickConfirm("clLog").Nl(Clear);
            }
        }

        /// <summary>Measurements in the order in which they were started. Each call adds a new one, even if the name exists.</summary>
        public sealed class ListOfTimers : TimerCollection
        {
            private readonly List<Base> _timings = [];

            protected override IReadOnlyCollection<Base> Elements => _timings;

            public SumValue Sum(string name) => Add(new SumValue(name));

            public AvgValue Avarage(string name) => Add(new AvgValue(name));

            /// <summary>
            /// The new element gets just this run, so its maximum is the duration of that run.
            /// </summary>
            public DisposableTimer StartMax(string name) => Add(new MaxValue(name)).Start();

            public override void Clear()
            {
                base.Clear();
                _timings.Clear();
            }

            protected override void InspectUnsorted() => Meta.Edit_List(_timings);

            private T Add<T>(T element)
                where T : Base
            {
                _timings.Add(element);
                return Added(element);
            }
        }

        /// <summary>Measurements by key. Each is created on first use.</summary>
        public sealed class DictionaryOfParallelTimers : TimerCollection
        {
            private readonly Dictionary<string, Base> _timings = [];

            protected override IReadOnlyCollection<Base> Elements => _timings.Values;

            /// <summary>
            /// Reading a key creates the nested collection if needed, so
            /// Instance["Load"]["Mesh"].Sum("Copy") builds two levels and then a sum.
            /// </summary>
            public DictionaryOfParallelTimers this[string key] => Get(key, static name => new NestedDictionary(name)).collection;

            public SumValue Sum(string key) => Get(key, static name => new SumValue(name));

            public AvgValue Avg(string key) => Get(key, static name => new AvgValue(name));

            public MaxValue Max(string key) => Get(key, static name => new MaxValue(name));

            public LastValue Last(string key) => Get(key, static name => new LastValue(name));

            public ListOfTimers List(string key) => Get(key, static name => new NestedCollection(name)).collection;

            public override void Clear()
            {
                base.Clear();
                _timings.Clear();
            }

            protected override void InspectUnsorted() => Meta.Edit_Dictionary(_timings);

            /// <summary>
            /// Finds or creates the element for a key. After Sum("Load"), another Sum("Load")
            /// returns the same element, but Max("Load") logs an error and puts a new MaxValue
            /// under the key. The old sum then no longer belongs to the collection, though runs
            /// already started still finish on it. The factories receive the key as a parameter, so
            /// they capture nothing and a lookup needs no new closure.
            /// </summary>
            private T Get<T>(string key, Func<string, T> create)
                where T : Base
            {
                var known = _timings.GetValueOrDefault(key);
                if (known is T ofThatKind)
                    return ofThatKind;
                if (known is not null)
                    Log.Error(TwGeneral.F("Collection already contains timer with Key {0}, but type is {1} not {2}. Returning dummy.",
                        key, TwGeneral.ToTaviStringType(known.GetType()), TwGeneral.ToTaviStringType(typeof(T))));
                return Added((T)(_timings[key] = create(key)));
            }
        }
    }
}
