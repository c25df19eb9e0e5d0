using System.Numerics;

namespace Tarnwick.Inspector;

// Drawing into the scene, in world units. The scene is flat, so depth is dropped.
public static partial class tavi
{
    /// <summary>While it is set, gizmos draw nothing.</summary>
    public static bool IsDrawingHandles { get => Own.IsDrawingHandles; set => Own.IsDrawingHandles = value; }

    /// <summary>Things that a developer would drag in an authoring tool. In the game they draw nothing and move nothing.</summary>
    public static class Handle
    {
        public static Quaternion CameraRotation => Quaternion.Identity;

        public static float HandleSize(Vector3 position) => 0.5f;

        public static ChangesToken Button(
            Vector3 pos, Vector3 direction = default, Vector3 offset = default, SceneDraw.HandleCap shape = SceneDraw.HandleCap.Rectangle,
            SceneDraw.Scaling scaling = SceneDraw.Scaling.RotateAndScale, string? label = null, float size = 1) => ChangesToken.False;

        public static ChangesToken Bazier(
            BezierCurve? be, Vector3 startPoint, Vector3 endPoint, Color color, Texture? texture = null, float width = 1) =>
            ChangesToken.False;

        public static ChangesToken Position(Vector3 position, out Vector3 newPosition)
        {
            newPosition = position;
            return ChangesToken.False;
        }

        public static ChangesToken FreeMove(
            Vector3 position, out Vector3 newPosition, SceneDraw.HandleCap shape = SceneDraw.HandleCap.Sphere,
            SceneDraw.Scaling scaling = SceneDraw.Scaling.RotateOnly, float size = 1, Vector3 snapSize = default) =>
            Position(position, out newPosition);

        public static void RotateOffset(ref Vector3 offset) { }

        public static void Line(Vector3 from, Vector3 to, Color color, float thickness = -1) { }

        public static void DrawWireCube(Vector3 position, Quaternion rotation, Vector3 size) { }

        public static void DrawWireCube(Vector3 position, Vector3 size) { }

        public static void DrawWireDisc(Vector3 position, float radius, Vector3 normal) { }

        public static void Label(
            string text, Vector3 pos, Vector3 offset, Color col, SceneDraw.Scaling scaling = default, TaviGuiStyle? style = null)
        {
        }

        public static void Label(
            string text, Vector3 pos, Vector3 offset, SceneDraw.Scaling scaling = default, TaviGuiStyle? style = null)
        { }

        public static void Label(string text, Vector3 pos, Color col, TaviGuiStyle? style = null) { }

        public static void Label(string text, Vector3 pos, TaviGuiStyle? style = null) { }
    }

    /// <summary>Marks that lie over the scene for one frame, in <see cref="SceneDraw.Color"/>.</summary>
    public static class Gizmo
    {
        public static void DrawSphere(Vector3 position, float radius) => Sketch(position, position, 2 * radius * Placement.UnitsPerWorld);

        public static void DrawWireCube(Vector3 position, Vector3 size) => DrawWireCube(position, Quaternion.Identity, size);

        public static void DrawWireCube(Vector3 position, Quaternion rotation, Vector3 size) =>
            SceneDraw.DrawRotatedCube(position, rotation, size, static (from, to) => Sketch(from, to));

        /// <summary>One unit long.</summary>
        public static void Ray(Vector3 pos, Vector3 direction) =>
            Sketch(pos, direction.Length() > 0.00001f ? pos + Vector3.Normalize(direction) : pos);

        private static void Sketch(Vector3 from, Vector3 to, float width = 3)
        {
            if (!IsDrawingHandles)
                Gui.Sketch(from.AsVector2() * Placement.UnitsPerWorld, to.AsVector2() * Placement.UnitsPerWorld, SceneDraw.Color, width);
        }
    }

    public static class SceneDraw
    {
        public enum HandleCap
        {
            Arrow = 0,
            Circle = 1,
            Cone = 2,
            Cube = 3,
            Cylinder = 4,
            Dot = 5,
            Rectangle = 6,
            Sphere = 7,
        }

        public enum Scaling
        {
            RotateOnly = 0,
            RotateAndScale = 1,
        }

        public static Color Color { get => Own.GizmoColor; set => Own.GizmoColor = value; }

        public static IDisposable SetColorDisposible(Color color) =>
            TwGeneral.SetTemporaryValueDisposable(color, next => Color = next, () => Color);

        /// <summary>Hands each of a box's twelve edges to a function.</summary>
        public static void DrawRotatedCube(Vector3 position, Quaternion rotation, Vector3 size, Action<Vector3, Vector3> draw)
        {
            // A corner is three bits, one for each axis; an edge joins two that differ in one.
            for (var corner = 0; corner < 8; corner++)
            {
                for (var axis = 1; axis < 8; axis <<= 1)
                {
                    if ((corner & axis) == 0)
                        draw(Corner(corner), Corner(corner | axis));
                }
            }

            Vector3 Corner(int bits) =>
                position + Vector3.Transform((new Vector3(bits & 1, bits >> 1 & 1, bits >> 2) - new Vector3(0.5f)) * size, rotation);
        }
    }

    internal sealed partial class State
    {
        public bool IsDrawingHandles;
        public Color GizmoColor = Color.White;
    }
}
