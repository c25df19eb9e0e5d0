namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Saves pictures for people to look at, in <c>build/pictures</c>.</summary>
internal static partial class PictureFolder
{
    /// <summary>The project's build folder.</summary>
    public static string Build => Path.Combine(Root(), "build");

    /// <summary>Whether pictures are written to files. The usual <c>./check</c> opens the same windows, but needs no files.</summary>
    private static bool IsDrawn => Environment.GetEnvironmentVariable("TOVLIN_UNDRAWN") is null;

    public static void Save(this World world, string name)
    {
        if (IsDrawn && Environment.GetEnvironmentVariable("TOVLIN_LANGUAGE") is null or "")
            world.Renderer.ToPng(Path.Combine(Build, "pictures", name + ".png"));
        Proofread(world, name);
    }

    /// <summary>Checks the texts in a picture. Only the game's tests implement it: only the game has several languages.</summary>
    static partial void Proofread(World world, string name);

    private static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "Tovlin.slnx")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("There is a build folder inside the project only.");
    }
}
