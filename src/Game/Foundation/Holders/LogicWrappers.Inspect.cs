/*
 * Draws the wrappers' state in the inspector, the counters as one line of text. The task waiter
 * shows its result once there is one, and until then its status or name.
 */
namespace Tovlin.Foundation.Holders;

public static partial class LogicWrappers
{
    public sealed partial class CountUpToMax : ITAVI
    {
        public void Inspect() =>
            (IsFinished ? "Finished" : TwGeneral.F("{0}% ({1}/{2})", Count * 100 / _maxCount, Count, _maxCount)).TaviLabel().Nl();
    }

    public sealed partial class CountDownFromMax : ITAVI
    {
        public void Inspect() => GetReadOnlyName().TaviLabel().Nl();
    }

    public sealed partial class TaskResultWaiter<T> : ITAVI, ITAVI_ListInspect
    {
        public void Inspect()
        {
            if (TryGetValue(out var result))
                tavi.Try_Nested_Inspect(result);
            else
                Status.TaviLabel().Nl();
        }

        public void InspectInList(ref int edited, int index)
        {
            var hasResult = TryGetValue(out var result);
            // The warning is left for one case: a task that is there, no longer runs and yet gave
            // no result.
            if (hasResult || _task is null || IsRunning)
                (hasResult ? Icon.Done : IsRunning ? Icon.Wait : Icon.InActive).Draw();
            else
                Icon.Warning.Draw("Other");
            // The single | draws the icon even when the label was clicked; || would skip it then.
            if (result is ITAVI_ListInspect row)
                row.InspectInList(ref edited, index);
            else if (GetReadOnlyName().TaviLabel().ClickLabel() | Icon.Enter.Click())
                edited = index;
        }
    }
}
