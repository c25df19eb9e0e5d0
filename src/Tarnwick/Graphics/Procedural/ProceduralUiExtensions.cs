using System.Numerics;

namespace Tarnwick.Graphics.Procedural;

public static class ProceduralUiExtensions
{
    public static void AddFull(this Mesh mesh, Vertex vertex) => mesh.Vertices.Add(vertex);

    /// <summary>Returns a copy of the vertex at another position, which takes x from the first point and y from the second.</summary>
    public static Vertex Set(this Vertex vertex, float uvX, float uvY, Vector2 posX, Vector2 posY) =>
        vertex with { Uv0 = new(uvX, uvY, 0, 0), Position = new(posX.X, posY.Y, 0) };
}
