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
        new(DoorKind.Locked, view => view.BusinessLock, GameTriggers.BusinessUnlocked) { Opener = "BusinessUnlocked" },
        new(DoorKind.Hidden, view => view.Garage, GameTriggers.GarageUnlocked),
        new(DoorKind.Hidden, view => view.Bank, GameTriggers.CashbackUnlocked, GameTriggers.DepositsUnlocked),
        new(DoorKind.Locked, view => view.RelationsLock, GameTriggers.RelationsUnlocked),
        new(
            DoorKind.Locked,
            view => view.MiniGamesLock,
            GameTriggers.MiniGamesUnlocked,
            GameTriggers.MoneyGunUnlocked,
            GameTriggers.SlotsUnlocked,
            GameTriggers.DigGameUnlocked) { Opener = "DigGameUnlocked" },
        new(DoorKind.Hidden, view => view.DailyTasks, GameTriggers.DailyTasksUnlocked),
        new(DoorKind.Hidden, view => view.Achievments, GameTriggers.AchievmentsUnlocked),
        new(DoorKind.Hidden, view => view.GymButton, GameTriggers.GymUnlocked),
        new(DoorKind.Hidden, view => view.CardCollection, GameTriggers.CardCollectionUnlocked),
        new(DoorKind.Locked, view => view.AdLock, GameTriggers.AdButtonUnlocked) { Opener = "AdButton" },
        new(DoorKind.Hidden, view => view.IapShop, GameTriggers.IapShopButtonUnlocked),
        new(DoorKind.Hidden, view => view.AdCascade, GameTriggers.AdCascadeUnlocked),
    ];

    private const float WordsSeconds = 6;
    private const int ReadingMs = 3000;

    /// <summary>Until a bubble has shrunk away.</summary>
    private const int HushMs = 300;

    /// <summary>
    /// From here upwards words hang below their thing: above it are the counters, the goal or the doors that came before it.
    /// </summary>
    private const float SheetTo = -400;

    /// <summary>Below a door between these heights they would lie across a face.</summary>
    private const float FacesFrom = 100;
    private const float FacesTo = 340;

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

    private static bool IsSomebodySpeaking => World.Current.Registry.Find<ImageTextBubbleView>() is not null;

    /// <summary>He reads neither about another thing nor how long he will live.</summary>
    private bool CanListen => IsFree && !_dynamic.UI.IsExplaining && _mainDynamic.View.OrNull() is not { IsTellingOfEnd: true };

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

    /// <summary>Its lock is breaking, so it can be gone through.</summary>
    public static bool IsOpening(SceneObject overlay) => overlay.Placement.IsAnimating();

    /// <summary>
    /// Names the job that opens a door, in a note beside it. The doors of the opening have none, and the one that the goal asks for is
    /// about to open.
    /// </summary>
    public void TellWhenItOpens(Placement door, string? trigger)
    {
        if (trigger is null && _dynamic.Goal.Goal?.ProgressManager is { } goal
            && _services.MainScreenService.FindGoalTarget(goal.Target) == door)
            return;
        _api.PlaySound("ForbiddenAction", 0.6f);
        var opener = trigger is null ? null : FindOpener(trigger);
        _ui.ShowTooltip(new()
        {
            Target = door,
            Mirrored = door.CanvasPosition.X > 0,
            Text = opener is null ? Text("main_screen.door_later") : Text("main_screen.door_locked").Format(Text(opener.Title)),
        });
    }

    /// <summary>Which job opens this market. None when it is open: there are ways to it beside its door.</summary>
    public string? WhyShut(PropertyType market) =>
        FindOpener($"{market}Unlocked") is { } opener && opener.Level > _dynamic.Work.Level
            ? Text("main_screen.door_locked").Format(Text(opener.Title))
            : null;

    /// <summary>There are so many doors by now that most of them have gone behind this one.</summary>
    public void SayWhatDrawerIsFor(SceneObject drawer) =>
        SayBeside(drawer, "main_screen.drawer").Forget("saying where the other doors are");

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

    private Task Reveal(Door door)
    {
        if (door.Kind == DoorKind.Hidden)
            return DoUnlockObject(door.Part(View));
        door.Tile(View).SetActive(true);
        return Break(door.Part(View));
    }

    private void Set(Door door, bool isOpen)
    {
        var part = door.Part(View);
        if (door.Kind == DoorKind.Hidden)
        {
            part.SetActive(isOpen);
            return;
        }

        Lock(part, !isOpen);
        door.Tile(View).SetActive(isOpen || IsNear(door));
    }

    /// <summary>The locks at the sides come one by one, too: each with the job before the one that opens it.</summary>
    private bool IsNear(Door door) =>
        door.Opener is null || FindOpener(door.Opener) is not { } opener || opener.Level <= _dynamic.Work.Level + 1;

    private void ShowNextLocks()
    {
        if (!HasScreen || !HaveState(State.Completed))
            return;
        foreach (var door in Doors.Where(door => door.Kind == DoorKind.Locked && door.IsShut(View)))
            door.Tile(View).SetActive(IsNear(door));
    }

    /// <summary>One sentence beside a door that nothing else explains.</summary>
    /// <param name="trigger">That of the door.</param>
    /// <param name="above">Room for a hand that points at the door.</param>
    private Task SayWhatFor(GameTriggerType trigger, float above = 0) => HasScreen
        ? SayBeside(Doors.First(door => door.OpensBy(trigger.ID)).Tile(View), $"main_screen.new.{trigger.ID}", above)
        : Task.CompletedTask;

    /// <summary>
    /// Nothing is explained over words that are still read. A remark of the hero would stay until the next tap, so it goes then.
    /// </summary>
    private async Task WaitForSilence()
    {
        await Until(() => CanListen);
        while (IsSomebodySpeaking)
        {
            await Wait(ReadingMs);
            _api.Persona.EndRemark();
            await Wait(HushMs);
            await Until(() => CanListen);
        }
    }

    /// <summary>
    /// As soon as the player is there to read it. There is one bubble, and two jobs may have been taken in a row.
    /// </summary>
    /// <param name="tile">What they are about.</param>
    /// <param name="text">The key of the words.</param>
    /// <param name="above">Room between the two.</param>
    /// <param name="seconds">How long they stay.</param>
    /// <param name="onTurn">What happens when they come.</param>
    private async Task SayBeside(SceneObject tile, string text, float above = 0, float seconds = WordsSeconds, Action? onTurn = null)
    {
        if (!IsGuided || !HasScreen)
            return;
        await WaitForSilence();
        onTurn?.Invoke();
        Greet(tile);
        _ui.ShowTooltip(new()
        {
            Target = tile.Placement,
            Mirrored = tile.Placement.CanvasPosition.X > 0,
            HangsBelow = static height => height is (> SheetTo and < FacesFrom) or > FacesTo,
            LocalPosition = new(0, above, 0),
            Text = Text(text),
            Duration = seconds,
        });
        RepeatIfCutShort().Forget("saying again what a door is for");

        async Task RepeatIfCutShort()
        {
            var bubble = _dynamic.UI.Tooltip;
            await Until(() => bubble is not { Object.ActiveSelf: true });
            if (bubble is { IsCutShort: true })
                await SayBeside(tile, text, above, seconds);
        }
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
        /// <summary>What the job that opens it writes; for a lock that isn't shown long before.</summary>
        public string? Opener { get; init; }

        public SceneObject Tile(MainWindowFtueView view) => Kind == DoorKind.Hidden ? Part(view) : Part(view).Parent!;

        public bool OpensBy(string id) => Triggers.Any(trigger => trigger.ID == id);

        public bool IsShut(MainWindowFtueView view) => Part(view).ActiveSelf == (Kind == DoorKind.Locked);
    }
}
