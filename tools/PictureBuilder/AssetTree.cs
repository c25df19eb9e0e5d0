using Tovlin.Engine.Drawing;

namespace Tovlin.Tools;

/// <summary>
/// Copies the assets to the build folder and updates only what has changed. SVG files are converted to pictures that need no
/// parser. All other files are linked, so that changes appear in the running game without a build.
/// </summary>
sealed class AssetTree(string source, string target)
{
    private readonly DateTime toolBuilt = File.GetLastWriteTimeUtc(typeof(AssetTree).Assembly.Location);
    private readonly List<(string Svg, string Picture, string? LeftOut, string Tone, Dictionary<string, string>? Colors)> pictures = [];

    public void Build()
    {
        Mirror(source, target);
        Parallel.ForEach(pictures, job => PictureWriter.Convert(job.Svg, job.Picture, job.LeftOut, job.Tone, job.Colors));
    }

    private void Mirror(string from, string to, Tones? tones = null)
    {
        tones = Tones.Read(from) ?? tones;
        if (IsLink(to))
            Remove(to);
        Directory.CreateDirectory(to);
        var wanted = new HashSet<string>();
        foreach (var entry in new DirectoryInfo(from).EnumerateFileSystemInfos())
            wanted.UnionWith(Place(entry, to, tones));
        foreach (var old in Directory.GetFileSystemEntries(to))
        {
            if (!wanted.Contains(Path.GetFileName(old)))
                Remove(old);
        }
    }

    /// <summary>Copies, links or converts a file or folder. Returns the names of the results.</summary>
    private List<string> Place(FileSystemInfo entry, string to, Tones? tones)
    {
        if (entry.Extension == ".svg")
        {
            return
            [
                PlacePicture(entry, to, ""),
                .. PictureWriter.OptionalThings(entry.FullName).Select(thing => PlacePicture(entry, to, $".no_{thing}", leftOut: thing)),
                .. tones?.Of(entry.FullName).Select(tone => PlacePicture(entry, to, $".{tone}", tones: tones, tone: tone)) ?? [],
            ];
        }

        var place = Path.Combine(to, entry.Name);
        if (entry is DirectoryInfo && Directory.EnumerateFiles(entry.FullName, "*.svg", SearchOption.AllDirectories).Any())
            Mirror(entry.FullName, place, tones);
        else if (new FileInfo(place).LinkTarget != entry.FullName)
            Link(entry, place);
        return [entry.Name];
    }

    private string PlacePicture(FileSystemInfo svg, string to, string kind, string? leftOut = null, Tones? tones = null, string tone = "")
    {
        var name = Path.ChangeExtension(svg.Name, kind + PictureFile.Ending);
        var picture = new FileInfo(Path.Combine(to, name));
        if (!picture.Exists || new[] { svg.LastWriteTimeUtc, toolBuilt, tones?.Written ?? default }.Max() > picture.LastWriteTimeUtc)
            pictures.Add((svg.FullName, picture.FullName, leftOut, tone, tones?.Colors[tone]));
        return name;
    }

    private static void Link(FileSystemInfo entry, string place)
    {
        Remove(place);
        try
        {
            if (entry is DirectoryInfo)
                Directory.CreateSymbolicLink(place, entry.FullName);
            else
                File.CreateSymbolicLink(place, entry.FullName);
        }
        catch (IOException)
        {
            // Windows allows links only for administrators and developers.
            Copy(entry, place);
        }
    }

    private static void Copy(FileSystemInfo entry, string place)
    {
        if (entry is not DirectoryInfo folder)
        {
            File.Copy(entry.FullName, place, true);
            return;
        }

        Directory.CreateDirectory(place);
        foreach (var child in folder.EnumerateFileSystemInfos())
            Copy(child, Path.Combine(place, child.Name));
    }

    private static bool IsLink(string path) => new FileInfo(path).LinkTarget is not null;

    /// <summary>Deletes a file or folder. If it is a link, its target is kept.</summary>
    private static void Remove(string path)
    {
        if (IsLink(path) || File.Exists(path))
            File.Delete(path);
        else if (Directory.Exists(path))
            Directory.Delete(path, true);
    }
}
