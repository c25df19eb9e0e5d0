using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>Keeps an object as JSON in a text file of the data folder.</summary>
public sealed class TextFileSaveProvider : ISaveProvider
{
    public T? Load<T>(string path) =>
        World.Current.Files.ReadText(path + ".txt") is { } text ? JsonConvert.DeserializeObject<T>(text) : default;

    public void Save<T>(string path, T data) => World.Current.Files.WriteText(path + ".txt", JsonConvert.SerializeObject(data));
}

/// <summary>
/// Keeps an object as JSON in a text file of a folder that the developer chooses. It can read one file and write another.
/// </summary>
public sealed class TextFileSaveEditorProvider(string folderPath, string loadPath = "") : ISaveProvider
{
    private readonly string _folderPath = folderPath;
    private readonly string _loadPath = loadPath;

    public T? Load<T>(string path)
    {
        var file = _loadPath.Length > 0 ? _loadPath : FileOf(path);
        return File.Exists(file) ? JsonConvert.DeserializeObject<T>(File.ReadAllText(file)) : default;
    }

    public void Save<T>(string path, T data) => File.WriteAllText(FileOf(path), JsonConvert.SerializeObject(data));

    private string FileOf(string path) => Path.Combine(_folderPath, path + ".txt");
}
