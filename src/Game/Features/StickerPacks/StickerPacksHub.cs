namespace Tovlin.Features.StickerPacks;

[Pending("sticker packs")]
public sealed class StickerPacksHub : PendingHub;
