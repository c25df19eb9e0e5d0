using R3;

namespace Tovlin.Simulation.Cycle;

/// <summary>Pauses or speeds up the calendar, if the player has permission. A death changes neither the speed nor the permission.</summary>
public sealed class TimeManagementService : IService
{
    private const float DefaultSpeedUp = 2;

    private readonly TimeManagementContainer.Dynamic _dynamic;
    private readonly TimeManagementContainer.Events _events;
    private readonly GameApiDynamicData _gameApi;
    private readonly IapContainer.Dynamic _iap;
    private readonly float _speedUp;

    public TimeManagementService(Context context)
    {
        _dynamic = context.DynamicData.TimeManagement;
        _events = context.Events.TimeManagement;
        _gameApi = context.DynamicData.GameApi;
        _iap = context.DynamicData.IAP;
        IAPID = context.StaticData.GeneralSettings.TimeControlIap;
        _speedUp = context.StaticData.GeneralSettings.TimeControlSpeedUpValue is > 0 and var set ? set : DefaultSpeedUp;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecondTick());
    }

    /// <summary>The id of the product that gives the permission for ever.</summary>
    public string IAPID { get; }

    private static long Now => GameClock.Now.GetUnixTime();

    /// <summary>Sets the speed without checking the permission; the panel with the speed buttons does that.</summary>
    public void SetTimeSpeed(TimeState state)
    {
        _dynamic.CurrentState = state;
        _dynamic.TimeModifier = GetTimeModifier(state);
        _events.TimeStateChanged.OnNext(state);
    }

    public float GetTimeModifier(TimeState state) => state switch
    {
        TimeState.Pause => 0,
        TimeState.SpeedUp => _speedUp,
        _ => 1,
    };

    /// <summary>Gives the permission for ever.</summary>
    public void BoughtFeature()
    {
        _dynamic.AvailableTime = TimeManagementContainer.Never;
        _dynamic.EndTime = TimeManagementContainer.Never;
        _dynamic.TimeFeature = TimeFeature.Available;
        _events.AvailableChanged.OnNext(TimeFeature.Available);
        _iap.TimeControlBought = true;
    }

    /// <summary>Gives the permission for some seconds, or lengthens a limited permission by them.</summary>
    public void MakeTimedAvailable(long seconds)
    {
        if (_dynamic.TimeFeature == TimeFeature.Available)
            return;
        _dynamic.EndTime = Math.Max(_dynamic.EndTime, Now) + seconds;
        _dynamic.TimeFeature = TimeFeature.AvailableTimeLimited;
        _dynamic.AvailableTime = _dynamic.EndTime - Now;
        _events.AvailableChanged.OnNext(TimeFeature.AvailableTimeLimited);
    }

    /// <summary>For developers: logs the current speed and permission.</summary>
    public void Update() => Log.Info($"Time: {_dynamic.CurrentState}, {_dynamic.TimeFeature}");

    private void OnSecondTick()
    {
        if (!_gameApi.IsGameCycleActive || _dynamic.TimeFeature != TimeFeature.AvailableTimeLimited)
            return;
        _dynamic.AvailableTime = _dynamic.EndTime - Now;
        if (_dynamic.AvailableTime > 0)
            return;
        _dynamic.AvailableTime = 0;
        _dynamic.EndTime = 0;
        _dynamic.TimeFeature = TimeFeature.Locked;
        SetTimeSpeed(TimeState.Normal);
    }

    private void OnLoad(PersistentData data)
    {
        _dynamic.TimeFeature = data.TimeManagement.TimeFeature;
        _dynamic.EndTime = data.TimeManagement.EndTime;
        _dynamic.AvailableTime = _dynamic.EndTime - Now;
    }

    private void OnSave(PersistentData data)
    {
        data.TimeManagement.TimeFeature = _dynamic.TimeFeature;
        data.TimeManagement.EndTime = _dynamic.EndTime;
    }
}
