namespace Tovlin.Relations;

public static class PlayerUtils
{
    public const int YoungStep = 20;
    public const int GrownStep = 30;

    /// <summary>From here on his hair is silver.</summary>
    public const int SilverAge = 50;

    /// <summary>The step of age that the hero's looks go by.</summary>
    public static int GetOldStepByAge(int age) => age is >= 1 and < GrownStep ? YoungStep : GrownStep;
}
