/*
 * Compares the hero's job level with the level listed for each trigger id, and hands the ids that
 * are due to GameTriggerService. CheckFeaturesToUnlock does its work only when called; it doesn't
 * watch the level itself.
 */
namespace Tovlin.App.Data;

/// <summary>Opens features whose job level has been reached, in case their own trigger was missed.</summary>
public sealed class FeatureService : IService
{
    private readonly DynamicData _dynamicData;
    private readonly FeatureContainer.StaticData _featureStatic;
    private readonly GameTriggerService _triggerService;

    public FeatureService(Context context, GameApi api, GameTriggerService trigger)
    {
        _ = api;
        _dynamicData = context.DynamicData;
        // Taken once, so the settings have to be in StaticData before this service is created.
        _featureStatic = context.StaticData.Features;
        _triggerService = trigger;
    }

    public void CheckFeaturesToUnlock()
    {
        foreach (var (id, level) in _featureStatic.Features)
        {
            // With a listed level of 3, a hero at level 5 still gets the trigger, since reaching
            // or passing the level counts. Ids already activated are skipped, which makes repeated
            // checks harmless to them.
            if (_dynamicData.Work.Level >= level && !_dynamicData.GameTrigger.IsActivate(id))
                _triggerService.Invoke(new GameTriggerType(id), true);
        }
    }
}
