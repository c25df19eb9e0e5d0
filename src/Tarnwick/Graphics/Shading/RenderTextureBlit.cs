namespace Tarnwick.Graphics.Shading;

/// <summary>Copies from texture to texture through a shader.</summary>
public static class RenderTextureBlit
{
    /// <summary>The one material of all such copies, with this shader.</summary>
    public static Material MaterialReuse(Effect shader) => World.Current.Slot<MaterialInstancer.ByShader>().Get(shader);

    /// <summary>The source stays the material's main texture afterwards.</summary>
    public static void BlitGL(Texture source, DrawnTexture destination, Material material)
    {
        material.Set(Material.MainTexture, source);
        destination.CopyFrom(source, material);
    }
}
