/*
 * Writes a token's state and reason as one line; disposal is tested first, since Dispose also
 * makes IsDone true.
 */
namespace Tovlin.Core.Views;

public sealed partial class DelayToken : ITAVI_ListInspect
{
    public void InspectInList(ref int edited, int index)
    {
        if (IsDisposed)
            TwGeneral.F("Disposed {0}", Reason).TaviLabel(Reason).Write();
        else
            TwGeneral.F("{0}: {1}", IsDone ? "Done" : "Delaying", Reason).TaviLabel().Write();
    }
}
