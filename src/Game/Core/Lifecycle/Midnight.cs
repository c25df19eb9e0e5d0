namespace Tovlin.Core.Lifecycle;

/// <summary>Tells when daily things begin anew, in the player's local time.</summary>
public static class Midnight
{
    /// <summary>
    /// A longer wait means that the clock was far ahead when the midnight was set. Travel, summer time and a clock that is wrong by a few
    /// days stay below this, so they never bring anything early.
    /// </summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(7);

    public static DateTime Next => Time.LocalNow.Date.AddDays(1);

    /// <summary>
    /// Returns the midnight, or the next one if the given one is too far away because the clock was far ahead when it was set.
    /// </summary>
    public static DateTime Within(DateTime due) => due - Time.LocalNow > LongestWait ? Next : due;
}
