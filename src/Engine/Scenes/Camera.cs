using System.Numerics;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Scenes;

/// <summary>A set of the 32 layers, one bit each.</summary>
public readonly record struct LayerMask(int Value);

/// <summary>
/// Tells what can be seen from its object's position. It looks straight at the canvas and sees as much as the window shows. The window
/// itself is drawn through a camera only with <see cref="HasPerspective"/>.
/// </summary>
public sealed partial class Camera : Component
{
    /// <summary>The camera that sees what the player sees.</summary>
    public static Camera Main =>
        World.Current.Registry.FindAll<Camera>(includeInactive: true).FirstOrDefault(camera => camera.Shows is null) ?? CreateMain();

    /// <summary>The layers that the camera sees.</summary>
    public int CullingMask { get; set; } = -1;

    /// <summary>The visible area, in world units.</summary>
    public Rect View
    {
        get
        {
            var (middle, size) = (Placement.Position, World.CanvasSize / Placement.UnitsPerWorld);
            return new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// <summary>Converts a point to a share of the screen, from (0, 0) in the lower left corner to (1, 1) in the upper right one.</summary>
    public Vector2 WorldToViewportPoint(Vector3 world) => (new Vector2(world.X, world.Y) - View.Min) / View.Size;

    private static Camera CreateMain()
    {
        var camera = new SceneObject("MainCamera").Add<Camera>();
        camera.Placement.LocalPosition = new(0, 0, -10);
        return camera;
    }
}
