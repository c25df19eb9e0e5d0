using System.Numerics;

namespace Tovlin.Screens.Main;

/// <summary>
/// The doors at both sides of the room. A few stand open there. Of many, only those are seen behind which something waits, and the
/// others come out of a drawer when they are wanted: a player looks at his room for hours, and at most doors once a day.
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

    /// <summary>Seconds without a touch. He only looks on, so doors may move up under his eyes.</summary>
    private const double IdleTime = 10;

    public SceneObject[] SideDoors = null!;

    /// <summary>The places of doors that come and go, and make no others move.</summary>
    public SceneObject[] PassingDoors = null!;
    public UIButton DrawerButton = null!;
    public Image DrawerIcon = null!;
    public Image CloseIcon = null!;
    public AlertView DrawerAlert = null!;

    private Column[] _columns = [];
    private Door[] _lasting = [];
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
            new Column(column, [.. column.Children.Where(place => place != DrawerButton.Object).Select(place => new Door(place))]))];
        _lasting = [.. _columns.SelectMany(column => column.Doors).Where(door => !Array.Exists(PassingDoors, door.IsAt))];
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

        // A door that the player can see may be the one that he is about to tap, and when he comes back from a page he reaches for it
        // where it was. So they move only by his own hand, or when he has been away for so long that he looks anew. One that has gone
        // leaves a hole, which closes as soon as nobody sees it or reaches for anything.
        var isMoving = isNew || _isOpen != _wasOpen;
        _wasOpen = _isOpen;
        var (isHeard, secondsAway) = (true, Time.RealElapsed - _lastSeen);
        var haveHoles = isNeeded && !_isOpen;
        var isHidden = haveHoles && (IsBehindPage(secondsAway) || HasMadeRoom());
        var isIdle = haveHoles && isSeen && Time.RealElapsed - _lastTouch > IdleTime;
        foreach (var column in _columns)
        {
            if (isMoving || secondsAway > StayTime)
                column.Clear();
            else if (isHidden || (isIdle && column.IsSettled))
                column.CloseUp(slides: !isHidden);
            isHeard &= Arrange(column, areAllSeen: _isOpen || !isNeeded, isMoving);
        }

        DrawerAlert.SetState(!isHeard);
    }

    /// <summary>Who is back at once still knows where the next door was. Behind a dialog they can be seen.</summary>
    private bool IsBehindPage(double secondsAway) =>
        secondsAway > CalmTime && _data.UI.CurrentOpenTypedViewCell.Value is BaseScreenWindowView and not OverlayWindowView;

    /// <summary>For a visitor all doors go. On their way back they can hardly be seen yet.</summary>
    private bool HasMadeRoom() => Array.TrueForAll(_columns, static column => column.Object.Get<Group>() is { Alpha: < 0.5f });

    /// <summary>Returns whether all that call can be seen.</summary>
    private bool Arrange(Column column, bool areAllSeen, bool isMoving)
    {
        var (standing, isHeard) = (column.CountStanding(), true);
        var drawer = MiddleOf(DrawerButton.Object.Parent!) - MiddleOf(column.Object);
        foreach (var door in column.Doors)
        {
            if (areAllSeen)
            {
                door.ComeOut(door.Home, isMoving);
                continue;
            }

            if (IsPointedAt(door))
                door.Pointed = Time.RealElapsed;
            else if (door.IsCalling && (door.Place is not null || standing < MostCalling))
                door.Called = Time.RealElapsed;
            if (door.IsThere && Time.RealElapsed - Math.Max(door.Pointed, door.Called) < StayTime)
            {
                standing += door.Place is null ? 1 : 0;
                door.ComeOut(door.Place ?? column.FreePlaceFor(door), isMoving);
            }
            else
            {
                isHeard &= !door.IsCalling;
                door.GoIn(drawer, isMoving);
            }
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
        foreach (var door in _lasting)
            count += door.IsThere ? 1 : 0;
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
    private sealed class Column(SceneObject column, Door[] doors)
    {
        /// <summary>From top to bottom.</summary>
        private readonly Vector2[] _places = [.. doors.Select(door => door.Home).OrderByDescending(home => home.Y)];

        public SceneObject Object => column;

        public Door[] Doors => doors;

        /// <summary>No door has gone lately: he may still reach for it.</summary>
        public bool IsSettled => !Array.Exists(doors, static door => door.HasLeftWithin(IdleTime));

        /// <summary>The topmost at which no door stands. There are as many as doors.</summary>
        public Vector2 FreePlaceFor(Door newcomer)
        {
            foreach (var place in _places)
            {
                if (!IsTaken(place, newcomer))
                    return place;
            }

            return _places[^1];
        }

        /// <summary>The doors stay in their order, without a hole between them.</summary>
        public void CloseUp(bool slides)
        {
            var next = 0;
            foreach (var place in _places)
            {
                if (DoorAt(place) is { } door)
                    door.ComeOut(_places[next++], slides);
            }

            foreach (var door in doors)
                door.ForgetLeaving();
        }

        /// <summary>Whoever comes out next begins at the top again.</summary>
        public void Clear()
        {
            foreach (var door in doors)
                (door.Place, door.Called) = (null, double.NegativeInfinity);
        }

        public int CountStanding()
        {
            var count = 0;
            foreach (var door in doors)
                count += door.Place is null ? 0 : 1;
            return count;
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

        private bool IsTaken(Vector2 place, Door newcomer)
        {
            foreach (var door in doors)
            {
                if (door.Place == place || (door != newcomer && door.HasJustLeft(place)))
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

        /// <summary>Where it stands; none while it is in the drawer.</summary>
        public Vector2? Place { get; set; }

        /// <summary>Another door there would get the tap that was meant for this one.</summary>
        public bool HasJustLeft(Vector2 place) => _left.Place == place && HasLeftWithin(CalmTime);

        public bool HasLeftWithin(double seconds) => _left.Place is not null && Time.RealElapsed - _left.Time < seconds;

        /// <summary>Nobody has seen it go.</summary>
        public void ForgetLeaving() => _left = default;

        /// <summary>When something last pointed at it: he may still come for it when he has been elsewhere.</summary>
        public double Pointed { get; set; } = double.NegativeInfinity;

        /// <summary>When it last called while he could see it.</summary>
        public double Called { get; set; } = double.NegativeInfinity;

        public bool IsThere => Array.Exists(_tiles, static tile => tile.ActiveSelf);

        public bool IsCalling => IsThere && _mark is { IsCalling: true };

        public bool IsAt(SceneObject other) => other == place;

        public bool Holds(Placement? thing) => thing?.Object.IsInside(place) == true;

        /// <param name="to">Its place.</param>
        /// <param name="slides">Otherwise it is there at once, and a tap finds it where it is seen.</param>
        public void ComeOut(Vector2 to, bool slides)
        {
            Place = to;
            if (_at == to)
                return;
            _group.BlocksPointer = true;
            Move(to, slides, isSeen: true);
        }

        /// <summary>Into the drawer, so that what the player gets for a door flies there.</summary>
        public void GoIn(Vector2 drawer, bool slides)
        {
            Place = null;
            if (_at == drawer)
                return;
            if (!slides && _at is not null)
            {
                FadeAway(drawer);
                return;
            }

            _group.BlocksPointer = false;
            Move(drawer, slides, isSeen: false);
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
