using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Tovlin.Foundation.Files;

/// <summary>
/// Small files of developer tools, in the player's folder; a path that leads out of it is refused. The saved game has a
/// store of its own.
/// </summary>
public static partial class TwFile
{
    public const string TEXT_FILE_TYPE = ".txt";
    public const string BYTES_FILE_TYPE = ".bytes";

    private static Engine.Storage.DataFolder Folder => World.Current.Files;

    private static string Join(string folder, string name) => folder.Length == 0 ? name : $"{folder}/{name}";

    /// <summary>A binary file is one text with its length before it. Nothing in it can name a class.</summary>
    private static byte[] ToBytes(string? data)
    {
        using var stream = new MemoryStream();
        using (var writer = new BinaryWriter(stream))
            writer.Write(data ?? "");
        return stream.ToArray();
    }

    private static string FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        return reader.ReadString();
    }

    public enum LocationEnum
    {
        PersistantPath,
        Resources,
        Assets,
    }

    /// <summary>A file by its folder and its name without ending.</summary>
    public class RelativeLocation(string folderName, string fileName, bool asBytes = false)
    {
        public string FolderName { get; } = folderName;

        public string FileName { get; } = fileName;

        public bool AsBytes { get; } = asBytes;

        public string Extension => AsBytes ? BYTES_FILE_TYPE : TEXT_FILE_TYPE;

        internal string Path => Join(FolderName, FileName + Extension);
    }

    /// <summary>A file in one of several places. Only the player's folder can be written.</summary>
    public sealed class Location(LocationEnum place, string folderName, string fileName, bool asBytes = false)
        : RelativeLocation(folderName, fileName, asBytes)
    {
        public bool TrySaveJson(object obj) => IsReachable("Try Save Json") && Save.ToPersistentPath.JsonTry(obj, this);

        public bool TryOverrideFromJson<T>(ref T? obj) =>
            IsReachable("Try Load Json") && Load.FromPersistentPath.TryOverrideFromJson(this, ref obj);

        private bool IsReachable(string doing)
        {
            if (place == LocationEnum.PersistantPath)
                return true;
            Log.Error(TwLog.CaseNotImplemented(place, doing));
            return false;
        }
    }

    public static class Load
    {
        /// <summary>A text that ships with the game, or null.</summary>
        public static string? FromResources(string insideResourceFolder, string name, bool asBytes = false)
        {
            var path = Join(insideResourceFolder, name);
            try
            {
                if (!asBytes)
                    return World.Current.Resources.Text(path);
                return World.Current.Resources.Bytes(path) is { } bytes ? FromBytes(bytes) : null;
            }
            catch (Exception e)
            {
                Log.Exception(e, $"reading the built-in text {path}");
                return null;
            }
        }

        public static class FromPersistentPath
        {
            /// <summary>False when there is no such file; an unreadable one throws.</summary>
            public static bool StringTry(RelativeLocation location, [NotNullWhen(true)] out string? data)
            {
                if (location.AsBytes)
                    data = Folder.ReadBytes(location.Path) is { } bytes ? FromBytes(bytes) : null;
                else
                    data = Folder.ReadText(location.Path);
                return data is not null;
            }

            public static string? String(RelativeLocation location) => StringTry(location, out var data) ? data : null;

            /// <summary>False when there is no such file; one that is no JSON throws.</summary>
            public static bool JsonTry<T>(RelativeLocation location, [MaybeNullWhen(false)] out T result)
            {
                result = StringTry(location, out var json) ? JsonConvert.DeserializeObject<T>(json) : default;
                return json is not null;
            }

            /// <summary>
            /// Fills what the file knows of an object. Without a file the object becomes null; text that is no JSON is logged and
            /// counts as a failure.
            /// </summary>
            public static bool TryOverrideFromJson<T>(RelativeLocation location, ref T? obj)
            {
                if (!StringTry(location, out var json))
                {
                    obj = default;
                    return false;
                }

                try
                {
                    // Boxed, so that the fields of a value type are filled, too.
                    object target = obj ?? Activator.CreateInstance<T>()!;
                    JsonConvert.PopulateObject(json, target);
                    obj = (T)target;
                    return true;
                }
                catch (JsonException e)
                {
                    Log.Exception(e, $"reading {location.Path}");
                    return false;
                }
            }
        }
    }

    public static class Save
    {
        /// <summary>Writes a picture of the screen as a PNG file into the player's folder.</summary>
        public static void TextureOutsideAssetsFolder(string subFolder, string fileName, string extension, Snapshot texture) =>
            Folder.WriteBytes(Join(subFolder, fileName + extension), texture.ToPng());

        public static class ToPersistentPath
        {
            public static void String(RelativeLocation location, string? data)
            {
                if (location.AsBytes)
                    Folder.WriteBytes(location.Path, ToBytes(data));
                else
                    Folder.WriteText(location.Path, data ?? "");
            }

            /// <summary>False when it could not be written; the log says why.</summary>
            public static bool JsonTry(object obj, RelativeLocation location)
            {
                try
                {
                    String(location, JsonConvert.SerializeObject(obj));
                    return true;
                }
                catch (Exception e)
                {
                    Log.Exception(e, $"writing {location.FileName}");
                    return false;
                }
            }
        }
    }

    public static class Delete
    {
        public static class InPersistentFolder
        {
            /// <summary>False when there was no such file.</summary>
            public static bool FileTry(RelativeLocation location) => Folder.Delete(location.Path);

            /// <summary>Deletes a folder with all that is in it; never the player's folder itself.</summary>
            public static void DeleteDirectory(string subPath)
            {
                ArgumentException.ThrowIfNullOrWhiteSpace(subPath);
                foreach (var file in Folder.List(subPath))
                    Folder.Delete(file);
            }
        }
    }

    public static class Explorer
    {
        /// <summary>The files that lie directly in a folder, without their endings.</summary>
        public static List<string> GetFileNamesFromPersistentFolder(string subPath = "") =>
            [.. Below(subPath).Where(name => !name.Contains('/')).Select(WithoutEnding)];

        public static List<string> GetFolderNamesFromPersistentFolder(string subPath = "") =>
            [.. Below(subPath).Where(name => name.Contains('/')).Select(name => name[..name.IndexOf('/')]).Distinct()];

        /// <summary>Shows a folder in the file manager; anything else is refused.</summary>
        public static void OpenPath(string path) => World.Current.Links.OpenFolder(path);

        public static void OpenPersistentFolder()
        {
            if (Folder.Path is { } path)
                OpenPath(path);
        }

        /// <summary>Opens a web page, and nothing else.</summary>
        public static void OpenUrl(string url) => World.Current.Links.Open(url);

        private static IEnumerable<string> Below(string subPath) =>
            Folder.List(subPath).Select(name => subPath.Length == 0 ? name : name[(subPath.Trim('/').Length + 1)..]);

        private static string WithoutEnding(string name) => name.LastIndexOf('.') is var dot and > 0 ? name[..dot] : name;
    }
}
