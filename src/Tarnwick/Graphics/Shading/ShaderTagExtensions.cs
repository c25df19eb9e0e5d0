/*
 * Lets tag lookups start from the material: each method forwards to the ShaderTag or
 * ShaderTagValue it is given, which does the reading and comparing, and no state is kept here.
 */
using static Tarnwick.Graphics.Shading.ShaderProperty;

namespace Tarnwick.Graphics.Shading;

/// <summary>Reads the tags of a material's shader.</summary>
public static class ShaderTagExtensions
{
    public static string Get(this Material material, ShaderTag tag, bool searchFallBacks = false, string defaultValue = "") =>
        tag.Get(material, searchFallBacks, defaultValue);

    /// <summary>
    /// The tag looked up is the property's name followed by the tag's own, so a property "_Glow"
    /// with ShaderTip reads "_GlowShaderTip".
    /// </summary>
    public static string Get(this Material material, BaseShaderPropertyIndex propertyPrefix, ShaderTag tag, bool searchFallBacks = false) =>
        tag.Get(material, propertyPrefix, searchFallBacks);

    public static string Get(this Material material, string prefix, ShaderTag tag, bool searchFallBacks = false) =>
        tag.Get(material, prefix, searchFallBacks);

    public static bool Has(this Material? material, ShaderTag tag) => tag.Has(material);

    public static bool Has(this Material material, ShaderTagValue value, bool searchFallBacks = false) =>
        value.Has(material, searchFallBacks);

    /// <summary>
    /// A material that doesn't exist gives false, because the value checks that before it reads the
    /// shader.
    /// </summary>
    public static bool Has(
        this Material? material, BaseShaderPropertyIndex propertyPrefix, ShaderTagValue value, bool searchFallBacks = false) =>
        value.Has(material, propertyPrefix, searchFallBacks);
}
