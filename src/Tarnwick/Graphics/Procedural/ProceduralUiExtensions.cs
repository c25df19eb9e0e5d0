using System.Numerics;

namespace Tarnwick.Graphics.Procedural;

public static class ProceduralUiExtensions
{
    public static void AddFull(this Mesh mesh, Vertex vertex) => mesh.Vertices.Add(vertex);

    /// <summary>The vertex at another place of the rectangle, with x from one point and y from another.</summary>
    public static Vertex Set(this Vertex vertex, float uvX, float uvY, Vector2 posX, Vector2 posY) =>
        vertex with { Uv0 = new(uvX, uvY, 0, 0), Position = new(posX.X, posY.Y, 0) };
}
