using System.Numerics;
using R3;

namespace Tovlin.Tutorials;

/// <content>The doors of the main screen. They are hidden or locked until the opening or a job opens them.</content>
public sealed partial class FtueHub
{
    /// <summary>All doors, in the order in which they open during a life.</summary>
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

    /// <summary>Set while a script activates its triggers. The script then opens the door itself.</summary>
    private bool _isScriptFiring;

    private enum DoorKind
    {
        /// <summary>The door is hidden until it opens.</summary>
        Hidden,

        /// <summary>The door shows a lock until it opens.</summary>
        Locked,
    }

    /// <summary>Whether there is a main screen. Tests can also run the rules without one.</summary>
    private bool HasScreen => _mainDynamic.FtueView.Exists();

    /// <summary>The parts that are visible from the end of the opening on.</summary>
    private SceneObject[] BasicParts =>
    [
        View.Money, View.MoneyPlusBtn, View.Income, View.Calendar, View.TimeControls, View.Tickets, View.MiniGoal,
        View.CharacterInfoContent, View.PropertiesContent.Object, View.BigButtons, View.SmallButtons, View.TopBarBg.Object,
        .. View.SideDoors,
    ];

    private SceneObject[] BasicLocks => [View.WorkLock, View.FoodLock, View.ClothesLock, View.HomeLock];

    /// <summary>Locks or unlocks a door without an animation.</summary>
    public static void Lock(SceneObject overlay, bool locked)
    {
        overlay.StopAnimations();
        overlay.Get<Group>().SetAlpha(locked ? 1 : 0);
        overlay.SetActive(locked);
        overlay.Placement.LocalScale = Vector3.One;
        ShowBadge(overlay.Parent, !locked);
    }

    /// <summary>Unlocks a door, with an animation of its lock.</summary>
    public static async Task DoUnlock(SceneObject overlay)
    {
        overlay.Get<Group>()?.FadeTo(0, 0.6f);
        overlay.Placement.ScaleTo(2.2f, 0.6f);
        await Flow.RealDelay(400);
        overlay.SetActive(false);
        ShowBadge(overlay.Parent, isShown: true);
        PunchDoor(overlay.Parent!);
    }

    public static Task DoUnlockObject(SceneObject element)
    {
        element.SetActive(true);
        PunchDoor(element);
        return Task.CompletedTask;
    }

    /// <summary>Enlarges the door below this lock briefly.</summary>
    public static Task DoPunch(SceneObject locker) => locker.Parent!.Placement.ScaleTo(1.4f, 0.3f).ThereAndBack().Ended;

    /// <summary>Hides or locks everything on the main screen except the scene.</summary>
    public void LockUi()
    {
        BasicParts.Deactivate();
        View.DigEvent.SetActive(false);
        foreach (var overlay in BasicLocks)
            Lock(overlay, locked: true);
        foreach (var door in Doors)
            Set(door, isOpen: false);
        PutPanelAt(View.HideBottomPanelTarget);

        // Disables the shop, because nothing is saved during the opening and a purchase would be lost.
        View.Money.GetOrAdd<Group>().Interactable = false;
    }

    /// <summary>Shows and unlocks everything that the player has reached in this life.</summary>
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

    /// <summary>
    /// Shows a note beside a locked door that names the job which opens it. For doors that the opening unlocks, the note is a general
    /// one.
    /// </summary>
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

    public Task UnlockFood() => BreakLock(View.FoodLock);

    public Task UnlockClothes() => BreakLock(View.ClothesLock);

    public Task UnlockHome() => BreakLock(View.HomeLock);

    public Task UnlockWork() => BreakLock(View.WorkLock);

    public Task PunchWork() => DoPunch(View.WorkLock);

    public Task PunchHome() => DoPunch(View.HomeLock);

    /// <summary>Shows or hides the alert on a door. Locked doors never show one.</summary>
    private static void ShowBadge(SceneObject? door, bool isShown) =>
        door?.GetInChildren<AlertView>(includeInactive: true)?.Object.GetOrAdd<Group>().SetAlpha(isShown ? 1 : 0);

    private static void PunchDoor(SceneObject part)
    {
        // Ends a running animation first. Otherwise the new one would take the enlarged size for the normal one.
        part.Placement.CompleteAnimations();
        part.Placement.PunchScale(0.5f, 1, 3, 0.3f);
    }

    private Task BreakLock(SceneObject overlay)
    {
        _api.PlaySound("Upgrade", 0.6f);
        return DoUnlock(overlay);
    }

    private Task Reveal(Door door) => door.Kind == DoorKind.Locked ? BreakLock(door.Part(View)) : DoUnlockObject(door.Part(View));

    private void Set(Door door, bool isOpen)
    {
        var part = door.Part(View);
        if (door.Kind == DoorKind.Hidden)
            part.SetActive(isOpen);
        else
            Lock(part, !isOpen);
    }

    /// <summary>
    /// Opens a door when its trigger is activated without a script, because the player has skipped the job that would have started it.
    /// </summary>
    private void FollowTriggers() => _context.Events.GameTrigger.OnActivate.Subscribe(id =>
    {
        if (_isScriptFiring || !HasScreen || !_triggerService.IsActivatedRAW(id))
            return;
        foreach (var door in Doors.Where(door => door.OpensBy(id) && door.IsShut(View)))
            Reveal(door).Forget("opening a door of the main screen");
    });

    /// <param name="Kind">How the door is closed.</param>
    /// <param name="Part">The door itself if it is hidden, or its lock.</param>
    /// <param name="Triggers">The triggers, each of which opens the door.</param>
    private sealed record Door(DoorKind Kind, Func<MainWindowFtueView, SceneObject> Part, params GameTriggerType[] Triggers)
    {
        public bool OpensBy(string id) => Triggers.Any(trigger => trigger.ID == id);

        public bool IsShut(MainWindowFtueView view) => Part(view).ActiveSelf == (Kind == DoorKind.Locked);
    }
}
