/*
 * Shows the time since the last update without restarting the clock, though a clock that isn't
 * running is started.
 */
namespace Tarnwick.Foundation.Holders;

public static partial class Gate
{
    public abstract partial class TimeBase<T> : ITAVI
    {
        public virtual void Inspect() =>
            ("Delta: " + TwGeneral.ToShortDisplayString(TimeSpan.FromSeconds(GetDeltaWithoutUpdate()))).TaviLabel().Write();
    }
}
