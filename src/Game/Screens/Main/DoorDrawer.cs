using System.Numerics;

namespace Tovlin.Screens.Main;

/// <summary>
/// The doors at both sides of the room. A few stand open there. Of many, only those are seen behind which something waits, and the
/// others come out of a drawer when they are wanted: a player looks at his room for hours, and at most doors once a day.
/// One that stands there keeps its place, because his hand knows it.
/// </summary>
public sealed class DoorDrawer : GameBehaviour
{
    /// <summary>So many leave the room as it is.</summary>
    private const int Few = 4;

    /// <summary>So many may call at each side at once; a mark on the drawer tells of the others.</summary>
    private const int MostCalling = 2;

    private const float MoveTime = 0.25f;

    /// <summary>Seconds. Who has seen a door calls it to mind, and reaches for it where it stood.</summary>
    private const double StayTime = 60;

    /// <summary>Seconds without a touch. Who taps at shorter intervals knows by heart where the next door is.</summary>
    private const double CalmTime = 3;

    public SceneObject[] SideDoors = null!;

    /// <summary>
    /// The places of doors that come and go. Each is kept free for its own, so whoever waits is always seen, and leaves no hole.
    /// </summary>
    public SceneObject[] PassingDoors = null!;
    public UIButton DrawerButton = null!;
    public Image DrawerIcon = null!;
    public Image CloseIcon = null!;
    public AlertView DrawerAlert = null!;

    private Column[] _columns = [];
    private int _count;
    private GameApi? _api;
    private DynamicData _data = null!;
    private GoalEntity? _goal;
    private Placement? _goalTarget;
    private bool _isOpen;
    private bool _wasOpen;
    private double _lastTouch = double.NegativeInfinity;

    /// <summary>When the player last saw the doors.</summary>
    private double _lastSeen = double.NegativeInfinity;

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
        _columns = [.. SideDoors.Select(column =>
        {
            var places = column.Children.Where(place => place != DrawerButton.Object);
            var doors = places.ToLookup(PassingDoors.Contains, place => new Door(place));
            return new Column(column, [.. doors[false]], [.. doors[true]]);
        })];
    }

    protected override void OnFrame()
    {
        if (_api is not { } api)
            return;
        if (World.Input.IsHeld())
            _lastTouch = Time.RealElapsed;
        var isSeen = api.Ui.IsMainScreen;
        if (isSeen)
            _lastSeen = Time.RealElapsed;
        var count = CountDoors();

        // The drawer comes and goes with a door, and moves all others. So the hand has to be away.
        var isDrawerDue = _count > 0 && count > Few != _count > Few;
        if (isDrawerDue && isSeen && _isOpen == _wasOpen && Time.RealElapsed - _lastTouch < CalmTime)
            return;

        // It comes with a new door. When the whole screen comes, there is nothing new about it.
        if ((_count, count) == (Few, Few + 1))
            api.Ftue.SayWhatDrawerIsFor(DrawerButton.Object);
        var isNeeded = count > Few;
        var isNew = isNeeded && _count <= Few;
        _count = count;
        _isOpen &= isNeeded && isSeen;
        DrawerButton.Object.SetActive(isNeeded);
        DrawerIcon.Object.SetActive(!_isOpen);
        CloseIcon.Object.SetActive(_isOpen);
        FindGoalTarget();

        // When he has been away for long he looks anew.
        var isForgotten = isNew || Time.RealElapsed - _lastSeen > StayTime;
        var (slides, areAllSeen, isHeard) = (isNew || _isOpen != _wasOpen, _isOpen || !isNeeded, true);
        _wasOpen = _isOpen;
        foreach (var column in _columns)
        {
            if (isForgotten)
                column.TidyUp();
            if (!areAllSeen)
                isHeard &= ChooseFrom(column);
            var drawer = MiddleOf(DrawerButton.Object.Parent!) - MiddleOf(column.Object);
            foreach (var door in column.Doors)
                door.GoTo(areAllSeen ? door.Home : door.Place, drawer, slides);
            foreach (var door in column.PassingDoors)
                door.GoTo(areAllSeen || door.IsCalling || IsPointedAt(door) ? door.Home : null, drawer, slides);
        }

        DrawerAlert.SetState(!isHeard);
    }

    /// <summary>Gives places to those that are wanted. Returns whether all that call have one.</summary>
    private bool ChooseFrom(Column column)
    {
        var isHeard = true;
        foreach (var door in column.Doors)
        {
            var isPointedAt = IsPointedAt(door);
            if (isPointedAt)
                door.Pointed = Time.RealElapsed;
            if (!door.IsThere || (door.Place is not null && !door.IsWanted && column.CanSpare(door)))
                door.Place = null;
            else if (door.Place is null && (isPointedAt || (door.IsCalling && column.HasRoomFor(door))))
                door.Place = column.FreePlaceFor(door);
            if (door is { IsCalling: true, Place: not null })
                door.Called = Time.RealElapsed;
            isHeard &= !door.IsCalling || door.Place is not null;
        }

        return isHeard;
    }

    /// <summary>What the goal asks for is the next thing that the player looks for.</summary>
    private void FindGoalTarget()
    {
        if (_data.MainScreen.View is not { } view || _goal == _data.Goal.Goal)
            return;
        _goal = _data.Goal.Goal;
        _goalTarget = _goal?.ProgressManager is { } manager ? view.FindGoalTarget(manager.Target) : null;
    }

    private static Vector2 MiddleOf(SceneObject column) => column.Placement.ToCanvas(column.Placement.Rect.Center);

    private int CountDoors()
    {
        var count = 0;
        foreach (var column in _columns)
        {
            foreach (var door in column.Doors)
                count += door.IsThere ? 1 : 0;
        }

        return count;
    }

    private void Toggle()
    {
        _isOpen = !_isOpen;
        _data.UI.Tooltip.OrNull()?.Hide();
    }

    private bool IsPointedAt(Door door) =>
        door.Holds(_goalTarget.OrNull())
            || door.Holds(_data.UI.TapFinger.OrNull()?.Target) || door.Holds(_data.UI.Tooltip.OrNull()?.Target);

    /// <param name="column">The object round them.</param>
    /// <param name="doors">Who may call first comes first.</param>
    /// <param name="passingDoors">They stand only at home.</param>
    private sealed class Column(SceneObject column, Door[] doors, Door[] passingDoors)
    {
        /// <summary>From top to bottom.</summary>
        private readonly Vector2[] _places = [.. doors.Select(door => door.Home).OrderByDescending(home => home.Y)];

        public SceneObject Object => column;

        public Door[] Doors => doors;

        public Door[] PassingDoors => passingDoors;

        /// <summary>Between others there is always room for one more.</summary>
        private bool HasRoom => FindFree() < Math.Max(CountStanding(), MostCalling);

        /// <summary>Whoever calls has time to wait until no hand reaches for the door that stood there.</summary>
        public bool HasRoomFor(Door newcomer) => HasRoom && !HasJustBeenLeft(_places[FindFree()], newcomer);

        /// <summary>The topmost at which no door stands or has just stood. There are as many as doors.</summary>
        public Vector2 FreePlaceFor(Door newcomer)
        {
            foreach (var place in _places)
            {
                if (DoorAt(place) is null && !HasJustBeenLeft(place, newcomer))
                    return place;
            }

            return _places[^1];
        }

        /// <summary>The last one leaves no hole. Any other stays until somebody who calls needs its place.</summary>
        public bool CanSpare(Door door)
        {
            var (isLast, isSomebodyWaiting) = (true, false);
            foreach (var other in doors)
            {
                isLast &= !(other.Place?.Y < door.Place?.Y);
                isSomebodyWaiting |= other is { IsCalling: true, Place: null };
            }

            return isLast || (isSomebodyWaiting && !HasRoom);
        }

        /// <summary>Only those stay that are still wanted, in their order and without a hole.</summary>
        public void TidyUp()
        {
            var calling = 0;
            foreach (var door in doors)
            {
                var isAmongFirst = door.IsCalling && calling++ < MostCalling;
                if (!isAmongFirst && !door.IsPointedOut)
                    door.Place = null;
                door.ForgetLeaving();
            }

            var next = 0;
            foreach (var place in _places)
                DoorAt(place)?.Place = _places[next++];
        }

        private int CountStanding()
        {
            var count = 0;
            foreach (var door in doors)
                count += door.Place is null ? 0 : 1;
            return count;
        }

        private int FindFree()
        {
            var index = 0;
            while (index < _places.Length - 1 && DoorAt(_places[index]) is not null)
                index++;
            return index;
        }

        private Door? DoorAt(Vector2 place)
        {
            foreach (var door in doors)
            {
                if (door.Place == place)
                    return door;
            }

            return null;
        }

        private bool HasJustBeenLeft(Vector2 place, Door newcomer)
        {
            foreach (var door in doors)
            {
                if (door != newcomer && door.HasJustLeft(place))
                    return true;
            }

            return false;
        }
    }

    private sealed class Door(SceneObject place)
    {
        private readonly Group _group = place.GetOrAdd<Group>();
        private readonly SceneObject[] _tiles = [.. place.Children];
        private readonly AlertView? _mark = place.GetInChildren<AlertView>(includeInactive: true);
        private Vector2? _at;
        private (Vector2? Place, double Time) _left;

        /// <summary>Its own place in the column, where a thumb finds it.</summary>
        public Vector2 Home { get; } = place.Placement.AnchoredPosition;

        /// <summary>Where it stands while the drawer is shut; none when it is in there.</summary>
        public Vector2? Place { get; set; }

        /// <summary>Another door there would get the tap that was meant for this one.</summary>
        public bool HasJustLeft(Vector2 place) => _left.Place == place && Time.RealElapsed - _left.Time < CalmTime;

        /// <summary>Nobody has seen it go.</summary>
        public void ForgetLeaving() => _left = default;

        /// <summary>When something last pointed at it: he may still come for it when he has been elsewhere.</summary>
        public double Pointed { get; set; } = double.NegativeInfinity;

        /// <summary>When it last called while he could see it.</summary>
        public double Called { get; set; } = double.NegativeInfinity;

        public bool IsPointedOut => IsThere && Time.RealElapsed - Pointed < StayTime;

        public bool IsWanted => IsPointedOut || Time.RealElapsed - Called < StayTime;

        public bool IsThere => Array.Exists(_tiles, static tile => tile.ActiveSelf);

        public bool IsCalling => IsThere && _mark is { IsCalling: true };

        public bool Holds(Placement? thing) => thing?.Object.IsInside(place) == true;

        /// <param name="to">None sends it into the drawer, so that what the player gets for it flies there.</param>
        /// <param name="drawer">Where that is.</param>
        /// <param name="slides">Otherwise it is there at once, and a tap finds it where it is seen.</param>
        public void GoTo(Vector2? to, Vector2 drawer, bool slides)
        {
            if (_at == (to ?? drawer))
                return;
            if (to is null && !slides && _at is not null)
            {
                FadeAway(drawer);
                return;
            }

            _group.BlocksPointer = to is not null;
            Move(to ?? drawer, slides, isSeen: to is not null);
        }

        /// <summary>Until it can no longer be seen a tap still goes through it.</summary>
        private void FadeAway(Vector2 drawer)
        {
            _left = (_at, Time.RealElapsed);
            _at = drawer;
            _group.FadeTo(0, MoveTime).OnComplete(() =>
            {
                _group.BlocksPointer = false;
                place.Placement.AnchoredPosition = drawer;
            });
        }

        private void Move(Vector2 to, bool slides, bool isSeen)
        {
            // At first it isn't there yet, and has no way to go.
            var seconds = _at is null ? 0 : MoveTime;
            _at = to;
            _group.FadeTo(isSeen ? 1 : 0, seconds);
            place.Placement.MoveTo(to, slides ? seconds : 0, Ease.OutQuad);
        }
    }
}
