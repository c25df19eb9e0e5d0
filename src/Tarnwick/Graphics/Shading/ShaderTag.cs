namespace Tarnwick.Graphics.Shading;

/// <summary>A piece of information that a shader may provide about itself.</summary>
public sealed class ShaderTag(string tag) : IGotReadOnlyName
{
    public string GetReadOnlyName() => tag;

    public bool Has(Material? material) => TwEngine.HasTag(material, tag);

    /// <param name="searchFallBacks">Has no effect, as shaders have no fallbacks here.</param>
    public string Get(Material material, bool searchFallBacks = false, string defaultValue = "") =>
        material.Effect.TagOr(tag, defaultValue);

    public string Get(Material material, string? prefix, bool searchFallBacks = false) =>
        material.Effect.TagOr(prefix + tag);

    /// <summary>Returns what the shader says about one of its properties.</summary>
    public string Get(Material material, ShaderProperty.BaseShaderPropertyIndex property, bool searchFallBacks = false) =>
        Get(material, property.name, searchFallBacks);

    /// <summary>Returns the materials with this tag, from all that are used in the scene or loaded as assets.</summary>
    public List<Material> GetTaggedMaterialsFromAssets() =>
    [
        .. World.Current.Root.GetAllInChildren<Graphic>(includeInactive: true).Select(graphic => graphic.Material)
            .Concat(World.Current.Assets.Loaded).OfType<Material>().Where(Has).Distinct(),
    ];
}

/// <summary>One of the possible values of a shader tag.</summary>
public sealed class ShaderTagValue(string value, ShaderTag tag) : IGotReadOnlyName
{
    public string GetReadOnlyName() => value;

    public bool Has(Material material, bool searchFallBacks = false) => Equals(tag.Get(material, searchFallBacks));

    public bool Has(Material? material, ShaderProperty.BaseShaderPropertyIndex property, bool searchFallBacks = false) =>
        material.Exists() && Equals(tag.Get(material, property, searchFallBacks));

    public bool Equals(string? text) => value == text;
}
