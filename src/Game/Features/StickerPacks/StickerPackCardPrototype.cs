namespace Tovlin.Features.StickerPacks;

[Pending("sticker packs")]
public sealed class StickerPackCardPrototype : IId
{
    public string ID { get; set; } = "";
}
