namespace Tovlin.Features.StickerPacks;

[Pending("sticker packs")]
public sealed class StickerPacksHub : PendingHub
{
    public void Open(string packId, int count) => _ = (packId, count);
}
