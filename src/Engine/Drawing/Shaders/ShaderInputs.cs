using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing.Shaders;

/// <summary>All values that a shader may read in one drawing.</summary>
/// <param name="Size">The size of the covered area in pixels; the uniform <c>size</c>.</param>
/// <param name="Picture">The texture <c>_MainTex</c>, which replaces that of the material. White if neither is set.</param>
internal readonly record struct ShaderInputs(Material Material, Vector2 Size, Sprite? Picture)
{
    /// <summary>Values for one graphic. They take precedence over those of its material.</summary>
    public ValueSheet? Own { get; init; }

    /// <summary>The uniform <c>tint</c>.</summary>
    public Color Tint { get; init; } = Color.White;

    /// <summary>The uniforms <c>uv1</c> to <c>uv3</c>.</summary>
    public Vertex Vertex { get; init; } = new() { Uv1 = Vector4.UnitY };

    private static MaterialStore Globals => World.Current.Materials;

    public Vector4? Given(string name) => name switch
    {
        "size" => new(Size, 0, 0),
        "screen" => new(World.Current.PixelSize, 0, 0),
        "tint" => Tint.AsVector,
        "uv1" => Vertex.Uv1,
        "uv2" => Vertex.Uv2,
        "uv3" => Vertex.Uv3,
        _ => null,
    };

    public bool HasKeyword(string name) => Material.HasKeyword(name) || Globals.HasKeyword(name);

    public ValueSheet SheetOf(int id) => Own?.Has(id) == true ? Own : Material.Has(id) ? Material : Globals.Watch(id);

    public SKShader TextureOf(int id)
    {
        var isMain = id == Material.MainTexture;
        var sprite = isMain && Picture is not null ? Picture : SheetOf(id).GetTexture(id) is { } texture ? new Sprite(texture) : null;
        if (sprite is null || PixelsOf(sprite) is not { } image)
            return SKShader.CreateColor(isMain ? SKColors.White : SKColors.Transparent);

        // Converts a position of the shader to a pixel, through the material's tiling and the sprite's part. Skia needs the inverse.
        var whole = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var toPixel = Matrix3x2.CreateScale(Material.ScaleOf(id)) * Matrix3x2.CreateTranslation(Material.OffsetOf(id))
            * Matrix3x2.CreateScale(sprite.Size / whole) * Matrix3x2.CreateTranslation(sprite.Part.Min / whole)
            * new Matrix3x2(image.Width, 0, 0, -image.Height, 0, image.Height);
        Matrix3x2.Invert(toPixel, out var back);
        return image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), back.ToSkia());
    }

    /// <summary>Fills a rectangle with the shader.</summary>
    public void Fill(SKCanvas canvas, SKRect target)
    {
        using var shader = Material.Effect.Program!.Bind(this);
        using var paint = new SKPaint { Shader = shader };
        var depth = canvas.Save();
        canvas.Translate(target.Left, target.Bottom);
        canvas.Scale(target.Width, -target.Height);
        canvas.DrawRect(0, 0, 1, 1, paint);
        canvas.RestoreToCount(depth);
    }

    private SKImage? PixelsOf(Sprite sprite)
    {
        if (sprite.Texture is not VectorTexture vector)
            return (sprite.Texture as PixelTexture)?.Image;
        var natural = new Vector2(vector.Width, vector.Height);
        var wanted = natural * MathF.Max(Size.X / sprite.Size.X, Size.Y / sprite.Size.Y);
        return World.Current.Renderer.Rasters.Find(vector, wanted, natural, Fit.Stepped);
    }
}
