namespace Tovlin.Features.Gyms;

/// <summary>The rules of the hero's strength: activities take real time and give points, and points complete levels.</summary>
public sealed class GymService : IService
{
    private readonly GymContainer.Static _static;
    private readonly GymContainer.Dynamic _dynamic;
    private readonly GymContainer.Events _events;

    public GymService(Context context)
    {
        _static = context.StaticData.Gym;
        _dynamic = context.DynamicData.Gym;
        _events = context.Events.Gym;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
    }

    private bool IsBusy => _dynamic.CurrentActivityIndex != GymContainer.NoActivity;

    private int LevelCount => _static.List.Count;

    public void StartActivity(int index)
    {
        if (IsBusy || GetCurrentLevelPrototype() is not { } level)
            return;
        _dynamic.CurrentActivityIndex = index;
        _dynamic.ActivityEndTime = GameClock.Now.AddSeconds(ActivityDuration(level, index));
        CheckActivityState();
    }

    /// <summary>Ends the finished activity and adds its points.</summary>
    public void Claim()
    {
        if (!IsBusy || GameClock.Now < _dynamic.ActivityEndTime)
            return;
        if (GetCurrentLevelPrototype() is { } level)
            AddPoints(Points(level, _dynamic.CurrentActivityIndex));
        _dynamic.CurrentActivityIndex = GymContainer.NoActivity;
        _dynamic.ActivityEndTime = default;
    }

    public void SkipCurrentActivityByAd()
    {
        var now = GameClock.Now;
        if (!IsBusy || now >= _dynamic.ActivityEndTime)
            return;
        _dynamic.ActivityEndTime = now;
        CheckActivityState();
    }

    /// <summary>Completes the present level at once, as the reward for an advert.</summary>
    public void WatchAd()
    {
        if (LevelCount > 0)
        {
            if (IsMaxLevel())
                return;
            _dynamic.Points = _static.List[_dynamic.Level].Points;
            CheckLevelUp();
        }

        CheckActivityState();
    }

    public void AddTapStrength(int count)
    {
        if (count <= 0 || LevelCount == 0 || IsMaxLevel())
            return;
        AddPoints(count);
        CheckActivityState();
    }

    public void AddPoints(int count)
    {
        _dynamic.Points += count;
        CheckLevelUp();
    }

    /// <summary>Raises the level as often as the points allow. Left-over points count towards the next level.</summary>
    public void CheckLevelUp()
    {
        while (_dynamic.Level < LevelCount && _dynamic.Points >= _static.List[_dynamic.Level].Points)
        {
            _dynamic.Points -= _static.List[_dynamic.Level].Points;
            _dynamic.Level++;
        }
    }

    /// <summary>Tells the window to update.</summary>
    public void CheckActivityState() => _events.OnUpdated.OnNext(default);

    public bool IsMaxLevel() => _dynamic.Level >= LevelCount;

    /// <summary>The row of the present level, or the last row if all levels are complete; null if the table is empty.</summary>
    public GymLevelPrototype? GetCurrentLevelPrototype() => _static.List.ByIndexOrLast(_dynamic.Level);

    public (bool Active, bool Ready, TimeSpan Remaining) GetActivityStatus()
    {
        if (!IsBusy)
            return (false, false, TimeSpan.Zero);
        var remaining = _dynamic.ActivityEndTime - GameClock.Now;
        return remaining <= TimeSpan.Zero ? (true, true, TimeSpan.Zero) : (true, false, remaining);
    }

    /// <summary>The duration of an activity in seconds.</summary>
    public int ActivityDuration(GymLevelPrototype level, int index) => index switch
    {
        0 => level.Timer1,
        1 => level.Timer2,
        2 => level.Timer3,
        3 => level.Timer4,
        _ => 0,
    };

    /// <summary>The points that an activity gives.</summary>
    public int Points(GymLevelPrototype level, int index) => index switch
    {
        0 => level.Points1,
        1 => level.Points2,
        2 => level.Points3,
        3 => level.Points4,
        _ => 0,
    };

    private void OnSave(PersistentData data) => data.Gym = new()
    {
        Level = _dynamic.Level,
        Points = _dynamic.Points,
        CurrentActivityIndex = _dynamic.CurrentActivityIndex,
        ActivityEndTime = _dynamic.ActivityEndTime,
    };

    private void OnLoad(PersistentData data)
    {
        _dynamic.Level = data.Gym.Level;
        _dynamic.Points = data.Gym.Points;
        _dynamic.CurrentActivityIndex = data.Gym.CurrentActivityIndex;
        _dynamic.ActivityEndTime = data.Gym.ActivityEndTime;
    }
}
