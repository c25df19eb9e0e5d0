using System.Text;
using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>
/// Keeps one object in a file of its own. The file names the type of the object, but only the type that the caller asks for, or a class of
/// the game that derives from it, is ever created.
/// </summary>
public sealed class BinarySaveProvider : ISaveProvider
{
    private static readonly byte[] Mark = "TOVLIN1\n"u8.ToArray();

    public T? Load<T>(string path) => File.Exists(path) ? Unpack<T>(File.ReadAllBytes(path), path) : default;

    public void Save<T>(string path, T data)
    {
        // Written beside the old file, which is then replaced in one step.
        File.WriteAllBytes(path + ".new", Pack(data));
        File.Move(path + ".new", path, overwrite: true);
    }

    internal static byte[] Pack<T>(T data)
    {
        using var content = new MemoryStream();
        using (var writer = new BinaryWriter(content, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(Mark);
            writer.Write((Allowed<T>(data?.GetType().FullName) ?? typeof(T)).FullName!);
            writer.Write(JsonConvert.SerializeObject(data));
        }

        return content.ToArray();
    }

    internal static T? Unpack<T>(byte[] bytes, string path)
    {
        if (!bytes.AsSpan().StartsWith(Mark))
            throw new InvalidDataException($"{path} is no file of this game");
        using var reader = new BinaryReader(new MemoryStream(bytes, Mark.Length, bytes.Length - Mark.Length), Encoding.UTF8);
        if (Allowed<T>(reader.ReadString()) is { } type)
            return (T?)JsonConvert.DeserializeObject(reader.ReadString(), type);
        Log.Error(TwGeneral.F("Failed to cast {0} at {1}", TwGeneral.ToTaviStringType(typeof(T)), path));
        return default;
    }

    /// <summary>
    /// The type with this name, if it may be created. Names are only compared, because resolving one could load foreign code.
    /// </summary>
    private static Type? Allowed<T>(string? name) => name == typeof(T).FullName
        ? typeof(T)
        : Array.Find(typeof(BinarySaveProvider).Assembly.GetTypes(), type => type.FullName == name && type.IsAssignableTo(typeof(T)));
}
