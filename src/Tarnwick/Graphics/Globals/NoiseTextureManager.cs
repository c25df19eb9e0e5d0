/*
 * Publishes a noise texture to shaders through UpdateShaderGlobal, together with a feature switch
 * that is on only if noise is enabled and the texture exists.
 */
namespace Tarnwick.Graphics.Globals;

/// <summary>Gives all shaders a texture with noise, which is faster to read than to calculate.</summary>
public sealed partial class NoiseTextureManager : INeedAttention, IGotReadOnlyName
{
    private readonly ShaderProperty.Feature _noiseTexture = new("USE_NOISE_TEXTURE");
    private readonly ShaderProperty.TextureValue _noiseTextureGlobal = new("_Global_Noise_Lookup");

    /// <summary>
    /// Setting the texture publishes nothing: UpdateShaderGlobal must run afterwards, unlike
    /// EnableNoise, whose setter calls it on a change.
    /// </summary>
    public Texture? PrerenderedNoiseTexture { get; set; }

    public bool EnableNoise
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateShaderGlobal();
        }
    } = true;

    public void ManagedOnEnable() => UpdateShaderGlobal();

    public void UpdateShaderGlobal()
    {
        _noiseTexture.Enabled = EnableNoise && PrerenderedNoiseTexture.Exists();
        _noiseTextureGlobal.GlobalValue = PrerenderedNoiseTexture;
    }

    public string? NeedAttention() => PrerenderedNoiseTexture.Exists() ? null : "No Texture";

    public string GetReadOnlyName() => "Noise Texture";
}
