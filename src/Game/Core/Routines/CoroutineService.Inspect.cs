/*
 * Shows how many routines are running, counted anew at each call.
 */
namespace Tovlin.Core.Routines;

public sealed partial class CoroutineService : ITAVI
{
    public void Inspect() => TwGeneral.F("now running {0}", RunningCount).TaviLabel().Nl();
}
