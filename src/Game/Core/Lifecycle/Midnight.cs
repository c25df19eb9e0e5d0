namespace Tovlin.Core.Lifecycle;

/// <summary>When daily things begin anew, where the player is.</summary>
public static class Midnight
{
    /// <summary>Travel, summer time and a clock that slips by a few days stay below this, so they never bring anything early.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(7);

    public static DateTime Next => Time.LocalNow.Date.AddDays(1);

    /// <summary>A clock that ran far ahead has set a midnight that nobody lives to see; the next one takes its place.</summary>
    public static DateTime Within(DateTime due) => due - Time.LocalNow > LongestWait ? Next : due;
}
