namespace Tovlin.App.Builds;

/// <summary>Writes the number of the next build into the code. Used when a release is made, never by the running game.</summary>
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

/// <summary>Empty: a release build has no commands of its own.</summary>
public static class BuildCommand;

/// <summary>Empty: meant for what the commands of a release build share.</summary>
public static class BuildCommandUtils;
