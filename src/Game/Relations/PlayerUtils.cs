namespace Tovlin.Relations;

public static class PlayerUtils
{
    public const int YoungStep = 20;
    public const int GrownStep = 30;

    /// <summary>From here on his hair is silver.</summary>
    public const int SilverAge = 60;

    /// <summary>All his hair turns grey.</summary>
    public const int GreyingAge = 50;

    /// <summary>Grey temples, and the first lines in his face.</summary>
    public const int FirstGreyAge = 40;

    /// <summary>A month where no certain one is meant.</summary>
    public const int DaysInMonth = 30;
    public const int MonthsInYear = 12;

    /// <summary>Years here are plain: they know no leap days.</summary>
    private const int DaysInYear = 365;

    /// <summary>Until the first of the next month, when another month of practice counts.</summary>
    public static int DaysToNextMonth(DateTime today) => DateTime.DaysInMonth(today.Year, today.Month) - today.Day + 1;

    /// <summary>How much of its month has come with this day, from above 0 to 1 on the last one.</summary>
    public static float ShareOfMonth(DateTime today) => (float)today.Day / DateTime.DaysInMonth(today.Year, today.Month);

    /// <summary>Only those that are full.</summary>
    public static int GetYears(TimeSpan span) => (int)(span.TotalDays / DaysInYear);

    public static int GetOldTypeByAge(int age) => age switch
    {
        >= 1 and < 30 => 0,
        >= 30 and < 40 => 1,
        >= 40 and < 50 => 2,
        >= 50 and < 60 => 3,

        // Also before a life has begun.
        _ => 4,
    };

    /// <summary>What his friends look like when he is that old, the oldest look first: pictures and figures have such tones.</summary>
    public static string[] GetLaterLooks(int age) => age switch
    {
        >= SilverAge => ["silver", "greying", "grown"],
        >= GreyingAge => ["greying", "grown"],
        >= FirstGreyAge => ["first-grey", "grown"],
        >= GrownStep => ["grown"],
        _ => [],
    };

    public static Emotion GetEmotionByJoy(float joy) => joy switch
    {
        < 30 => Emotion.Sad,
        < 70 => Emotion.Neutral,
        _ => Emotion.Happy,
    };

    /// <summary>The step of age that the hero's looks go by.</summary>
    public static int GetOldStepByAge(int age) => age is >= 1 and < GrownStep ? YoungStep : GrownStep;
}
