namespace Tovlin.App.Builds;

/// <summary>Gives the next build its number. For whoever makes a release; the running game never uses it.</summary>
public static class BundleVersionChecker
{
    public const string ClassName = "CurrentBundleVersion";
    public const string Folder = "src/Game/App/Builds";
    public const string FileName = ClassName + ".cs";

    /// <param name="version">The new number.</param>
    /// <param name="project">The folder of the project.</param>
    public static void SetVersion(int version, string project = ".")
    {
        var folder = Directory.CreateDirectory(Path.Combine(project, Folder));
        Log.Info($"BundleVersionChecker.SetVersion >>> {version}");
        File.WriteAllText(Path.Combine(folder.FullName, FileName), GenerateCode(version));
    }

    public static string GenerateCode(int version) => $$"""
        namespace Tovlin.App.Builds;

        /// <summary>The number of this build, as <see cref="BundleVersionChecker"/> wrote it. Saves and tables remember it.</summary>
        public static class {{ClassName}}
        {
            public const int Version = {{version}};
        }

        """;
}

/// <summary>The place for commands of a release build; there are none.</summary>
public static class BuildCommand;

/// <summary>The place for what such commands share.</summary>
public static class BuildCommandUtils;
