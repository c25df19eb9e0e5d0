using System.Numerics;

namespace Tovlin.Screens.Main;

/// <summary>
/// The doors at both sides of the room. Each has a place of its own for all lives, where no other ever stands, because a hand learns
/// places and not pictures. The first of a life and that of every day always stand open. Of many, the others wait in a drawer and
/// only come out to their places while it is open, or while something points at them. A mark tells that one of them calls.
/// </summary>
public sealed class DoorDrawer : GameBehaviour
{
    /// <summary>So many leave the room as it is.</summary>
    private const int Few = 4;

    private const float MoveTime = 0.25f;

    /// <summary>Seconds. Who was shown a door may come for it when he has been elsewhere.</summary>
    private const double StayTime = 60;

    public SceneObject[] SideDoors = null!;

    /// <summary>The places of doors that never go into the drawer.</summary>
    public SceneObject[] OpenDoors = null!;

    /// <summary>The places of doors that come and go: they bring no drawer, and whoever waits there is always seen.</summary>
    public SceneObject[] PassingDoors = null!;
    public UIButton DrawerButton = null!;
    public Image DrawerIcon = null!;
    public Image CloseIcon = null!;
    public AlertView DrawerAlert = null!;

    private Door[] _doors = [];
    private GameApi? _api;
    private DynamicData _data = null!;
    private GoalEntity? _goal;
    private Placement? _goalTarget;
    private bool _isOpen;
    private bool _wasOpen;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _data) = (api, context.DynamicData);
        DrawerButton.ReBind(Toggle);
    }

    public void Close() => _isOpen = false;

    protected override void OnWake()
    {
        base.OnWake();
        _doors = [.. SideDoors.SelectMany(column => column.Children).Where(place => place != DrawerButton.Object).Select(place =>
            new Door(place, OpenDoors.Contains(place), PassingDoors.Contains(place)))];
    }

    protected override void OnFrame()
    {
        if (_api is not { } api)
            return;
        var count = CountDoors();
        FindGoalTarget();
        SeeWhoIsPointedAt();
        var isNeeded = count > Few;
        var isCalled = Array.Exists(_doors, static door => door is { IsCalling: true, StandsOutside: false });

        // Who has been through one door and is back finds it open as long as another calls.
        _isOpen &= isNeeded && (isCalled || api.Ui.IsMainScreen);
        DrawerButton.Object.SetActive(isNeeded);
        DrawerIcon.Object.SetActive(!_isOpen);
        CloseIcon.Object.SetActive(_isOpen);
        DrawerAlert.SetState(isNeeded && !_isOpen && isCalled);
        var (drawer, slides) = (MiddleOf(DrawerButton.Object.Parent!), _isOpen != _wasOpen);
        _wasOpen = _isOpen;
        foreach (var door in _doors)
            door.Show(_isOpen || !isNeeded || door.StandsOutside, drawer, slides);
    }

    private static Vector2 MiddleOf(SceneObject column) => column.Placement.ToCanvas(column.Placement.Rect.Center);

    /// <summary>What the goal asks for is the next thing that the player looks for.</summary>
    private void FindGoalTarget()
    {
        if (_data.MainScreen.View is not { } view || _goal == _data.Goal.Goal)
            return;
        _goal = _data.Goal.Goal;
        _goalTarget = _goal?.ProgressManager is { } manager ? view.FindGoalTarget(manager.Target) : null;
    }

    private int CountDoors()
    {
        var count = 0;
        foreach (var door in _doors)
            count += door is { IsThere: true, IsPassing: false } ? 1 : 0;
        return count;
    }

    private void SeeWhoIsPointedAt()
    {
        foreach (var door in _doors)
        {
            if (IsPointedAt(door))
                door.Pointed = Time.RealElapsed;
        }
    }

    private void Toggle() => _isOpen = !_isOpen;

    private bool IsPointedAt(Door door) =>
        door.Holds(_goalTarget.OrNull())
            || door.Holds(_data.UI.TapFinger.OrNull()?.Target) || door.Holds(_data.UI.Tooltip.OrNull()?.Target);

    private sealed class Door(SceneObject place, bool isAlwaysOpen, bool isPassing)
    {
        private readonly Group _group = place.GetOrAdd<Group>();
        private readonly SceneObject[] _tiles = [.. place.Children];
        private readonly AlertView? _mark = place.GetInChildren<AlertView>(includeInactive: true);
        private readonly Vector2 _home = place.Placement.AnchoredPosition;
        private Vector2? _at;

        public bool IsPassing => isPassing;

        /// <summary>When something last pointed at it.</summary>
        public double Pointed { get; set; } = double.NegativeInfinity;

        public bool StandsOutside => isAlwaysOpen || (isPassing && IsCalling) || Time.RealElapsed - Pointed < StayTime;

        public bool IsThere => Array.Exists(_tiles, static tile => tile.ActiveSelf);

        public bool IsCalling => IsThere && _mark is { IsCalling: true };

        public bool Holds(Placement? thing) => thing?.Object.IsInside(place) == true;

        /// <param name="isOutside">Otherwise it is in the drawer, so that what the player gets for it flies there.</param>
        /// <param name="drawer">The middle of the column that it tops.</param>
        /// <param name="slides">Otherwise it comes out at once, and a tap finds it where it is seen.</param>
        public void Show(bool isOutside, Vector2 drawer, bool slides)
        {
            var to = isOutside ? _home : drawer - MiddleOf(place.Parent!);
            if (_at == to)
                return;

            // At first it isn't there yet, and has no way to go.
            var seconds = _at is null ? 0 : MoveTime;
            _at = to;
            _group.BlocksPointer = isOutside;
            _group.FadeTo(isOutside ? 1 : 0, seconds);
            place.Placement.MoveTo(to, slides || !isOutside ? seconds : 0, Ease.OutQuad);
        }
    }
}
