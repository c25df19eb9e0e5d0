using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.Scenes;

/// <summary>Small helpers over scene objects and their components. What is gone is passed over in silence.</summary>
public static partial class TwEngine
{
    /// <summary>True for nothing, and for a scene object or component that was destroyed while somebody still held it.</summary>
    public static bool IsNullOrDestroyed_Obj([NotNullWhen(false)] object? obj) => !obj.Exists();

    /// <summary>Things of this type live in the scene and can be destroyed there.</summary>
    public static bool IsEngineObject(Type type) => typeof(IMortal).IsAssignableFrom(type);

    /// <summary>The scene object itself, or the one that carries a component. One that is gone is given back as it is.</summary>
    public static SceneObject? TryGetSceneObjectFromObj(object? obj) =>
        obj as SceneObject ?? (obj is Component component && component.Exists() ? component.Object : null);

    /// <summary>The thing itself when it is a T, or else the first T on its scene object.</summary>
    public static T? TryGetInterfaceFrom<T>(object? obj)
        where T : class
    {
        if (IsNullOrDestroyed_Obj(obj))
            return null;
        return obj as T ?? TryGetSceneObjectFromObj(obj)?.Get<T>();
    }

    public static void RemoveEmpty<T>(List<T> list)
        where T : class? => list.RemoveAll(static thing => IsNullOrDestroyed_Obj(thing));

    /// <summary>Ends a scene object with all below it, a component alone, a material, or a texture made of pixels.</summary>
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
