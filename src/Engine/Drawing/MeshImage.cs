using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing.Shaders;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Drawing;

/// <summary>An image that passes its own mesh to the shader of its material. Without a shader it is a plain image.</summary>
public abstract class MeshImage : Image
{
    private readonly Mesh mesh = new();
    private (Rect Rect, Color Color, Sprite? Sprite, Vector2 Screen)? builtFor;

    /// <summary>
    /// The mesh. It is built anew if the rectangle, colour, picture or window size has changed, or after <see cref="SetVerticesDirty"/>.
    /// </summary>
    public Mesh Mesh
    {
        get
        {
            var now = (Placement.Rect, Color, Sprite, World.PixelSize);
            if (HasMoved() | builtFor != now)
            {
                builtFor = now;
                OnPopulateMesh(mesh);
            }

            return mesh;
        }
    }

    /// <summary>The area that takes pointer hits; null for the whole rectangle.</summary>
    public Mesh? Collider { get; set; }

    public override bool Hits(Vector2 local) => Collider?.Covers(local) ?? base.Hits(local);

    public void SetVerticesDirty()
    {
        builtFor = null;
        Object?.Changed();
    }

    protected abstract void OnPopulateMesh(Mesh builder);

    /// <summary>Whether the mesh must be built anew because of its position. Asked before each drawing.</summary>
    protected virtual bool HasMoved() => false;

    internal override SKRect? Prepare(Vector2 size)
    {
        var (rect, reach) = (Placement.Rect, new SKRect(0, 0, size.X, size.Y));
        foreach (var vertex in Mesh.Vertices)
            reach.Union(SKRect.Create(vertex.Position.X - rect.XMin, rect.YMax - vertex.Position.Y, 1, 1));
        return reach;
    }

    protected internal override void Draw(in DrawContext context)
    {
        if (Material is not { HasProgram: true })
        {
            base.Draw(context);
            return;
        }

        // The shader gets the whole texture; the mesh contains the position of the picture in it.
        var inputs = new ShaderInputs(Material, context.Size * context.PixelScale, Sprite is null ? null : new(Sprite.Texture));
        foreach (var (a, b, c) in Mesh.Triangles)
        {
            var first = mesh.Vertices[a];
            var tint = first.Color.WithAlpha(first.Color.A * context.Alpha);
            Draw(context.Canvas, [first, mesh.Vertices[b], mesh.Vertices[c]], inputs with { Own = OwnValues, Tint = tint, Vertex = first });
        }
    }

    private void Draw(SKCanvas canvas, Vertex[] corners, in ShaderInputs inputs)
    {
        var rect = Placement.Rect;
        var points = Array.ConvertAll(corners, v => new SKPoint(v.Position.X - rect.XMin, rect.YMax - v.Position.Y));
        var places = Array.ConvertAll(corners, static v => new SKPoint(v.Uv0.X, v.Uv0.Y));
        using var shader = inputs.Material.Effect.Program!.Bind(inputs);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawVertices(SKVertexMode.Triangles, points, places, null, paint);
    }
}
