namespace Tovlin.App.Data;

[Pending("features that unlock")]
public sealed class FeatureService(Context context, GameApi api, GameTriggerService gameTriggerService) : PendingService(context, api, gameTriggerService);
