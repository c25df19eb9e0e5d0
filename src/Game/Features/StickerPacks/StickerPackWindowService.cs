namespace Tovlin.Features.StickerPacks;

[Pending("sticker pack window")]
public sealed class StickerPackWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
