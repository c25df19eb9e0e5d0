using System.Numerics;
using R3;

namespace Tovlin.Tutorials;

/// <content>The doors of the main screen: hidden or under a lock until the opening or a job opens them.</content>
public sealed partial class FtueHub
{
    /// <summary>In the order in which a life opens them.</summary>
    private static readonly Door[] Doors =
    [
        new(DoorKind.Locked, view => view.EducationLock, GameTriggers.EducationUnlocked),
        new(DoorKind.Locked, view => view.TransportLock, GameTriggers.TransportUnlocked),
        new(DoorKind.Hidden, view => view.Health, GameTriggers.HealthJoyUnlocked),
        new(DoorKind.Hidden, view => view.Joy, GameTriggers.HealthJoyUnlocked),
        new(DoorKind.Locked, view => view.BusinessLock, GameTriggers.BusinessUnlocked),
        new(DoorKind.Hidden, view => view.Garage, GameTriggers.GarageUnlocked),
        new(DoorKind.Hidden, view => view.Bank, GameTriggers.CashbackUnlocked, GameTriggers.DepositsUnlocked),
        new(DoorKind.Locked, view => view.RelationsLock, GameTriggers.RelationsUnlocked),
        new(
            DoorKind.Locked,
            view => view.MiniGamesLock,
            GameTriggers.MiniGamesUnlocked,
            GameTriggers.MoneyGunUnlocked,
            GameTriggers.SlotsUnlocked,
            GameTriggers.DigGameUnlocked),
        new(DoorKind.Hidden, view => view.DailyTasks, GameTriggers.DailyTasksUnlocked),
        new(DoorKind.Hidden, view => view.Achievments, GameTriggers.AchievmentsUnlocked),
        new(DoorKind.Hidden, view => view.GymButton, GameTriggers.GymUnlocked),
        new(DoorKind.Hidden, view => view.CardCollection, GameTriggers.CardCollectionUnlocked),
        new(DoorKind.Locked, view => view.AdLock, GameTriggers.AdButtonUnlocked),
        new(DoorKind.Hidden, view => view.IapShop, GameTriggers.IapShopButtonUnlocked),
        new(DoorKind.Hidden, view => view.AdCascade, GameTriggers.AdCascadeUnlocked),
    ];

    /// <summary>A script is firing its triggers, and will open their door in its own time.</summary>
    private bool _isScriptFiring;

    private enum DoorKind
    {
        /// <summary>Not seen before its time.</summary>
        Hidden,

        /// <summary>Under a lock until then.</summary>
        Locked,
    }

    /// <summary>A game can also be played by its rules alone.</summary>
    private bool HasScreen => _mainDynamic.FtueView.Exists();

    /// <summary>What is open from the end of the opening on.</summary>
    private SceneObject[] BasicParts =>
    [
        View.Money, View.MoneyPlusBtn, View.Income, View.Calendar, View.TimeControls, View.Tickets, View.MiniGoal,
        View.CharacterInfoContent, View.PropertiesContent.Object, View.BigButtons, View.SmallButtons, View.TopBarBg.Object,
        .. View.SideDoors,
    ];

    private SceneObject[] BasicLocks => [View.WorkLock, View.FoodLock, View.ClothesLock, View.HomeLock];

    /// <summary>Switches a lock without a motion.</summary>
    public static void Lock(SceneObject overlay, bool locked)
    {
        overlay.StopAnimations();
        overlay.Get<Group>().SetAlpha(locked ? 1 : 0);
        overlay.SetActive(locked);
        overlay.Placement.LocalScale = Vector3.One;
        ShowBadge(overlay.Parent, !locked);
    }

    /// <summary>The lock breaks open.</summary>
    public static async Task DoUnlock(SceneObject overlay)
    {
        overlay.Get<Group>()?.FadeTo(0, 0.6f);
        overlay.Placement.ScaleTo(2.2f, 0.6f);
        await Flow.RealDelay(400);
        overlay.SetActive(false);
        ShowBadge(overlay.Parent, isShown: true);
        Greet(overlay.Parent!);
    }

    public static Task DoUnlockObject(SceneObject element)
    {
        element.SetActive(true);
        Greet(element);
        return Task.CompletedTask;
    }

    /// <summary>The door of this lock swells once.</summary>
    public static Task DoPunch(SceneObject locker) => locker.Parent!.Placement.ScaleTo(1.4f, 0.3f).ThereAndBack().Ended;

    /// <summary>Leaves nothing but the stage.</summary>
    public void LockUi()
    {
        BasicParts.Deactivate();
        View.DigEvent.SetActive(false);
        foreach (var overlay in BasicLocks)
            Lock(overlay, locked: true);
        foreach (var door in Doors)
            Set(door, isOpen: false);
        PutPanelAt(View.HideBottomPanelTarget);

        // Nothing is saved in the opening, so nothing may be paid for.
        View.Money.GetOrAdd<Group>().Interactable = false;
    }

    /// <summary>Puts everything on the main screen as far as the life has come.</summary>
    public void UnlockUi()
    {
        if (!HasScreen)
            return;
        BasicParts.Activate();
        foreach (var part in new[] { View.PropertiesContent.Object, View.MiniGoal, View.SmallButtons })
            part.Get<Group>().SetAlpha(1);
        foreach (var overlay in BasicLocks)
            Lock(overlay, locked: false);
        foreach (var door in Doors)
            Set(door, door.Triggers.Any(_triggerService.IsActivated));
        PutPanelAt(View.AllBottomPanelTarget);
        View.Money.Get<Group>()?.Interactable = true;
    }

    /// <summary>Names the job that opens a door, in a note beside it. The doors of the opening have none.</summary>
    public void TellWhenItOpens(Placement door, string? trigger)
    {
        _api.PlaySound("ForbiddenAction", 0.6f);
        var opener = trigger is null ? null : FindOpener(trigger);
        _ui.ShowTooltip(new()
        {
            Target = door,
            Mirrored = door.CanvasPosition.X > 0,
            Text = opener is null ? Text("main_screen.door_later") : Text("main_screen.door_locked").Format(Text(opener.Title)),
        });
    }

    public Task UnlockFood() => Break(View.FoodLock);

    public Task UnlockClothes() => Break(View.ClothesLock);

    public Task UnlockHome() => Break(View.HomeLock);

    public Task UnlockWork() => Break(View.WorkLock);

    public Task PunchWork() => DoPunch(View.WorkLock);

    public Task PunchHome() => DoPunch(View.HomeLock);

    /// <summary>A shut door calls nobody, whatever waits behind it.</summary>
    private static void ShowBadge(SceneObject? door, bool isShown) =>
        door?.GetInChildren<AlertView>(includeInactive: true)?.Object.GetOrAdd<Group>().SetAlpha(isShown ? 1 : 0);

    private static void Greet(SceneObject part)
    {
        // A second punch would take the size of the first for the real one.
        part.Placement.CompleteAnimations();
        part.Placement.PunchScale(0.5f, 1, 3, 0.3f);
    }

    private Task Break(SceneObject overlay)
    {
        _api.PlaySound("Upgrade", 0.6f);
        return DoUnlock(overlay);
    }

    private Task Reveal(Door door) => door.Kind == DoorKind.Locked ? Break(door.Part(View)) : DoUnlockObject(door.Part(View));

    private void Set(Door door, bool isOpen)
    {
        var part = door.Part(View);
        if (door.Kind == DoorKind.Hidden)
            part.SetActive(isOpen);
        else
            Lock(part, !isOpen);
    }

    /// <summary>Who has jumped over the job of a door gets its trigger later, without a script. The door opens all the same.</summary>
    private void FollowTriggers() => _context.Events.GameTrigger.OnActivate.Subscribe(id =>
    {
        if (_isScriptFiring || !HasScreen || !_triggerService.IsActivatedRAW(id))
            return;
        foreach (var door in Doors.Where(door => door.OpensBy(id) && door.IsShut(View)))
            Reveal(door).Forget("opening a door of the main screen");
    });

    /// <param name="Kind">How it is shut.</param>
    /// <param name="Part">The door itself, or the lock over it.</param>
    /// <param name="Triggers">Any of them opens it.</param>
    private sealed record Door(DoorKind Kind, Func<MainWindowFtueView, SceneObject> Part, params GameTriggerType[] Triggers)
    {
        public bool OpensBy(string id) => Triggers.Any(trigger => trigger.ID == id);

        public bool IsShut(MainWindowFtueView view) => Part(view).ActiveSelf == (Kind == DoorKind.Locked);
    }
}
