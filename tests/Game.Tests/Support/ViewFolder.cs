/*
 * Builds a temporary assets folder with an empty theme, to which With adds views as XML files and
 * which Dispose deletes with its contents.
 */
namespace Tovlin.Game.Tests.Support;

/// <summary>An assets folder with the views that a test writes.</summary>
internal sealed class ViewFolder : IDisposable
{
    public ViewFolder()
    {
        Directory.CreateDirectory(System.IO.Path.Combine(Path, "views"));
        File.WriteAllText(System.IO.Path.Combine(Path, "theme.json"), "{}");
    }

    /// <summary>
    /// This initializer runs before the constructor's body, which needs the folder. The property
    /// hides System.IO.Path, hence the full names.
    /// </summary>
    public string Path { get; } = Directory.CreateTempSubdirectory("tovlin-views-").FullName;

    public ViewFolder With(string name, string template)
    {
        File.WriteAllText(System.IO.Path.Combine(Path, "views", name + ".xml"), template);
        return this;
    }

    public void Dispose() => Directory.Delete(Path, true);
}
