/*
 * Offers two sets of drawing calls: those in Handle do nothing and report no change, while those
 * in Gizmo reach the screen. Each Gizmo shape is broken down into lines that end in Gizmo.Sketch,
 * which drops the depth, scales the points by Placement.UnitsPerWorld and hands them to
 * Gui.Sketch. SceneDraw supplies the box edges and the colour. The colour and the flag that mutes
 * gizmos live in State and are reached through Own, so a value set there also applies to later
 * calls.
 */
using System.Numerics;

namespace Tarnwick.Inspector;

// Draws shapes into the scene, in world units. The scene is flat, so depth is ignored.
public static partial class tavi
{
    /// <summary>Whether handles are being drawn. Gizmos then draw nothing.</summary>
    public static bool IsDrawingHandles { get => Own.IsDrawingHandles; set => Own.IsDrawingHandles = value; }

    /// <summary>Handles that can be dragged in an authoring tool. They have no effect in the game.</summary>
    public static class Handle
    {
        public static Quaternion CameraRotation => Quaternion.Identity;

        public static float HandleSize(Vector3 position) => 0.5f;

        /// <summary>
        /// Reports no click, so code that depends on the returned token doesn't run.
        /// </summary>
        public static ChangesToken Button(
            Vector3 pos, Vector3 direction = default, Vector3 offset = default, SceneDraw.HandleCap shape = SceneDraw.HandleCap.Rectangle,
            SceneDraw.Scaling scaling = SceneDraw.Scaling.RotateAndScale, string? label = null, float size = 1) => ChangesToken.False;

        public static ChangesToken Bazier(
            BezierCurve? be, Vector3 startPoint, Vector3 endPoint, Color color, Texture? texture = null, float width = 1) =>
            ChangesToken.False;

        /// <summary>
        /// Hands the position back as it came, so a caller that stores newPosition without checking
        /// the token keeps its value.
        /// </summary>
        public static ChangesToken Position(Vector3 position, out Vector3 newPosition)
        {
            newPosition = position;
            return ChangesToken.False;
        }

        /// <summary>
        /// Goes through Position, so shape, scaling, size and snapSize have no effect here.
        /// </summary>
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

    /// <summary>Shapes that are shown above the scene for one frame, in <see cref="SceneDraw.Color"/>.</summary>
    public static class Gizmo
    {
        /// <summary>
        /// The sphere is a line that begins and ends at its centre, as thick as the diameter.
        /// Sketch scales points but not widths, so the width is converted here: a radius of 0.5
        /// gives exactly UnitsPerWorld.
        /// </summary>
        public static void DrawSphere(Vector3 position, float radius) => Sketch(position, position, 2 * radius * Placement.UnitsPerWorld);

        public static void DrawWireCube(Vector3 position, Vector3 size) => DrawWireCube(position, Quaternion.Identity, size);

        /// <summary>
        /// The lambda is needed because Sketch has a third, optional parameter and so can't be
        /// passed directly as an action with two.
        /// </summary>
        public static void DrawWireCube(Vector3 position, Quaternion rotation, Vector3 size) =>
            SceneDraw.DrawRotatedCube(position, rotation, size, static (from, to) => Sketch(from, to));

        /// <summary>Draws a line of length 1.</summary>
        public static void Ray(Vector3 pos, Vector3 direction) =>
            Sketch(pos, direction.Length() > 0.00001f ? pos + Vector3.Normalize(direction) : pos);

        /// <summary>
        /// The ends are in world units, but the width is already in the units of Gui.Sketch.
        /// </summary>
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

        /// <summary>
        /// Passes a getter along with the setter, so that the earlier colour can be put back on
        /// disposal. Hold the result in a using statement, or later gizmos keep this colour.
        /// </summary>
        public static IDisposable SetColorDisposible(Color color) =>
            TwGeneral.SetTemporaryValueDisposable(color, next => Color = next, () => Color);

        /// <summary>Calls a function for each of the twelve edges of a box.</summary>
        public static void DrawRotatedCube(Vector3 position, Quaternion rotation, Vector3 size, Action<Vector3, Vector3> draw)
        {
            // Each corner is a number with three bits, one for each axis. An edge joins two corners that differ in one bit.
            for (var corner = 0; corner < 8; corner++)
            {
                // The axis takes the values 1, 2 and 4, one bit each.
                for (var axis = 1; axis < 8; axis <<= 1)
                {
                    // Starts only from the corner whose bit is clear; otherwise each edge would be
                    // drawn twice. Corner 5 (binary 101) lacks only bit 2, so it yields the single
                    // edge from 5 to 7.
                    if ((corner & axis) == 0)
                        draw(Corner(corner), Corner(corner | axis));
                }
            }

            // Corner 6 (binary 110) becomes (0, 1, 1), then (-0.5, 0.5, 0.5) around the centre.
            // The size is applied before the rotation, so the box keeps its right angles, and the
            // position is added last, so it turns around its own centre.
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
