using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Foundation;

/// <summary>Small helpers over scene objects and their components. What is gone is passed over in silence.</summary>
public static partial class TwEngine
{
    /// <summary>True for nothing, and for a scene object or component that was destroyed while somebody still held it.</summary>
    public static bool IsNullOrDestroyed_Obj([NotNullWhen(false)] object? obj) => !obj.Exists();

    /// <summary>Things of this type live in the scene and can be destroyed there.</summary>
    public static bool IsEngineObject(Type type) => typeof(IMortal).IsAssignableFrom(type);
}
