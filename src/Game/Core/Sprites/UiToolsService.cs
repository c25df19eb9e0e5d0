namespace Tovlin.Core.Sprites;

[Pending("looks of buttons")]
public sealed class UiToolsService(Context context, TovlinSpriteService tovlinSpriteService) : PendingService(context, tovlinSpriteService);
