/*
 * Declares shared tag keys and, for the Queue tag, the values to compare a material's shader with.
 */
namespace Tarnwick.Graphics.Shading;

/// <summary>Tags that any shader may have.</summary>
public static class ShaderTags
{
    public static readonly ShaderTag ShaderTip = new("ShaderTip");
    public static readonly ShaderTag Queue = new("Queue");

    /// <summary>
    /// Each value is bound to Queue and matches only the exact text, so "geometry" is not Geometry.
    /// </summary>
    public static class Queues
    {
        public static readonly ShaderTagValue Background = new("Background", Queue);
        public static readonly ShaderTagValue Geometry = new("Geometry", Queue);
        public static readonly ShaderTagValue AlphaTest = new("AlphaTest", Queue);
        public static readonly ShaderTagValue Transparent = new("Transparent", Queue);
        public static readonly ShaderTagValue Overlay = new("Overlay", Queue);
    }
}
