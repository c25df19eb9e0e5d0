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
    private UIDynamicData _ui = null!;
    private bool _isOpen;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _ui) = (api, context.DynamicData.UI);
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
        var count = CountDoors();

        // It comes with a new door. When the whole screen comes, there is nothing new about it.
        if ((_count, count) == (Few, Few + 1))
            api.Ftue.SayWhatDrawerIsFor(DrawerButton.Object);
        _count = count;
        var isNeeded = count > Few;
        _isOpen &= isNeeded && api.Ui.IsMainScreen;
        DrawerButton.Object.SetActive(isNeeded);
        DrawerIcon.Object.SetActive(!_isOpen);
        CloseIcon.Object.SetActive(_isOpen);
        var isHeard = true;
        foreach (var column in _columns)
            isHeard &= Arrange(column, areAllSeen: _isOpen || !isNeeded);
        DrawerAlert.SetState(!isHeard);
    }

    /// <summary>Returns whether all that call can be seen.</summary>
    private bool Arrange(Column column, bool areAllSeen)
    {
        var (calling, isHeard) = (0, true);
        var drawer = MiddleOf(DrawerButton.Object.Parent!) - MiddleOf(column.Object);
        foreach (var door in column.Doors)
        {
            if (areAllSeen)
            {
                door.ComeOut(door.Home);
            }
            else if (IsPointedAt(door) || (door.IsCalling && calling < MostCalling))
            {
                door.ComeOut(column.Places[calling++]);
            }
            else
            {
                isHeard &= !door.IsCalling;
                door.GoIn(drawer);
            }
        }

        return isHeard;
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
        _ui.Tooltip.OrNull()?.Hide();
    }

    private bool IsPointedAt(Door door) => door.Holds(_ui.TapFinger.OrNull()?.Target) || door.Holds(_ui.Tooltip.OrNull()?.Target);

    /// <param name="column">The object round them.</param>
    /// <param name="doors">Who may call first comes first.</param>
    private sealed class Column(SceneObject column, Door[] doors)
    {
        public SceneObject Object => column;

        public Door[] Doors => doors;

        /// <summary>From top to bottom.</summary>
        public Vector2[] Places { get; } = [.. doors.Select(door => door.Home).OrderByDescending(home => home.Y)];
    }

    private sealed class Door(SceneObject place)
    {
        private readonly Group _group = place.GetOrAdd<Group>();
        private readonly SceneObject[] _tiles = [.. place.Children];
        private readonly AlertView? _mark = place.GetInChildren<AlertView>(includeInactive: true);
        private Vector2? _at;

        /// <summary>Its own place in the column, where a thumb finds it.</summary>
        public Vector2 Home { get; } = place.Placement.AnchoredPosition;

        public bool IsThere => Array.Exists(_tiles, static tile => tile.ActiveSelf);

        public bool IsCalling => IsThere && _mark is { IsCalling: true };

        public bool IsAt(SceneObject other) => other == place;

        public bool Holds(Placement? thing) => thing?.Object.IsInside(place) == true;

        public void ComeOut(Vector2 to) => Move(to, isSeen: true);

        /// <summary>Into the drawer, so that what the player gets for a door flies there.</summary>
        public void GoIn(Vector2 drawer) => Move(drawer, isSeen: false);

        private void Move(Vector2 to, bool isSeen)
        {
            if (_at == to && _group.BlocksPointer == isSeen)
                return;

            // At first it isn't there yet, and has no way to go.
            var seconds = _at is null ? 0 : MoveTime;
            _at = to;
            _group.BlocksPointer = isSeen;
            _group.FadeTo(isSeen ? 1 : 0, seconds);
            place.Placement.MoveTo(to, seconds, Ease.OutQuad);
        }
    }
}
