using System.Text;
using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>
/// Keeps one object in a file of its own. The file says what it holds, but only the type that the caller asks for is ever
/// built from it.
/// </summary>
public sealed class BinarySaveProvider : ISaveProvider
{
    private static readonly byte[] Mark = "TOVLIN1\n"u8.ToArray();

    public T? Load<T>(string path)
    {
        if (!File.Exists(path))
            return default;
        var bytes = File.ReadAllBytes(path);
        if (!bytes.AsSpan().StartsWith(Mark))
            throw new InvalidDataException($"{path} is no file of this game");

        using var reader = new BinaryReader(new MemoryStream(bytes, Mark.Length, bytes.Length - Mark.Length), Encoding.UTF8);
        if (reader.ReadString() == typeof(T).FullName)
            return JsonConvert.DeserializeObject<T>(reader.ReadString());
        Log.Error($"Failed to cast {typeof(T).Name} at {path}");
        return default;
    }

    public void Save<T>(string path, T data)
    {
        using var content = new MemoryStream();
        using (var writer = new BinaryWriter(content, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(Mark);
            writer.Write(typeof(T).FullName!);
            writer.Write(JsonConvert.SerializeObject(data));
        }

        // Written beside the old file and put in its place whole.
        File.WriteAllBytes(path + ".new", content.ToArray());
        File.Move(path + ".new", path, overwrite: true);
    }
}
