using static Tarnwick.Codec.Lerps.LinkedLerp;

namespace Tarnwick.Tests.Support;

/// <summary>Fades from one texture of a material to the next.</summary>
internal sealed class TextureFade(Material material) : BaseMaterialAtlasedTextureTransition
{
    public override Material Material => material;

    protected override string Name_Internal => "fade";
}
