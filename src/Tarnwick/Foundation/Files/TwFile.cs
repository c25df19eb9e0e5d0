using System.Diagnostics.CodeAnalysis;
using System.Text;
using Newtonsoft.Json;

namespace Tarnwick.Foundation.Files;

/// <summary>
/// Reads and writes small files for developer tools. Paths that lead out of the intended folder are refused. The saved game is stored
/// elsewhere.
/// </summary>
public static partial class TwFile
{
    public const string TEXT_FILE_TYPE = ".txt";
    public const string BYTES_FILE_TYPE = ".bytes";
    public const bool DEFAULT_IS_BINARY = false;

    /// <summary>The folder that contains the game's assets folder.</summary>
    public static string OutsideOfAssetsFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(AssetsFolder)) ?? "";

    private static string AssetsFolder => World.Current.Options.AssetsFolder;

    private static Tovlin.Engine.Storage.DataFolder Folder => World.Current.Files;

    private static string Join(string folder, string name) => folder.Length == 0 ? name : $"{folder}/{name}";

    private static string Inside(string root, params string[] steps)
    {
        var path = Path.GetFullPath(Path.Combine([root, .. steps]));
        var relative = Path.GetRelativePath(root, path);
        var leadsOut = Path.IsPathRooted(relative) || relative.Split(Path.DirectorySeparatorChar)[0] == "..";
        return leadsOut ? throw new ArgumentException($"{path} lies outside {root}") : path;
    }

    public enum LocationEnum
    {
        PersistantPath,
        Resources,
        Assets,
    }

    /// <summary>The format of binary files: a text with its length before it. Such a file can't name any class.</summary>
    public static class Formatter
    {
        public static byte[] Serialize(string? data)
        {
            using var stream = new MemoryStream();
            using (var writer = new BinaryWriter(stream))
                writer.Write(data ?? "");
            return stream.ToArray();
        }

        public static string Deserialize(byte[] bytes)
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            return reader.ReadString();
        }
    }

    /// <summary>A file, given by its folder and its name without extension.</summary>
    public class RelativeLocation(string folderName, string fileName, bool asBytes = DEFAULT_IS_BINARY)
    {
        public string FolderName { get; } = folderName;

        public string FileName { get; } = fileName;

        public bool AsBytes { get; } = asBytes;

        public string Extension => AsBytes ? BYTES_FILE_TYPE : TEXT_FILE_TYPE;

        internal string Path => Join(FolderName, FileName + Extension);
    }

    /// <summary>A file in one of several locations. Only files in the player's folder can be written.</summary>
    public sealed class Location(LocationEnum place, string folderName, string fileName, bool asBytes = false)
        : RelativeLocation(folderName, fileName, asBytes)
    {
        public LocationEnum LocationEnum { get; } = place;

        public bool TrySaveJson(object obj) => IsReachable("Try Save Json") && Save.ToPersistentPath.JsonTry(obj, this);

        public bool TryOverrideFromJson<T>(ref T? obj) =>
            IsReachable("Try Load Json") && Load.FromPersistentPath.TryOverrideFromJson(this, ref obj);

        private bool IsReachable(string doing)
        {
            if (LocationEnum == LocationEnum.PersistantPath)
                return true;
            Log.Error(TwLog.CaseNotImplemented(LocationEnum, doing));
            return false;
        }
    }

    public static class Load
    {
        /// <summary>Reads a text that ships with the game. Returns null if that fails.</summary>
        public static string? FromResources(string insideResourceFolder, string name, bool asBytes = false)
        {
            var path = Join(insideResourceFolder, name);
            try
            {
                if (!asBytes)
                    return World.Current.Resources.Text(path);
                return World.Current.Resources.Bytes(path) is { } bytes ? Formatter.Deserialize(bytes) : null;
            }
            catch (Exception e)
            {
                Log.Exception(e, $"reading the built-in text {path}");
                return null;
            }
        }

        /// <summary>Returns the text of an asset that was loaded as text or bytes; null for all others.</summary>
        public static string? TryLoadAsTextAsset(object? asset, bool asBytes = false) => asset switch
        {
            byte[] bytes => asBytes ? Formatter.Deserialize(bytes) : Encoding.UTF8.GetString(bytes),
            string text when !asBytes => text,
            _ => null,
        };

        /// <summary>Reads a file. Returns null if it doesn't exist or can't be read.</summary>
        public static string? InternalAsString(string fullPath, bool asBytes = false)
        {
            if (!File.Exists(fullPath))
                return null;
            try
            {
                return asBytes ? Formatter.Deserialize(File.ReadAllBytes(fullPath)) : File.ReadAllText(fullPath);
            }
            catch (Exception e)
            {
                Log.Info($"{fullPath} not loaded {e}");
                return null;
            }
        }

        public static class FromPersistentPath
        {
            public static string FullPath(RelativeLocation location) => Folder.FullPath(location.Path);

            public static bool StringTry(string subPath, string filename, [NotNullWhen(true)] out string? data, bool asBytes = false) =>
                StringTry(new(subPath, filename, asBytes), out data);

            public static string? String(string subPath, string filename, bool asBytes = false) => String(new(subPath, filename, asBytes));

            public static bool TryOverrideFromJson<T>(string subPath, string filename, ref T? obj, bool asBytes = false) =>
                TryOverrideFromJson(new(subPath, filename, asBytes), ref obj);

            /// <summary>Reads a text. Returns false if there is no such file, and throws if it can't be read.</summary>
            public static bool StringTry(RelativeLocation location, [NotNullWhen(true)] out string? data)
            {
                if (location.AsBytes)
                    data = Folder.ReadBytes(location.Path) is { } bytes ? Formatter.Deserialize(bytes) : null;
                else
                    data = Folder.ReadText(location.Path);
                return data is not null;
            }

            public static string? String(RelativeLocation location) => StringTry(location, out var data) ? data : null;

            /// <summary>Reads an object from JSON. Returns false if there is no such file, and throws if it isn't JSON.</summary>
            public static bool JsonTry<T>(RelativeLocation location, [MaybeNullWhen(false)] out T result)
            {
                result = StringTry(location, out var json) ? JsonConvert.DeserializeObject<T>(json) : default;
                return json is not null;
            }

            /// <summary>
            /// Updates an object with the values in a JSON file. Without a file, the object becomes null. If the file isn't JSON, this is
            /// logged and false is returned.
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
                    // The object is boxed, so that the fields of a value type are set too.
                    object target = obj ?? Activator.CreateInstance<T>()!;
                    JsonConvert.PopulateObject(json, target);
                    obj = (T)target;
                    return true;
                }
                catch (Exception e)
                {
                    Log.Exception(e, $"reading {location.Path}");
                    return false;
                }
            }
        }
    }

    public static class Save
    {
        /// <summary>Creates the folder and returns the path of the file in it.</summary>
        public static string CreateDirectoryPath(string fullDirectoryPath, string fileName, string extension)
        {
            var path = Inside(fullDirectoryPath, fileName + extension);
            Directory.CreateDirectory(fullDirectoryPath);
            return path;
        }

        public static string CreateDirectoryPath(string path1, string path2, string filename, string extension) =>
            CreateDirectoryPath(Inside(path1, path2), filename, extension);

        public static string CreateDirectoryPath(string path1, RelativeLocation location) =>
            CreateDirectoryPath(path1, location.FolderName, location.FileName, location.Extension);

        public static void ByFullPath(string fullDirectoryPath, string fileName, string? data, bool asBytes = false) => File.WriteAllBytes(
            CreateDirectoryPath(fullDirectoryPath, fileName, asBytes ? BYTES_FILE_TYPE : TEXT_FILE_TYPE),
            asBytes ? Formatter.Serialize(data) : Encoding.UTF8.GetBytes(data ?? ""));

        public static void ToAssets(string path, string filename, string? data, bool asBytes = false) =>
            ByFullPath(Inside(AssetsFolder, path), filename, data, asBytes);

        public static void ToResources(string resFolderPath, string insideResPath, string filename, string? data, bool asBytes = false) =>
            ToAssets(Path.Combine(resFolderPath, "Resources", insideResPath), filename, data, asBytes);

        public static void TextureToAssetsFolder(string subFolder, string fileName, PixelTexture texture) =>
            File.WriteAllBytes(CreateDirectoryPath(AssetsFolder, subFolder, fileName, ".png"), texture.ToPng());

        /// <summary>Writes a texture as a PNG file, whatever the extension is.</summary>
        public static void TextureOutsideAssetsFolder(string subFolder, string fileName, string extension, PixelTexture texture) =>
            File.WriteAllBytes(CreateDirectoryPath(OutsideOfAssetsFolder, subFolder, fileName, extension), texture.ToPng());

        /// <summary>Does nothing in the game. Only an authoring tool stores objects as assets.</summary>
        public static void Asset(object? obj, string folder, string extension, bool refreshAfter = false) { }

        /// <inheritdoc cref="Asset"/>
        public static void ToAssets(object? obj, string subFolder, string extension) { }

        public static class ToPersistentPath
        {
            public static void String(string subPath, string fileName, string? data, bool asBytes = false) =>
                String(new(subPath, fileName, asBytes), data);

            public static bool JsonTry(object obj, string folderName, string filename, bool asBytes = false) =>
                JsonTry(obj, new(folderName, filename, asBytes));

            public static void String(RelativeLocation location, string? data)
            {
                if (location.AsBytes)
                    Folder.WriteBytes(location.Path, Formatter.Serialize(data));
                else
                    Folder.WriteText(location.Path, data ?? "");
            }

            /// <summary>Writes an object as JSON. If that fails, this is logged and false is returned.</summary>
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

    /// <summary>Deletes files. The notifications that can be requested are only shown by an authoring tool.</summary>
    public static class Delete
    {
        /// <summary>Deletes a file. Returns false if it doesn't exist.</summary>
        public static bool DeleteInternal(string fullPath, bool showNotificationIn3DView = false)
        {
            var exists = File.Exists(fullPath);
            if (showNotificationIn3DView)
                Notify((exists ? "Deleting " : "File not found: ") + fullPath);
            if (exists)
                File.Delete(fullPath);
            return exists;
        }

        /// <summary>Does nothing: files that ship with the game are never deleted.</summary>
        public static void FromResources(string assetFolder, string insideAssetFolderAndName, bool asBytes = false) { }

        private static void Notify(string text)
        {
            if (World.Current.Device.IsEditor)
                tavi.GameView.ShowNotification(text);
        }

        public static class InPersistentFolder
        {
            /// <summary>Deletes a file. Returns false if it doesn't exist.</summary>
            public static bool FileTry(RelativeLocation location) => Folder.Delete(location.Path);

            public static bool FileTry(string subPath, string fileName, bool asBytes = false) => FileTry(new(subPath, fileName, asBytes));

            /// <summary>
            /// Deletes a folder, but never the player's folder itself. Throws if the folder isn't empty and its content may not be deleted.
            /// </summary>
            public static void DeleteDirectory(string subPath, bool deleteSubdirectories = true, bool showNotificationInGameView = false)
            {
                var existed = Folder.DeleteFolder(subPath, deleteSubdirectories);
                if (showNotificationInGameView)
                    Notify(TwGeneral.F(existed ? "{0} removed" : "{0} not found", Folder.FullPath(subPath)));
            }

            public static void DeleteDirectory(
                RelativeLocation location, bool deleteSubdirectories = true, bool showNotificationInGameView = false) =>
                DeleteDirectory(location.FolderName, deleteSubdirectories, showNotificationInGameView);
        }
    }

    public static class Explorer
    {
        /// <summary>Returns the names of the files in a folder, without extension. Throws if the folder doesn't exist.</summary>
        public static List<string> GetFileNamesFrom(string fullPath) =>
            [.. new DirectoryInfo(fullPath).EnumerateFiles().Select(file => WithoutEnding(file.Name))];

        public static List<string> GetFolderNamesFrom(string fullPath) =>
            Directory.Exists(fullPath) ? [.. new DirectoryInfo(fullPath).EnumerateDirectories().Select(folder => folder.Name)] : [];

        public static List<string> GetFileNamesFromPersistentFolder(string subPath = "") =>
            [.. Below(subPath).Where(name => !name.Contains('/')).Select(WithoutEnding)];

        public static List<string> GetFolderNamesFromPersistentFolder(string subPath = "") => [.. Folder.ListFolders(subPath)];

        /// <summary>Opens a folder in the file manager. Other paths are refused.</summary>
        public static void OpenPath(string path) => World.Current.Links.OpenFolder(path);

        public static void OpenPersistentFolder(string folder = "")
        {
            if (Folder.Path is { } path)
                OpenPath(Inside(path, folder));
        }

        /// <summary>Opens a web page. Other addresses are refused.</summary>
        public static void OpenUrl(string url) => World.Current.Links.Open(url);

        /// <summary>Returns null in the game. Only an authoring tool knows the file of an object.</summary>
        public static string? TryGetFullPathToAsset(object? obj) => null;

        private static IEnumerable<string> Below(string subPath) =>
            Folder.List(subPath).Select(name => subPath.Length == 0 ? name : name[(subPath.Trim('/').Length + 1)..]);

        private static string WithoutEnding(string name) => name.LastIndexOf('.') is var dot and > 0 ? name[..dot] : name;
    }
}
