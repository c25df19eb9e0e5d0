/*
 * Keeps the achievements of the present life in two lists, Active and Collected, and moves them
 * from one to the other. Loading and death both go through Rebuild, which makes new objects from
 * the table. When the main screen is ready, the tasks of active achievements are subscribed; from
 * then on CheckProgress updates Ready and raises OnUpdated, which refreshes the alert. Collect
 * ends the watch, grants the reward and raises the same event.
 */
using R3;

namespace Tovlin.Progression.Achievements;

/// <summary>The achievements of one life. The player collects each of them once; a new life begins without any.</summary>
public sealed class AchievementsNewService : IService
{
    private readonly AchievementNewContainer.Static _achievementStatic;
    private readonly AchievementNewContainer.Dynamic _achievementDynamic;
    private readonly Subject<Unit> _onUpdated;
    private readonly GameApi _api;
    private readonly Context _context;
    /// <summary>
    /// Kept so that OnUpdated is subscribed once, even if the main screen becomes ready again.
    /// </summary>
    private IDisposable? _alertWatch;

    public AchievementsNewService(Context context, GameApi api, UiService ui)
    {
        _ = ui;
        _achievementStatic = context.StaticData.Achievement;
        _achievementDynamic = context.DynamicData.AchievementNew;
        _onUpdated = context.Events.AchievementNew.OnUpdated;
        (_api, _context) = (api, context);
        context.Events.SaveLoad.LoadAfterDeath += Reset;
        // OnLoad waits until everything is loaded, because the tasks check work, businesses, bank
        // and other data.
        context.Events.SaveLoad.AfterDataLoaded += data => context.Events.SaveLoad.WhenAllLoaded(() => OnLoad(data));
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.MainScreen.OnScreenReady.Subscribe(_ => SubscribeMainScreenAlert());
    }

    /// <summary>
    /// Searches Active by ID, so a second call for the same achievement finds nothing and grants
    /// nothing. One that isn't ready is refused too.
    /// </summary>
    public void Collect(AchievementNewDynamic achievement)
    {
        var id = achievement.Prototype.ID;
        if (_achievementDynamic.Active.Find(active => active.Prototype.ID == id) is not { Ready: true } found)
            return;
        achievement.Collected = true;
        // Stops the watch, or later progress could still change Ready on a collected achievement.
        found.TaskDisposable?.Dispose();
        _achievementDynamic.Active.Remove(found);
        _achievementDynamic.Collected.Add(achievement);
        // Comes after the move to Collected, so a call for the same ID during the grant would find
        // nothing in Active.
        if (found.Reward is { } reward)
            _api.Reward.GrantScoped(reward, new("achievements", id));
        _onUpdated.OnNext(default);
    }

    /// <summary>
    /// Takes the first reward, or null if the table has none. Ready and Collected start as false.
    /// </summary>
    public AchievementNewDynamic NewDynamic(AchievementNewPrototype prototype) =>
        new() { Prototype = prototype, Task = CreateTask(prototype), Reward = prototype.Rewards.FirstOrDefault() };

    public IAchievementNewTask? CreateTask(AchievementNewPrototype prototype)
    {
        if (prototype.Tasks is not [var first, ..])
            return null;
        // "GetCar" in the table becomes GetCarAchievementTask. If no task comes back, the
        // achievement stays without one.
        var task = TypeFactory.Create<IAchievementNewTask>(first.Type + "AchievementTask");
        task?.Init(_context, first.Value);
        return task;
    }

    private void SubscribeMainScreenAlert()
    {
        // Skips achievements that are watched already. Those made by Rebuild have no subscription,
        // so they are watched from the next time the screen is ready.
        foreach (var achievement in _achievementDynamic.Active)
            achievement.TaskDisposable ??= achievement.Task?.Bind().Subscribe(_ => CheckProgress(achievement));
        _alertWatch ??= _onUpdated.Subscribe(_ => UpdateAlert());
        // OnLoad raises no event, so the state it left is shown by this direct call.
        UpdateAlert();
    }

    /// <summary>
    /// Works in both directions: Ready also goes back to false if the check no longer holds.
    /// OnUpdated is raised only when Ready changes. Task can't be null here, as the subscription
    /// comes from it.
    /// </summary>
    private void CheckProgress(AchievementNewDynamic achievement)
    {
        if (achievement.Task!.Check() == achievement.Ready)
            return;
        achievement.Ready = !achievement.Ready;
        _onUpdated.OnNext(default);
    }

    private void UpdateAlert() => _context.DynamicData.MainScreen.AchievementsAlert?.SetState(_achievementDynamic.IsAnyReady);

    /// <summary>
    /// Old subscriptions go first, or replaced objects would keep raising updates. The table
    /// decides what exists and in which order, so a saved ID that it lacks is dropped. Ready is
    /// false afterwards; OnLoad sets it in its own step.
    /// </summary>
    private void Rebuild(List<string> collectedIds)
    {
        _achievementDynamic.Active.ForEach(achievement => achievement.TaskDisposable?.Dispose());
        var all = _achievementStatic.Repository.List.ConvertAll(NewDynamic);
        all.ForEach(achievement => achievement.Collected = collectedIds.Contains(achievement.Prototype.ID));
        _achievementDynamic.Collected = all.FindAll(achievement => achievement.Collected);
        _achievementDynamic.Active = all.FindAll(achievement => !achievement.Collected);
    }

    /// <summary>
    /// Ignores the data and starts without collected achievements. The event makes the alert
    /// follow.
    /// </summary>
    private void Reset(PersistentData data)
    {
        Rebuild([]);
        _onUpdated.OnNext(default);
    }

    /// <summary>
    /// Saves IDs and Ready but nothing from the table, which Rebuild reads again.
    /// </summary>
    private void OnSave(PersistentData data) => data.AchievementNew = new()
    {
        Collected = _achievementDynamic.Collected.ConvertAll(achievement => achievement.Prototype.ID),
        Active = _achievementDynamic.Active.ConvertAll(
            achievement => new AchievementNewPersistent { Id = achievement.Prototype.ID, Ready = achievement.Ready }),
    };

    private void OnLoad(PersistentData data)
    {
        var saved = data.AchievementNew;
        Rebuild(saved.Collected);
        // Either source is enough: an achievement saved as ready stays ready here even if its
        // check fails now, and one reached without being saved as ready is found by the check.
        foreach (var achievement in _achievementDynamic.Active)
            achievement.Ready = saved.Active.Exists(one => one.Ready && one.Id == achievement.Prototype.ID)
                || achievement.Task?.Check() == true;
    }
}
