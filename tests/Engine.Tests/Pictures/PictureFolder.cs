namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Where pictures go that people look at: <c>build/pictures</c>.</summary>
internal static class PictureFolder
{
    /// <summary>For whatever is made to be looked at.</summary>
    public static string Build => Path.Combine(Root(), "build");

    public static void Save(this World world, string name) => world.Renderer.ToPng(Path.Combine(Build, "pictures", name + ".png"));

    private static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "Tovlin.slnx")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("There is a build folder inside the project only.");
    }
}
