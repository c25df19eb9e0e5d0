namespace Tovlin.Features.StickerPacks;

/// <summary>The data of sticker packs.</summary>
[Pending("sticker packs")]
public sealed class StickerPacksContainer
{
    public sealed class Static
    {
        public const string StickerPacksPath = "StickerPacks";

        public Dictionary<string, StickerPackCardPrototype> Map = [];
    }

    public sealed class Dynamic
    {
    }
}
