namespace Tovlin.Relations;

[Pending("the hero on the screen")]
public sealed class DaskAnimationService(Context context, GameApi api) : PendingScreenService(context, api);
