/*
 * Shows a timed routine's state in the inspector, where it can be advanced by hand or cancelled.
 */
namespace Tarnwick.Foundation.Routines;

public partial class TimedCoroutine : ITAVI, ITAVI_ListInspect
{
    public virtual void Inspect()
    {
        if (!Exited)
        {
            // The click only sets a flag. The next step sees it and ends the run through OnDone,
            // which calls the exit callbacks but not those for reaching the end.
            if (!_stopAndCancel)
                "Stop & Cancel".TaviLabel().Click(() => _stopAndCancel = true);
            "Yield".TaviLabel().Click(() => MoveNext()).Nl();
        }

        _state.TaviLabel().WriteBig();
    }

    public virtual void InspectInList(ref int edited, int index)
    {
        tavi.ClickEnter(ref edited, index);
        if (Exited)
            (DoneFully ? Icon.Done : Icon.Empty).Draw();
        var (version, kind) = (EnumeratorVersion > 1 ? "v: " + EnumeratorVersion : "", _task is null ? "[CORO]" : "[TASK]");
        TwGeneral.F("{4}: {5} {2} {3} [{0}y {1}f]", _yields, _frames, version, kind, NameForInspector, _state).TaviLabel(_state).Write();
    }
}
