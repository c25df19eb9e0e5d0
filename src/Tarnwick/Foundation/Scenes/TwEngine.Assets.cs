using System.Collections;
using System.Reflection;

namespace Tarnwick.Foundation.Scenes;

// Assets and scene objects made by code. They live in memory: nothing is written, whatever path is named.
public static partial class TwEngine
{
    private const string AssetsWord = "Assets";

    public static T CreateAssetAsset<T>(string path, string name, IList? optionalList = null)
        where T : class, new() => SaveAssetAsAsset(new T(), path, name, optionalList);

    /// <summary>None when the class is no T.</summary>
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

    /// <summary>Another one of its class, with nothing filled in.</summary>
    public static T DuplicateAsset<T>(T asset, bool refresh = true)
        where T : class => (T)Activator.CreateInstance(asset.GetType())!;

    /// <summary>What lives in the scene is built again from its template; anything else is copied field by field.</summary>
    public static T Duplicate<T>(T obj, string folder, string extension, string? newName = null)
        where T : class => (T)(obj switch
        {
            SceneObject original => original.World.Views.Copy(original),
            Component original => original.World.Views.Copy(original.Object).Components.First(c => c.GetType() == obj.GetType()),
            Material original => new Material(original),
            _ => typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(obj, null)!,
        });

    /// <summary>A new scene object with that component, named after it unless it is given a name.</summary>
    public static T Instantiate<T>(string? name = null)
        where T : Component, new() => new SceneObject(string.IsNullOrEmpty(name) ? typeof(T).Name : name).Add<T>();

    /// <summary>A new scene object with that component, at the top of the scene; whoever wants it elsewhere moves it.</summary>
    public static T CreateUiElement<T>(SceneObject? parent)
        where T : Component, new() => Instantiate<T>(TwGeneral.SimplifyTypeName(typeof(T).ToString()));

    /// <summary>One for each target. Without any there is one all the same, and nobody is told of it.</summary>
    public static List<T> CreateUiElement<T>(SceneObject?[]? targets = null, Action<T>? onCreate = null)
        where T : Component, new()
    {
        // The whole scene is one canvas, so whatever lives is on it.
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

    /// <summary>The path that the object would have as a file. Its name becomes what stands between folder and ending.</summary>
    public static string SetUniqueObjectName(SceneObject obj, string folderName, string extension)
    {
        obj.Name = Path.DirectorySeparatorChar + obj.Name;
        return Path.Combine(AssetsWord, folderName) + obj.Name + extension;
    }

    /// <summary>What follows the folder "Assets" in a path; all of a path without it.</summary>
    public static string RemoveAssetsFromPath(string path) => path.IndexOf(AssetsWord, StringComparison.Ordinal) is var start and >= 0
        ? path[Math.Min(start + AssetsWord.Length + 1, path.Length)..]
        : path;

    /// <summary>Every component and every loaded asset of that type, switched on or not.</summary>
    public static List<T> FindAssetsByType<T>()
        where T : class => [.. World.Current.Registry.FindAll<T>(includeInactive: true), .. World.Current.Assets.Loaded.OfType<T>()];
}
