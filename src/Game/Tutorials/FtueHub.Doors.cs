using System.Numerics;
using R3;

namespace Tovlin.Tutorials;

/// <content>The doors of the main screen: hidden or under a lock until a job opens them.</content>
public sealed partial class FtueHub
{
    /// <summary>What the rewards of jobs open, by the names that tables write.</summary>
    private static readonly Dictionary<string, GameTriggerType[]> Unlocks = new()
    {
        ["TransportUnlocked"] = [GameTriggers.TransportUnlocked],
        ["RelationsUnlocked"] = [GameTriggers.RelationsUnlocked],
        ["EducationUnlocked"] = [GameTriggers.EducationUnlocked],
        ["CachbackUnlocked"] = [GameTriggers.CashbackUnlocked],
        ["DepositUnlocked"] = [GameTriggers.DepositsUnlocked],
        ["AchievmentsUnlocked"] = [GameTriggers.AchievmentsUnlocked],
        ["GarageUnlocked"] = [GameTriggers.GarageUnlocked],
        ["BusinessUnlocked"] = [GameTriggers.BusinessUnlocked],
        ["DigGameUnlocked"] = [GameTriggers.MiniGamesUnlocked, GameTriggers.DigGameUnlocked],
        ["MoneyGunUnlocked"] = [GameTriggers.MiniGamesUnlocked, GameTriggers.MoneyGunUnlocked],
        ["SlotsUnlocked"] = [GameTriggers.MiniGamesUnlocked, GameTriggers.SlotsUnlocked],
        ["StoryUnlocked"] = [GameTriggers.StoryUnlocked],
        ["DailyReward"] = [GameTriggers.DailyRewardUnlocked],
        ["CrossPromo"] = [GameTriggers.CrossPromoUnlocked],
        ["CardCollection"] = [GameTriggers.CardCollectionUnlocked],
        ["AdCascade"] = [GameTriggers.AdCascadeUnlocked],
        ["DailyTasks"] = [GameTriggers.DailyTasksUnlocked],
        ["HealthJoy"] = [GameTriggers.HealthJoyUnlocked],
        ["AdButton"] = [GameTriggers.AdButtonUnlocked],
        ["IapShopButton"] = [GameTriggers.IapShopButtonUnlocked],
        ["Gym"] = [GameTriggers.GymUnlocked],
    };

    /// <summary>Doors that are not seen before their time.</summary>
    private static readonly Door[] HiddenDoors =
    [
        new(view => view.Health, typeof(HealthService), GameTriggers.HealthJoyUnlocked),
        new(view => view.Joy, typeof(JoyService), GameTriggers.HealthJoyUnlocked),
        new(view => view.IapShop, typeof(NewIapShopScreenService), GameTriggers.IapShopButtonUnlocked),
        new(view => view.Garage, typeof(GarageListScreenService), GameTriggers.GarageUnlocked),
        new(view => view.Achievments, typeof(AchievementNewWindowService), GameTriggers.AchievmentsUnlocked),
        new(view => view.Bank, typeof(BankScreenServiceNew), GameTriggers.CashbackUnlocked, GameTriggers.DepositsUnlocked),
        new(view => view.DailyTasks, typeof(DailyTasksWindowService), GameTriggers.DailyTasksUnlocked),
        new(view => view.CardCollection, typeof(CollectionWindowService), GameTriggers.CardCollectionUnlocked),
        new(view => view.AdCascade, typeof(AdCascadeWindowService), GameTriggers.AdCascadeUnlocked),
        new(view => view.GymButton, typeof(GymWindowService), GameTriggers.GymUnlocked),
    ];

    /// <summary>Doors that stand under a lock until then.</summary>
    private static readonly Door[] LockedDoors =
    [
        new(view => view.RelationsLock, null, GameTriggers.RelationsUnlocked),
        new(view => view.EducationLock, null, GameTriggers.EducationUnlocked),
        new(view => view.TransportLock, null, GameTriggers.TransportUnlocked),
        new(view => view.BusinessLock, typeof(BusinessScreenService), GameTriggers.BusinessUnlocked),
        new(view => view.AdLock, typeof(AdHub), GameTriggers.AdButtonUnlocked),
        new(
            view => view.MiniGamesLock,
            typeof(MiniGamesScreenService),
            GameTriggers.MiniGamesUnlocked,
            GameTriggers.MoneyGunUnlocked,
            GameTriggers.SlotsUnlocked,
            GameTriggers.DigGameUnlocked),
    ];

    private MainWindowFtueView? View => _dynamic.MainScreen.FtueView.OrNull();

    /// <summary>Switches a lock without a motion.</summary>
    public static void Lock(SceneObject overlay, bool locked)
    {
        overlay.Get<Group>().SetAlpha(locked ? 1 : 0);
        overlay.SetActive(locked);
        overlay.Placement.LocalScale = Vector3.One;
    }

    /// <summary>A job opens something. Unknown names open nothing.</summary>
    public void UnlockFtue(string trigger)
    {
        foreach (var type in Unlocks.GetValueOrDefault(trigger) ?? [])
        {
            if (!_triggerService.IsActivated(type))
                _triggerService.Invoke(type, removeAfterInvoke: true);
        }
    }

    /// <summary>Shows the player the goal again.</summary>
    public void FingerOnGoal()
    {
        if (View is { } view)
            view.MiniGoal.Placement.PunchScale(0.1f, 1, 3, 0.3f);
    }

    /// <summary>Puts everything on the main screen as far as the life has come.</summary>
    public void UnlockUi()
    {
        if (View is not { } view)
            return;
        foreach (var part in new[]
        {
            view.Money, view.MoneyPlusBtn, view.Income, view.Calendar, view.Tickets, view.MiniGoal, view.CharacterInfoContent,
            view.PropertiesContent.Object, view.BigButtons, view.SmallButtons, view.TopBarBg,
        })
            part.SetActive(true);
        foreach (var door in HiddenDoors)
            door.Part(view).SetActive(door.IsBuilt && IsOpen(door));
        foreach (var overlay in new[] { view.WorkLock, view.FoodLock, view.ClothesLock, view.HomeLock })
            Lock(overlay, locked: false);
        foreach (var door in LockedDoors)
        {
            Lock(door.Part(view), !IsOpen(door));
            door.Part(view).Parent!.SetActive(door.IsBuilt);
        }

        view.PropertiesContent.Placement.Position = view.AllBottomPanelTarget.Position;
    }

    /// <summary>The lock breaks open.</summary>
    private static async Task DoUnlock(SceneObject overlay)
    {
        overlay.Get<Group>()?.FadeTo(0, 0.6f);
        overlay.Placement.ScaleTo(2.2f, 0.6f);
        await Flow.RealDelay(400);
        overlay.SetActive(false);
        Greet(overlay.Parent!);
    }

    private static void DoUnlockObject(SceneObject part)
    {
        part.SetActive(true);
        Greet(part);
    }

    private static void Greet(SceneObject part) => part.Placement.PunchScale(0.5f, 1, 3, 0.3f);

    private void FollowTriggers() => _context.Events.GameTrigger.OnActivate.Subscribe(id =>
    {
        if (_ftueDynamic.Completed && HiddenDoors.Concat(LockedDoors).Any(door => door.OpensBy(id)))
            Reveal().Forget("opening a door of the main screen");
    });

    /// <summary>Opens what the life has opened meanwhile, before the player's eyes.</summary>
    private async Task Reveal()
    {
        await WaitMainScreen();
        if (View is not { } view)
            return;
        foreach (var door in HiddenDoors)
        {
            if (door.IsBuilt && IsOpen(door) && !door.Part(view).ActiveSelf)
                DoUnlockObject(door.Part(view));
        }

        await Task.WhenAll(LockedDoors.Where(door => IsOpen(door) && door.Part(view).ActiveSelf).Select(door => DoUnlock(door.Part(view))));
    }

    private bool IsOpen(Door door) => door.Triggers.Any(_triggerService.IsActivated);

    /// <param name="Part">The door itself, or the lock over it.</param>
    /// <param name="Feature">What lies behind it; without it there is no door.</param>
    /// <param name="Triggers">Any of them opens it.</param>
    private sealed record Door(Func<MainWindowFtueView, SceneObject> Part, Type? Feature, params GameTriggerType[] Triggers)
    {
        public bool IsBuilt => Feature is null || PendingFeatures.IsBuilt(Feature);

        public bool OpensBy(string id) => Triggers.Any(trigger => trigger.ID == id);
    }
}
