/*
 * Draws two counters, whose maximum can be edited, and a task waiter, which shows its result or
 * else its status. Drawing a waiter also polls it: a finished task's result is collected here, and
 * the error of a failed one is thrown here.
 */
namespace Tarnwick.Foundation.Holders;

public partial class LogicWrappers
{
    /// <summary>Edits the maximum of a counter. This is only possible in an authoring tool.</summary>
    private static void EditMost(string name, ref int most)
    {
        // An edited maximum is kept at 1 or more because CountUpToMax divides by it; entering 0
        // stores 1.
        if (World.Current.Device.IsEditor && name.TaviLabel().EditDelayed(ref most).Nl())
            most = Math.Max(1, most);
    }

    public sealed partial class CountUpToMax : ITAVI
    {
        public void Inspect()
        {
            EditMost("Max Count", ref _maxCount);
            (IsFinished ? "Finished" : TwGeneral.F("{0}% ({1}/{2})", Count * 100 / _maxCount, Count, _maxCount)).TaviLabel().Nl();
        }
    }

    public sealed partial class CountDownFromMax : ITAVI
    {
        public void Inspect()
        {
            EditMost("Count", ref _maxCount);
            GetReadOnlyName().TaviLabel().Nl();
        }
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
            // Must come before _result is read, since it moves a finished task's result into that
            // field.
            var status = GetStatusEnum();
            if (status == StatusEnum.Other)
                Icon.Warning.Draw("Other");
            else
                (status == StatusEnum.Ready ? Icon.Done : status == StatusEnum.Yielding ? Icon.Wait : Icon.InActive).Draw();
            // For other results, the single | evaluates the button even when the label was
            // clicked; || would skip it.
            if (_result is ITAVI_ListInspect row)
                row.InspectInList(ref edited, index);
            else if (GetReadOnlyName().TaviLabel().ClickLabel() | Icon.Enter.Click())
                edited = index;
        }
    }
}
