namespace Tovlin.Progression.Stories;

/// <summary>What the player does with the page that tells what came of his answer.</summary>
public enum StoryScreenResult
{
    None = 0,
    ReRoll = 1,
    Closed = 2,
}

[Pending("stories (window)")]
public sealed class StoryScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites) : PendingScreenService(context, api, ui, sprites)
{
    /// <summary>Ends with the answer; with none when the screen could not be shown or was closed.</summary>
    public Task<StoryActionPrototype?> Show(StoryEvent story, bool haveAd) => Task.FromResult<StoryActionPrototype?>(null);

    public Task<StoryScreenResult> DoShowResult(StoryResult result, bool haveReRollAd, bool haveReRoll) => Task.FromResult(StoryScreenResult.Closed);

    public Task HideContent() => Task.CompletedTask;

    public Task ShowContent() => Task.CompletedTask;
}
