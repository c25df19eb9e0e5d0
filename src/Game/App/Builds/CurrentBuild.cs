namespace Tovlin.App.Builds;

public enum PlatformType
{
    Android = 0,
    Ios = 1,
}

/// <summary>The current platform, and the platform names that the game server knows.</summary>
public static class CurrentPlatform
{
    public static PlatformType Type => PlatformType.Android;

    public static string PlatformString(PlatformType type) => type switch
    {
        PlatformType.Android => "android",
        PlatformType.Ios => "ios",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}

public static class CurrentBuildType
{
    public static string buildType => "RELEASE";

    public static bool IsDevelop => TwDebug.ShowDebugOptions;
}

/// <summary>A setting with one value for players and one for developers.</summary>
public sealed class ValueByBuildType<T>
{
    public T ReleaseValue = default!;
    public T DevelopValue = default!;
    public SelectType Use;

    public enum SelectType
    {
        Auto = 0,
        Release = 1,
        Develop = 2,
    }

    public T Value => Use switch
    {
        SelectType.Release => ReleaseValue,
        SelectType.Develop => DevelopValue,
        _ => CurrentBuildType.IsDevelop ? DevelopValue : ReleaseValue,
    };
}
