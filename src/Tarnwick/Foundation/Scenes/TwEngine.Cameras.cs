using System.Numerics;

namespace Tarnwick.Foundation.Scenes;

/// <summary>A straight line that starts at a point and has a direction.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

// Functions for cameras and their layers. Layer numbers are taken modulo 32.
public static partial class TwEngine
{
    /// <summary>
    /// Whether a position is on the screen, or closer to the camera than the size. The result is kept for the rest of the frame.
    /// </summary>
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

    /// <summary>Returns the line from one point to another. If they are the same, it has no direction.</summary>
    public static Ray RaySegment(Vector3 from, Vector3 to, out float distance)
    {
        distance = Vector3.Distance(from, to);
        return new(from, distance > 0.00001f ? (to - from) / distance : Vector3.Zero);
    }

    /// <summary>Returns the position and size of a sprite in its texture, as shares of the texture's size.</summary>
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
