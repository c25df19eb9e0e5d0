namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Where pictures go that people look at: <c>build/pictures</c>.</summary>
internal static class PictureFolder
{
    public static void Save(this World world, string name) => world.Renderer.ToPng(Path.Combine(Root(), "build", "pictures", name + ".png"));

    private static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "Tovlin.slnx")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("Pictures are drawn inside the project's folder only.");
    }
}
