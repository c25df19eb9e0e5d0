using System.Numerics;
using R3;

namespace Tovlin.Tutorials;

/// <content>The doors of the main screen: hidden or under a lock until a job opens them.</content>
public sealed partial class FtueHub
{
    private const float Aside = 1000;

    /// <summary>In the order in which a life opens them; those that wait together open in this order.</summary>
    private static readonly Door[] Doors =
    [
        new(DoorKind.Locked, view => view.EducationLock, null, GameTriggers.EducationUnlocked),
        new(DoorKind.Locked, view => view.TransportLock, null, GameTriggers.TransportUnlocked),
        new(DoorKind.Counter, view => view.Health, typeof(HealthService), GameTriggers.HealthJoyUnlocked),
        new(DoorKind.Counter, view => view.Joy, typeof(JoyService), GameTriggers.HealthJoyUnlocked),
        new(DoorKind.Locked, view => view.BusinessLock, typeof(BusinessScreenService), GameTriggers.BusinessUnlocked),
        new(DoorKind.Hidden, view => view.Garage, typeof(GarageListScreenService), GameTriggers.GarageUnlocked),
        new(DoorKind.Locked, view => view.AdLock, typeof(AdService), GameTriggers.AdButtonUnlocked),
        new(DoorKind.Hidden, view => view.Bank, typeof(BankScreenServiceNew), GameTriggers.CashbackUnlocked, GameTriggers.DepositsUnlocked),
        new(DoorKind.Locked, view => view.RelationsLock, null, GameTriggers.RelationsUnlocked),
        new(
            DoorKind.Locked,
            view => view.MiniGamesLock,
            typeof(MiniGamesScreenService),
            GameTriggers.MiniGamesUnlocked,
            GameTriggers.MoneyGunUnlocked,
            GameTriggers.SlotsUnlocked,
            GameTriggers.DigGameUnlocked),
        new(DoorKind.Hidden, view => view.IapShop, typeof(NewIapShopScreenService), GameTriggers.IapShopButtonUnlocked),
        new(DoorKind.Hidden, view => view.Achievments, typeof(AchievementNewWindowService), GameTriggers.AchievmentsUnlocked),
        new(DoorKind.Hidden, view => view.DailyTasks, typeof(DailyTasksWindowService), GameTriggers.DailyTasksUnlocked),
        new(DoorKind.Hidden, view => view.CardCollection, typeof(CollectionWindowService), GameTriggers.CardCollectionUnlocked),
        new(DoorKind.Hidden, view => view.AdCascade, typeof(AdCascadeWindowService), GameTriggers.AdCascadeUnlocked),
        new(DoorKind.Hidden, view => view.GymButton, typeof(GymWindowService), GameTriggers.GymUnlocked),
    ];

    private Task? _revealing;

    private enum DoorKind
    {
        /// <summary>Not seen before its time.</summary>
        Hidden,

        /// <summary>Not seen either; it flies in from the side.</summary>
        Counter,

        /// <summary>Under a lock until then.</summary>
        Locked,
    }

    private MainWindowFtueView? View => _dynamic.MainScreen.FtueView.OrNull();

    /// <summary>Switches a lock without a motion.</summary>
    public static void Lock(SceneObject overlay, bool locked)
    {
        overlay.Get<Group>().SetAlpha(locked ? 1 : 0);
        overlay.SetActive(locked);
        overlay.Placement.LocalScale = Vector3.One;
    }

    /// <summary>Puts everything on the main screen as far as the life has come.</summary>
    public void UnlockUi()
    {
        if (View is not { } view)
            return;
        foreach (var part in new[]
        {
            view.Money, view.Income, view.Calendar, view.Tickets, view.MiniGoal, view.CharacterInfoContent,
            view.PropertiesContent.Object, view.BigButtons, view.SmallButtons, view.TopBarBg,
        })
            part.SetActive(true);
        view.MoneyPlusBtn.SetActive(true);
        foreach (var overlay in new[] { view.WorkLock, view.FoodLock, view.ClothesLock, view.HomeLock })
            Lock(overlay, locked: false);
        foreach (var door in Doors)
            Show(door, door.Part(view));
        view.PropertiesContent.Placement.Position = view.AllBottomPanelTarget.Position;
    }

    /// <summary>Names the job that opens a door, in a note beside it.</summary>
    public void TellWhenItOpens(Placement door, string trigger)
    {
        _api.PlaySound("ForbiddenAction", 0.6f);
        var opener = FindOpener(trigger);
        _api.Ui.ShowTooltip(new()
        {
            Target = door,
            Mirrored = door.CanvasPosition.X > 0,
            Text = opener is null ? Text("business_locked") : Text("main_screen.door_locked").Format(Text(opener.Title)),
        });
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

    private static async Task DoUnlockObject(SceneObject part)
    {
        part.SetActive(true);
        Greet(part);
        await Flow.RealDelay(400);
    }

    private static void Greet(SceneObject part) => part.Placement.PunchScale(0.5f, 1, 3, 0.3f);

    private static Task UnlockStat(SceneObject counter)
    {
        var home = counter.Placement.LocalPosition;
        counter.Placement.LocalPosition = home with { X = Aside };
        counter.SetActive(true);
        return counter.Placement.MoveLocalTo(home, 0.4f, Ease.OutBack).Ended;
    }

    private void Show(Door door, SceneObject part)
    {
        if (door.Kind != DoorKind.Locked)
        {
            part.SetActive(door.IsBuilt && IsOpen(door));
            return;
        }

        Lock(part, !IsOpen(door));
        part.Parent!.SetActive(door.IsBuilt);
    }

    private void FollowTriggers() => _context.Events.GameTrigger.OnActivate.Subscribe(id =>
    {
        if (_ftueDynamic.Completed && Doors.Any(door => door.OpensBy(id)))
            Reveal().Forget("opening a door of the main screen");
    });

    /// <summary>Opens what the life has opened meanwhile, before the player's eyes and one after the other.</summary>
    private Task Reveal() => _revealing is { IsCompleted: false } ? _revealing : _revealing = RevealAll();

    private async Task RevealAll()
    {
        await Flow.Until(IsFree);
        while (View is { } view && Doors.FirstOrDefault(door => IsOpen(door) && door.IsShut(view)) is { } next)
        {
            _api.PlaySound("Upgrade", 0.6f);
            await Open(next.Kind, next.Part(view));
        }
    }

    private static Task Open(DoorKind kind, SceneObject part) => kind switch
    {
        DoorKind.Locked => DoUnlock(part),
        DoorKind.Counter => UnlockStat(part),
        _ => DoUnlockObject(part),
    };

    private bool IsOpen(Door door) => door.Triggers.Any(_triggerService.IsActivated);

    /// <param name="Kind">How it is shut.</param>
    /// <param name="Part">The door itself, or the lock over it.</param>
    /// <param name="Feature">What lies behind it; without it there is no door.</param>
    /// <param name="Triggers">Any of them opens it.</param>
    private sealed record Door(DoorKind Kind, Func<MainWindowFtueView, SceneObject> Part, Type? Feature, params GameTriggerType[] Triggers)
    {
        public bool IsBuilt => Feature is null || PendingFeatures.IsBuilt(Feature);

        public bool OpensBy(string id) => Triggers.Any(trigger => trigger.ID == id);

        public bool IsShut(MainWindowFtueView view) => IsBuilt && Part(view).ActiveSelf == (Kind == DoorKind.Locked);
    }
}
