namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Where pictures go that people look at: <c>build/pictures</c>.</summary>
internal static partial class PictureFolder
{
    /// <summary>For whatever is made to be looked at.</summary>
    public static string Build => Path.Combine(Root(), "build");

    /// <summary>The usual check goes through all windows, too, but spares itself the files.</summary>
    private static bool IsDrawn => Environment.GetEnvironmentVariable("TOVLIN_UNDRAWN") is null;

    public static void Save(this World world, string name)
    {
        if (IsDrawn && Environment.GetEnvironmentVariable("TOVLIN_LANGUAGE") is null or "")
            world.Renderer.ToPng(Path.Combine(Build, "pictures", name + ".png"));
        Proofread(world, name);
    }

    /// <summary>Only the game has texts in several languages.</summary>
    static partial void Proofread(World world, string name);

    private static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "Tovlin.slnx")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("There is a build folder inside the project only.");
    }
}
