namespace Tarnwick.Graphics.Shading;

/// <summary>Copies one texture to another through a shader.</summary>
public static class RenderTextureBlit
{
    /// <summary>Returns the shared material for such copies, with this shader.</summary>
    public static Material MaterialReuse(Effect shader) => World.Current.Slot<MaterialInstancer.ByShader>().Get(shader);

    /// <summary>Copies a texture. The source remains the material's main texture.</summary>
    public static void BlitGL(Texture source, DrawnTexture destination, Material material)
    {
        material.Set(Material.MainTexture, source);
        destination.CopyFrom(source, material);
    }
}
