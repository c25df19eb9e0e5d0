using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.Scenes;

/// <summary>Small functions for scene objects and their components. Destroyed objects are ignored.</summary>
public static partial class TwEngine
{
    /// <summary>Whether an object is null, or a scene object or component that has been destroyed.</summary>
    public static bool IsNullOrDestroyed_Obj([NotNullWhen(false)] object? obj) => !obj.Exists();

    /// <summary>Whether objects of this type belong to the scene and can be destroyed there.</summary>
    public static bool IsEngineObject(Type type) => typeof(IMortal).IsAssignableFrom(type);

    /// <summary>
    /// Returns the scene object itself or that of a component. A destroyed scene object is returned too; a destroyed component gives null.
    /// </summary>
    public static SceneObject? TryGetSceneObjectFromObj(object? obj) =>
        obj as SceneObject ?? (obj is Component component && component.Exists() ? component.Object : null);

    /// <summary>Returns the object itself if it is a T, otherwise the first T on its scene object.</summary>
    public static T? TryGetInterfaceFrom<T>(object? obj)
        where T : class
    {
        if (IsNullOrDestroyed_Obj(obj))
            return null;
        return obj as T ?? TryGetSceneObjectFromObj(obj)?.Get<T>();
    }

    public static void RemoveEmpty<T>(List<T> list)
        where T : class? => list.RemoveAll(static thing => IsNullOrDestroyed_Obj(thing));

    /// <summary>Destroys a scene object with everything below it, a single component, a material, or a texture made of pixels.</summary>
    public static void DestroyWhateverEngineObject(object? obj)
    {
        (obj as SceneObject)?.Destroy();
        (obj as Component)?.Destroy();
        (obj as Material)?.Destroy();
        (obj as PixelTexture)?.Dispose();
    }

    public static void DestroyWhatever(SceneObject? obj) => DestroyWhateverEngineObject(obj);

    public static void DestroyWhatever(Texture? texture) => DestroyWhateverEngineObject(texture);

    public static void DestroyWhateverComponent(Component? component) => DestroyWhateverEngineObject(component);
}
