namespace Tovlin.Relations;

public static class PlayerUtils
{
    public const int YoungStep = 20;
    public const int GrownStep = 30;

    /// <summary>From this age on, the hero has silver hair.</summary>
    public const int SilverAge = 60;

    /// <summary>From this age on, all the hero's hair is grey.</summary>
    public const int GreyingAge = 50;

    /// <summary>From this age on, the hero has grey temples and the first lines in his face.</summary>
    public const int FirstGreyAge = 40;

    /// <summary>The length of a month where no particular month is meant.</summary>
    public const int DaysInMonth = 30;
    public const int MonthsInYear = 12;

    /// <summary>Leap days don't count.</summary>
    private const int DaysInYear = 365;

    /// <summary>How many days it is until the first of the next month.</summary>
    public static int DaysToNextMonth(DateTime today) => DateTime.DaysInMonth(today.Year, today.Month) - today.Day + 1;

    /// <summary>The part of the month that has passed with this day: more than 0, and 1 on the last day.</summary>
    public static float ShareOfMonth(DateTime today) => (float)today.Day / DateTime.DaysInMonth(today.Year, today.Month);

    /// <summary>The number of full years in a time span.</summary>
    public static int GetYears(TimeSpan span) => (int)(span.TotalDays / DaysInYear);

    /// <summary>The hero's stage of life, from 0 for a young hero to 4 for an old one.</summary>
    public static int GetOldTypeByAge(int age) => age switch
    {
        >= 1 and < 30 => 0,
        >= 30 and < 40 => 1,
        >= 40 and < 50 => 2,
        >= 50 and < 60 => 3,

        // From 60 on. Also before a life has begun, when the age is 0.
        _ => 4,
    };

    /// <summary>
    /// The looks of the hero's friends when he has this age, the oldest first. The names of pictures and figures end in them.
    /// </summary>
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

    /// <summary>The step of age that decides about the hero's looks.</summary>
    public static int GetOldStepByAge(int age) => age is >= 1 and < GrownStep ? YoungStep : GrownStep;
}
