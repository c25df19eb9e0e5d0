namespace Tovlin.Features.Collections;

[Pending("the card collection (window)")]
public sealed class CollectionWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
