namespace Tovlin.Progression.Daily;

/// <summary>What is left of a device clock that once ran far ahead.</summary>
public static class WrongClock
{
    /// <summary>Travel, summer time and a clock that slips by a few days stay below this, so they never bring a reward early.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(7);

    /// <summary>Nothing daily is due so late; whoever waited for it would wait for good.</summary>
    public static bool HasSet(DateTime due) => due - Time.LocalNow > LongestWait;
}
