namespace Tovlin.App.Builds;

/// <summary>The number of this build, as <see cref="BundleVersionChecker"/> wrote it. Saves and tables remember it.</summary>
public static class CurrentBundleVersion
{
    public const int Version = 6595;
}
