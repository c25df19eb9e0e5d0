namespace Tovlin.Relations;

[Pending("the partner on the screen")]
public sealed class RelationAnimationService(Context context, GameApi api) : PendingService(context, api)
{
    public Task UpdateOnMainScreen(Image image, string key) => Task.CompletedTask;
}
