namespace Tovlin.Progression.Stories;

[Pending("stories (window)")]
public sealed class StoryScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites) : PendingScreenService(context, api, ui, sprites);
