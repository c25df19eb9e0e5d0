using System.Collections;
using System.Reflection;

namespace Tarnwick.Foundation.Scenes;

// Creates assets and scene objects by code. Assets exist only in memory: nothing is written, whatever the path says.
public static partial class TwEngine
{
    private const string AssetsWord = "Assets";

    public static T CreateAssetAsset<T>(string path, string name, IList? optionalList = null)
        where T : class, new() => SaveAssetAsAsset(new T(), path, name, optionalList);

    /// <summary>Creates an asset of a class. Returns null if the class can't be assigned to T.</summary>
    public static T? CreateAssetAsset<T>(List<T>? list, string path, string name, Type type)
        where T : class => Activator.CreateInstance(type) is T asset ? SaveAssetAsAsset(asset, path, name, list) : null;

    public static T CreateAndAddAssetAsset<T>(List<T> list, string path, string name)
        where T : class, new() => CreateAssetAsset<T>(path, name, list);

    public static T SaveAssetAsAsset<T>(T asset, string path, string name, IList? optionalList = null)
        where T : class
    {
        optionalList?.Add(asset);
        return asset;
    }

    public static T CreateAssetInTheSameFolder<T>(object? asset, string name, bool refresh = true)
        where T : class, new() => new();

    /// <summary>Creates a new object of the same class, without copying any values.</summary>
    public static T DuplicateAsset<T>(T asset, bool refresh = true)
        where T : class => (T)Activator.CreateInstance(asset.GetType())!;

    /// <summary>Copies an object. Scene objects are built again from their template; other objects are copied field by field.</summary>
    public static T Duplicate<T>(T obj, string folder, string extension, string? newName = null)
        where T : class => (T)(obj switch
        {
            SceneObject original => original.World.Views.Copy(original),
            Component original => original.World.Views.Copy(original.Object).Components.First(c => c.GetType() == obj.GetType()),
            Material original => new Material(original),
            _ => typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(obj, null)!,
        });

    /// <summary>Creates a scene object with a component. Without a name, it is named after the component.</summary>
    public static T Instantiate<T>(string? name = null)
        where T : Component, new() => new SceneObject(string.IsNullOrEmpty(name) ? typeof(T).Name : name).Add<T>();

    /// <summary>
    /// Creates a scene object with a component at the top of the scene. The parent isn't used; the caller may move the object.
    /// </summary>
    public static T CreateUiElement<T>(SceneObject? parent)
        where T : Component, new() => Instantiate<T>(TwGeneral.SimplifyTypeName(typeof(T).ToString()));

    /// <summary>Creates an object for each target. Without targets, one object is created, and the callback isn't called for it.</summary>
    public static List<T> CreateUiElement<T>(SceneObject?[]? targets = null, Action<T>? onCreate = null)
        where T : Component, new()
    {
        // The whole scene is one canvas, so every existing target is on it.
        var created = new List<T>();
        ForEach(targets, target =>
        {
            created.Add(CreateUiElement<T>(target));
            onCreate?.Invoke(created[^1]);
        });
        return created.Count > 0 ? created : [CreateUiElement<T>(World.Current.Root)];
    }

    public static void RenameAsset(object? obj, string? newName)
    {
        if (!obj.Exists() || string.IsNullOrEmpty(newName))
            return;
        var named = obj is Component component ? component.Object : obj;
        if (named.GetType().GetProperty(nameof(SceneObject.Name)) is { CanWrite: true } name)
            name.SetValue(named, newName);
    }

    /// <summary>
    /// Returns the path that the object would have as a file. A path separator is added to the start of the object's name.
    /// </summary>
    public static string SetUniqueObjectName(SceneObject obj, string folderName, string extension)
    {
        obj.Name = Path.DirectorySeparatorChar + obj.Name;
        return Path.Combine(AssetsWord, folderName) + obj.Name + extension;
    }

    /// <summary>Returns the part of a path after the folder "Assets", or the whole path if that isn't in it.</summary>
    public static string RemoveAssetsFromPath(string path) => path.IndexOf(AssetsWord, StringComparison.Ordinal) is var start and >= 0
        ? path[Math.Min(start + AssetsWord.Length + 1, path.Length)..]
        : path;

    /// <summary>Returns all components and loaded assets of a type, including inactive ones.</summary>
    public static List<T> FindAssetsByType<T>()
        where T : class => [.. World.Current.Registry.FindAll<T>(includeInactive: true), .. World.Current.Assets.Loaded.OfType<T>()];
}
