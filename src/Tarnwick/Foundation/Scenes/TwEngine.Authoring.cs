using Tovlin.Engine.Audio;

namespace Tarnwick.Foundation.Scenes;

// Functions of an authoring tool. The game runs without one, so these return fixed answers or do nothing.
public static partial class TwEngine
{
    public static bool ApplicationIsAboutToEnterPlayMode => false;

    public static SceneObject? GetFocusedSceneObject() => null;

    public static bool GetLayerMaskForSceneView(int layerIndex) => false;

    public static bool EventType(Key key, object? eventType) => false;

    public static List<string> GetColorProperties(Material? material) => [];

    public static List<string> MyGetTexturePropertiesNames(Material? material) => [];

    public static List<string> GetFloatProperties(Material? material) => [];

    public static bool IsColorTexture(Texture? texture) => true;

    public static T CopyImportSettingFrom<T>(T destination, Texture? source)
        where T : Texture => destination;

    public static string? GetPathWithout_Assets_Word(object? obj) => null;

    public static SoundClip? Override(SoundClip? newClip, SoundClip? oldClip) => newClip;

    public static List<T> FindAssets<T>(string name, string? path = null) => [];

    public static T? GuidToAsset<T>(string guid)
        where T : class => null;

    public static bool FocusOnAsset<T>() => false;

    public static bool GetPlatformDirective(string define) => true;

    public static List<T> SetToDirty<T>(List<T> objects) => objects;

    public static object? GetPrefab(object? obj) => null;

    public static bool IsPartOfAPrefab(SceneObject? obj) => false;

    public static string GetAssetFolder(object? obj) => "";

    public static bool IsSavedAsAsset(object? obj) => obj.Exists();

    public static string? GetGuid(object? obj, string? current = null) => current;

    public static void SetLayerMaskForSceneView(int layerIndex, bool value) { }

    public static void SetPlatformDirective(string define, bool value) { }

    public static void RepaintViews() { }

    public static void FocusOn(object? obj) { }

    public static void RenamingLayer(int index, string name) { }

    public static void RefreshAssetDatabase() { }

    public static void UpdatePrefab(SceneObject? obj) { }

    public static void SetToDirty(object? obj) { }
}
