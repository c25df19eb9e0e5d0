namespace Tarnwick.Graphics.Shading;

/// <summary>Something that a shader may say about itself.</summary>
public sealed class ShaderTag(string tag) : IGotReadOnlyName
{
    public string GetReadOnlyName() => tag;

    public bool Has(Material? material) => TwEngine.HasTag(material, tag);

    /// <param name="searchFallBacks">Makes no difference: a shader has no others behind it.</param>
    public string Get(Material material, bool searchFallBacks = false, string defaultValue = "") =>
        material.Effect.TagOr(tag, defaultValue);

    public string Get(Material material, string? prefix, bool searchFallBacks = false) =>
        material.Effect.TagOr(prefix + tag);

    /// <summary>What the shader says about one of its values.</summary>
    public string Get(Material material, ShaderProperty.BaseShaderPropertyIndex property, bool searchFallBacks = false) =>
        Get(material, property.name, searchFallBacks);

    /// <summary>Of all materials that are worn in the scene or loaded as assets.</summary>
    public List<Material> GetTaggedMaterialsFromAssets() =>
    [
        .. World.Current.Root.GetAllInChildren<Graphic>(includeInactive: true).Select(graphic => graphic.Material)
            .Concat(World.Current.Assets.Loaded).OfType<Material>().Where(Has).Distinct(),
    ];
}

/// <summary>One of the answers that a tag may have.</summary>
public sealed class ShaderTagValue(string value, ShaderTag tag) : IGotReadOnlyName
{
    public string GetReadOnlyName() => value;

    public bool Has(Material material, bool searchFallBacks = false) => Equals(tag.Get(material, searchFallBacks));

    public bool Has(Material? material, ShaderProperty.BaseShaderPropertyIndex property, bool searchFallBacks = false) =>
        material.Exists() && Equals(tag.Get(material, property, searchFallBacks));

    public bool Equals(string? text) => value == text;
}
