using System.Numerics;

namespace Tarnwick.Foundation.Scenes;

/// <summary>A straight way from a point.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

// What can be seen. Layers count modulo 32.
public static partial class TwEngine
{
    /// <summary>Whether a place is on the screen, its edge included, or nearer to the camera than the size. Asked once a frame.</summary>
    public static bool IsInCameraViewArea(Camera? camera, Vector3 worldPosition, float size = 1)
    {
        var known = World.Current.Slot<Visibility>();
        if (known.Frame.TryEnter())
            known.Places.Clear();
        if (!camera.Exists())
        {
            TwLog.ChillLogger.LogErrorOnce("Camera is null", "NoCam");
            return false;
        }

        if (known.Places.TryGetValue((camera, worldPosition), out var isSeen))
            return isSeen;
        return known.Places[(camera, worldPosition)] = Vector3.Distance(camera.Placement.Position, worldPosition) < size
            || camera.WorldToViewportPoint(worldPosition) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
    }

    /// <summary>The way from one point to another; it has no direction when they are the same.</summary>
    public static Ray RaySegment(Vector3 from, Vector3 to, out float distance)
    {
        distance = Vector3.Distance(from, to);
        return new(from, distance > 0.00001f ? (to - from) / distance : Vector3.Zero);
    }

    /// <summary>Where a sprite lies in its texture, in parts of the texture: x, y, width, height.</summary>
    public static Rect TryGetAtlasedAtlasedUvs(Sprite? sprite) =>
        sprite is { Part: var part, Texture: { Width: > 0, Height: > 0 } whole }
            ? new(part.X / whole.Width, part.Y / whole.Height, part.Width / whole.Width, part.Height / whole.Height)
            : new(0, 0, 1, 1);

    public static void SetMaskRemoveOthers(Camera camera, int layerIndex) => camera.CullingMask = 1 << layerIndex;

    public static void SetMask(Camera camera, int layerIndex, bool value) =>
        camera.CullingMask = value ? camera.CullingMask | 1 << layerIndex : camera.CullingMask & ~(1 << layerIndex);

    public static bool GetMask(Camera camera, int layerIndex) => Contains(new(camera.CullingMask), layerIndex);

    public static bool Contains(LayerMask mask, int layerIndex) => (mask.Value & 1 << layerIndex) != 0;

    private sealed class Visibility
    {
        public Gate.Frame Frame { get; } = new();

        public Dictionary<(Camera, Vector3), bool> Places { get; } = [];
    }
}
