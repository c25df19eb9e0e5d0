using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Views;

/// <summary>A world with an assets folder of its own, and what its log says.</summary>
internal sealed class Stage : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-views-").FullName;

    public Stage()
    {
        Directory.CreateDirectory(Path.Combine(folder, "views"));
        Write("theme.json", "{}");
        World = new(new() { AssetsFolder = folder });
        World.Views.Register(typeof(Stage).Assembly);
        Log.Written += Hear;
    }

    public World World { get; }

    public List<string> Heard { get; } = [];

    /// <summary>Writes a file and makes sure that its date differs from the one before.</summary>
    public void Write(string file, string text)
    {
        var path = PathOf(file);
        var next = File.Exists(path) ? File.GetLastWriteTimeUtc(path).AddSeconds(1) : DateTime.UnixEpoch.AddYears(50);
        File.WriteAllText(path, text);
        File.SetLastWriteTimeUtc(path, next);
    }

    public string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>Writes a template and opens it.</summary>
    public SceneObject Open(string template, string name = "Sample")
    {
        Write($"views/{name}.xml", template);
        return World.Views.Create(name);
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        World.Dispose();
        Directory.Delete(folder, true);
    }

    private void Hear(LogEntry entry) => Heard.Add(entry.Text);
}
