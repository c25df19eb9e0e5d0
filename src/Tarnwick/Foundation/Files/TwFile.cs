using System.Diagnostics.CodeAnalysis;
using System.Text;
using Newtonsoft.Json;

namespace Tarnwick.Foundation.Files;

/// <summary>
/// Small files of developer tools. A path that leads out of the folder it is meant for is refused. The saved game has a
/// store of its own.
/// </summary>
public static partial class TwFile
{
    public const string TEXT_FILE_TYPE = ".txt";
    public const string BYTES_FILE_TYPE = ".bytes";
    public const bool DEFAULT_IS_BINARY = false;

    /// <summary>The folder that holds the game's assets folder.</summary>
    public static string OutsideOfAssetsFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(AssetsFolder)) ?? "";

    private static string AssetsFolder => World.Current.Options.AssetsFolder;

    private static Tovlin.Engine.Storage.DataFolder Folder => World.Current.Files;

    private static string Join(string folder, string name) => folder.Length == 0 ? name : $"{folder}/{name}";

    private static string Inside(string root, params string[] steps)
    {
        var path = Path.GetFullPath(Path.Combine([root, .. steps]));
        var way = Path.GetRelativePath(root, path);
        var leadsOut = Path.IsPathRooted(way) || way.Split(Path.DirectorySeparatorChar)[0] == "..";
        return leadsOut ? throw new ArgumentException($"{path} lies outside {root}") : path;
    }

    public enum LocationEnum
    {
        PersistantPath,
        Resources,
        Assets,
    }

    /// <summary>A binary file is one text with its length before it. Nothing in it can name a class.</summary>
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

    /// <summary>A file by its folder and its name without ending.</summary>
    public class RelativeLocation(string folderName, string fileName, bool asBytes = DEFAULT_IS_BINARY)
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
        /// <summary>A text that ships with the game, or null.</summary>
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

        /// <summary>The text in an asset that was loaded as text or as bytes; null for any other.</summary>
        public static string? TryLoadAsTextAsset(object? asset, bool asBytes = false) => asset switch
        {
            byte[] bytes => asBytes ? Formatter.Deserialize(bytes) : Encoding.UTF8.GetString(bytes),
            string text when !asBytes => text,
            _ => null,
        };

        /// <summary>Null when there is no such file, and when it can't be read.</summary>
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

            /// <summary>False when there is no such file; an unreadable one throws.</summary>
            public static bool StringTry(RelativeLocation location, [NotNullWhen(true)] out string? data)
            {
                if (location.AsBytes)
                    data = Folder.ReadBytes(location.Path) is { } bytes ? Formatter.Deserialize(bytes) : null;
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
        /// <summary>Makes the folder and tells the path of the file in it.</summary>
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

        /// <summary>A PNG file, whatever its ending.</summary>
        public static void TextureOutsideAssetsFolder(string subFolder, string fileName, string extension, PixelTexture texture) =>
            File.WriteAllBytes(CreateDirectoryPath(OutsideOfAssetsFolder, subFolder, fileName, extension), texture.ToPng());

        /// <summary>Only an editor keeps objects as assets; in the game nothing happens.</summary>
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

    /// <summary>Only an editor shows the notices that these can be asked for.</summary>
    public static class Delete
    {
        /// <summary>False when there was no such file.</summary>
        public static bool DeleteInternal(string fullPath, bool showNotificationIn3DView = false)
        {
            var exists = File.Exists(fullPath);
            if (showNotificationIn3DView)
                Notify((exists ? "Deleting " : "File not found: ") + fullPath);
            if (exists)
                File.Delete(fullPath);
            return exists;
        }

        /// <summary>What ships with the game stays.</summary>
        public static void FromResources(string assetFolder, string insideAssetFolderAndName, bool asBytes = false) { }

        private static void Notify(string text)
        {
            if (World.Current.Device.IsEditor)
                tavi.GameView.ShowNotification(text);
        }

        public static class InPersistentFolder
        {
            /// <summary>False when there was no such file.</summary>
            public static bool FileTry(RelativeLocation location) => Folder.Delete(location.Path);

            public static bool FileTry(string subPath, string fileName, bool asBytes = false) => FileTry(new(subPath, fileName, asBytes));

            /// <summary>Never the player's folder itself. Without its content, a folder that is not empty throws.</summary>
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
        /// <summary>The files that lie directly in a folder, without their endings. A missing folder throws.</summary>
        public static List<string> GetFileNamesFrom(string fullPath) =>
            [.. new DirectoryInfo(fullPath).EnumerateFiles().Select(file => WithoutEnding(file.Name))];

        public static List<string> GetFolderNamesFrom(string fullPath) =>
            Directory.Exists(fullPath) ? [.. new DirectoryInfo(fullPath).EnumerateDirectories().Select(folder => folder.Name)] : [];

        public static List<string> GetFileNamesFromPersistentFolder(string subPath = "") =>
            [.. Below(subPath).Where(name => !name.Contains('/')).Select(WithoutEnding)];

        public static List<string> GetFolderNamesFromPersistentFolder(string subPath = "") => [.. Folder.ListFolders(subPath)];

        /// <summary>Shows a folder in the file manager; anything else is refused.</summary>
        public static void OpenPath(string path) => World.Current.Links.OpenFolder(path);

        public static void OpenPersistentFolder(string folder = "")
        {
            if (Folder.Path is { } path)
                OpenPath(Inside(path, folder));
        }

        /// <summary>Opens a web page, and nothing else.</summary>
        public static void OpenUrl(string url) => World.Current.Links.Open(url);

        /// <summary>Only an editor knows the file of an object.</summary>
        public static string? TryGetFullPathToAsset(object? obj) => null;

        private static IEnumerable<string> Below(string subPath) =>
            Folder.List(subPath).Select(name => subPath.Length == 0 ? name : name[(subPath.Trim('/').Length + 1)..]);

        private static string WithoutEnding(string name) => name.LastIndexOf('.') is var dot and > 0 ? name[..dot] : name;
    }
}
