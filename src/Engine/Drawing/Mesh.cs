using System.Numerics;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// A point of a mesh, relative to the pivot. <see cref="Uv0"/> is the position that the shader gets; the other values are data for it.
/// </summary>
public readonly record struct Vertex(Vector3 Position, Color Color, Vector4 Uv0, Vector4 Uv1, Vector4 Uv2, Vector4 Uv3)
{
    public Vector3 Normal { get; init; } = -Vector3.UnitZ;

    public Vector4 Tangent { get; init; } = new(1, 0, 0, -1);
}

/// <summary>A list of triangles. The whole triangle has the colour and the data of its first point.</summary>
public sealed class Mesh
{
    public List<Vertex> Vertices { get; } = [];

    public List<(int A, int B, int C)> Triangles { get; } = [];

    /// <summary>The index of the first triangle of the second and each further part. Empty if the mesh has only one part.</summary>
    public List<int> SubMeshStarts { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
        SubMeshStarts.Clear();
    }

    /// <summary>Whether a point, relative to the pivot, lies in one of the triangles.</summary>
    public bool Covers(Vector2 point)
    {
        return Triangles.Exists(t => IsOnOneSide(Side(t.A, t.B), Side(t.B, t.C), Side(t.C, t.A)));

        static bool IsOnOneSide(float ab, float bc, float ca) =>
            Math.Min(ab, Math.Min(bc, ca)) >= 0 || Math.Max(ab, Math.Max(bc, ca)) <= 0;

        float Side(int from, int to)
        {
            var start = Flat(from);
            return Vector2.Cross(Flat(to) - start, point - start);
        }

        Vector2 Flat(int vertex) => Vertices[vertex].Position.AsVector2();
    }
}
