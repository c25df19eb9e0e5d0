/*
 * Defines the tags and tag values that shaders and graphics code use to agree on what a shader
 * needs. The outer class holds the tags, and the nested classes hold the permitted values, grouped
 * by tag. Each value is built with its tag, so the pair travels together and callers need only
 * pass the value.
 */
namespace Tarnwick.Graphics.Procedural;

/// <summary>The tags with which shaders tell a <see cref="RoundedGraphic"/> what they need.</summary>
public static class ShaderTags
{
    /// <summary>
    /// These fields must not refer to the nested classes, whose initialisers read them.
    /// </summary>
    public static readonly ShaderTag PixelPerfectUi = new("PixelPerfectUI");
    public static readonly ShaderTag SpriteRole = new("SpriteRole");
    public static readonly ShaderTag PerEdgeData = new("PerEdgeData");

    public static class PixelPerfectUis
    {
        public static readonly ShaderTagValue Simple = new("Simple", PixelPerfectUi);
        public static readonly ShaderTagValue Position = new("Position", PixelPerfectUi);
        public static readonly ShaderTagValue AtlasedPosition = new("AtlasedPosition", PixelPerfectUi);
        public static readonly ShaderTagValue FadePosition = new("FadePosition", PixelPerfectUi);
    }

    public static class SpriteRoles
    {
        public static readonly ShaderTagValue Hide = new("Hide", SpriteRole);
        public static readonly ShaderTagValue Tile = new("Tile", SpriteRole);
        public static readonly ShaderTagValue Normal = new("Normal", SpriteRole);
    }

    public static class PerEdgeRoles
    {
        /// <summary>
        /// The shader text is "Unlinked", so it does not follow the member's name.
        /// </summary>
        public static readonly ShaderTagValue UnlinkedCourners = new("Unlinked", PerEdgeData);
        public static readonly ShaderTagValue LinkedCourners = new("Linked", PerEdgeData);
    }
}
