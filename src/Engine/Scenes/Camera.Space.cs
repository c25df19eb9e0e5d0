using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Scenes;

// Draws into textures, and shows the canvas in perspective.
public sealed partial class Camera
{
    /// <summary>The zoom for a field of view of 60 degrees from top to bottom: one divided by the tangent of half of it.</summary>
    private static readonly float Zoom = MathF.Sqrt(3);

    /// <summary>The object that the camera shows, with all below it; null for the whole scene.</summary>
    public SceneObject? Shows { get; set; }

    /// <summary>
    /// Whether the window shows the canvas in perspective, as a sheet at z = 0 seen from this camera. Only one camera at a time can do
    /// this.
    /// </summary>
    public bool HasPerspective
    {
        get => World.Renderer.Camera == this;
        set
        {
            if (value != HasPerspective)
                World.Renderer.Camera = value ? this : null;
            World.RequestDraw();
        }
    }

    /// <summary>The distance from which the canvas exactly fills the height of the view.</summary>
    public float FillingDistance => World.CanvasSize.Y / 2 / Placement.UnitsPerWorld * Zoom;

    /// <summary>The camera's position, in world units.</summary>
    public Vector3 Eye => Placement.Position with { Z = DepthOf(Object) };

    public Quaternion Rotation => Rotations.InWorld(Placement);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public void LookAt(Vector3 point) => Placement.LocalRotation =
        Rotations.ToDegrees(Quaternion.Inverse(Rotations.InWorld(Object.Parent!.Placement)) * Rotations.Looking(point - Eye));

    /// <summary>
    /// Finds the point of the canvas, in world units, that is seen at a point of the window. Returns null if the canvas isn't there.
    /// </summary>
    public Vector3? Pick(Vector2 canvasPoint)
    {
        var ray = Vector3.Transform(new(canvasPoint / (World.CanvasSize.Y / 2), Zoom), Rotation);
        var distance = -Eye.Z / ray.Z;
        var hit = Eye + ray * distance;
        var beyond = Vector2.Abs(hit.AsVector2()) * Placement.UnitsPerWorld - World.CanvasSize / 2;
        return distance > 0 && beyond is { X: <= 0, Y: <= 0 } ? hit with { Z = 0 } : null;
    }

    /// <summary>Draws the camera's objects into a texture, filling it, without perspective.</summary>
    public void RenderTo(DrawnTexture target) => target.Paint(canvas =>
    {
        canvas.Scale(target.Width / World.PixelSize.X, target.Height / World.PixelSize.Y);
        World.Renderer.Draw(canvas, Shows ?? World.Root);
    });

    /// <summary>Returns the matrix from pixels of the flat picture to pixels of the perspective view.</summary>
    internal SKMatrix Projection()
    {
        var (middle, turn) = (World.PixelSize / 2, Quaternion.Inverse(Rotation));
        var unit = 1 / (World.PixelsPerUnit * Placement.UnitsPerWorld);
        var across = Project(new(unit, 0, 0));
        var down = Project(new(0, -unit, 0));
        var corner = Project(new Vector3(-middle.X * unit, middle.Y * unit, 0) - Eye);
        return new(across.X, down.X, corner.X, across.Y, down.Y, corner.Y, across.Z, down.Z, corner.Z);

        Vector3 Project(Vector3 offset)
        {
            var v = Vector3.Transform(offset, turn);
            return new(middle.X * v.Z + middle.Y * Zoom * v.X, middle.Y * (v.Z - Zoom * v.Y), v.Z);
        }
    }

    protected internal override void OnDetached() => HasPerspective = false;

    private static float DepthOf(SceneObject? node) => node is null ? 0 : node.Placement.LocalPosition.Z + DepthOf(node.Parent);
}
