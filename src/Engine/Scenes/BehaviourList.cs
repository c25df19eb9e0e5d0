/*
 * Keeps one call list per kind of frame method, plus a queue of behaviours that haven't started. A
 * behaviour adds itself when it begins to run and removes itself when it stops, even in the middle
 * of a step. The fixed, frame and late steps first empty the queue, so that OnStart comes before
 * the calls of that step, and then go through their list. An exception in one behaviour is logged
 * and the loop goes on.
 */
using System.Reflection;

namespace Tovlin.Engine.Scenes;

/// <summary>
/// Calls the running behaviours in the order in which they were enabled. Only those that override a frame method are called.
/// </summary>
public sealed class BehaviourList
{
    [Flags]
    private enum Calls
    {
        None = 0,
        Frame = 1,
        Late = 2,
        Fixed = 4,
        Gui = 8,
    }

    /// <summary>
    /// The overrides of a type can't change while the program runs, so the reflection result is
    /// kept and shared by all lists.
    /// </summary>
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Calls> CallsOfType = new();

    private readonly CallList frame = new();
    private readonly CallList late = new();
    private readonly CallList fixedStep = new();
    private readonly CallList gui = new();
    /// <summary>
    /// Two lists that swap roles: a behaviour enabled by OnStart is queued in one while the other
    /// is enumerated, which would throw if it changed.
    /// </summary>
    private List<Behaviour> toStart = [];
    private List<Behaviour> starting = [];

    internal void Add(Behaviour behaviour)
    {
        var calls = CallsOfType.GetOrAdd(behaviour.GetType(), FindCalls);
        if ((calls & Calls.Frame) != 0)
            frame.Add(behaviour);
        if ((calls & Calls.Late) != 0)
            late.Add(behaviour);
        if ((calls & Calls.Fixed) != 0)
            fixedStep.Add(behaviour);
        if ((calls & Calls.Gui) != 0)
            gui.Add(behaviour);
        // A behaviour switched off and on again before its start is queued twice, and StartOnce
        // ignores the second entry. Remove needn't clear the queue, since StartOnce also skips
        // what isn't running.
        if (!behaviour.IsStarted)
            toStart.Add(behaviour);
    }

    internal void Remove(Behaviour behaviour)
    {
        frame.Remove(behaviour);
        late.Remove(behaviour);
        fixedStep.Remove(behaviour);
        gui.Remove(behaviour);
    }

    internal void StepFixed()
    {
        StartNew();
        fixedStep.Call(static b => b.OnFixedStep(), "a fixed step of");
    }

    internal void StepFrame()
    {
        StartNew();
        frame.Call(static b => b.OnFrame(), "a frame of");
    }

    /// <summary>Runs the late calls. Objects made during the frame are started first, so that every late call finds them ready.</summary>
    internal void StepLate()
    {
        StartNew();
        late.Call(static b => b.OnLateFrame(), "a late frame of");
    }

    internal void StepGui() => gui.Call(static b => b.World.Gui.Visit(b), "the controls of");

    private void StartNew()
    {
        // Starting one behaviour may enable others, which are then started at once too.
        while (toStart.Count > 0)
        {
            (starting, toStart) = (toStart, starting);
            foreach (var behaviour in starting)
                behaviour.StartOnce();
            starting.Clear();
        }
    }

    private static Calls FindCalls(Type type)
    {
        var calls = Calls.None;
        if (Overrides(type, nameof(Behaviour.OnFrame)))
            calls |= Calls.Frame;
        if (Overrides(type, nameof(Behaviour.OnLateFrame)))
            calls |= Calls.Late;
        if (Overrides(type, nameof(Behaviour.OnFixedStep)))
            calls |= Calls.Fixed;
        if (Overrides(type, nameof(Behaviour.OnGui)))
            calls |= Calls.Gui;
        return calls;
    }

    /// <summary>
    /// The lookup finds the most derived version, so an override inherited from a class between the
    /// type and Behaviour counts too.
    /// </summary>
    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, Type.EmptyTypes)!.DeclaringType
        != typeof(Behaviour);

    /// <summary>
    /// A list that may change while its items are called. A removed item leaves a gap; a new one waits for the next frame.
    /// </summary>
    private sealed class CallList
    {
        private readonly List<Behaviour?> items = [];
        /// <summary>
        /// Maps each behaviour to its index in items, so that removal needs no search. The indexes
        /// stay valid because removal leaves a gap instead of shifting the items.
        /// </summary>
        private readonly Dictionary<Behaviour, int> places = [];
        private int gaps;

        public void Add(Behaviour behaviour)
        {
            if (places.TryAdd(behaviour, items.Count))
                items.Add(behaviour);
        }

        public void Remove(Behaviour behaviour)
        {
            if (!places.Remove(behaviour, out var place))
                return;
            items[place] = null;
            gaps++;
        }

        public void Call(Action<Behaviour> call, string doing)
        {
            var count = items.Count;
            for (var i = 0; i < count; i++)
            {
                // Skips gaps, and also destroyed behaviours, which may stay listed until End
                // removes them.
                if (items[i] is not { IsDestroyed: false } behaviour)
                    continue;
                try
                {
                    call(behaviour);
                }
                catch (Exception e)
                {
                    Diagnostics.Log.Exception(e, $"{doing} {behaviour}", behaviour.Object);
                }
            }

            // Compacting moves items, so it waits until the loop is over. It also waits until it
            // pays off: of 100 places, 50 gaps are kept and 51 are cleared.
            if (gaps > 32 && gaps > items.Count / 2)
                Compact();
        }

        private void Compact()
        {
            items.RemoveAll(b => b is null);
            gaps = 0;
            for (var i = 0; i < items.Count; i++)
                places[items[i]!] = i;
        }
    }
}
