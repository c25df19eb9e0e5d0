using System.Numerics;

namespace Tovlin.Device;

/// <summary>The finger that shows where to tap. There is one; it lies in the view that it points into, and leaves it in time.</summary>
public sealed class TapFingerView : Behaviour
{
    /// <summary>What taps the air, with its fingertip on the middle of this object.</summary>
    public Placement Hand = null!;

    /// <summary>Holds the hand at the edge of the target, and mirrors it.</summary>
    public Placement Arm = null!;

    private const float HandLength = 300;

    /// <summary>A share of the target's height: who taps where the fingertip is must not miss it.</summary>
    private const float Overlap = 0.25f;
    private const float FarthestFromMiddle = 80;

    /// <summary>So many times as wide as it is high: there are words or a number in the middle, and the hand lies beside them.</summary>
    private const float Wide = 4;

    private SceneObject? _home;
    private Sequence? _taps;
    private Placement? _target;

    /// <summary>Counts how often it was told to point, so that who has borrowed it knows whether it is still his.</summary>
    public int Turn { get; private set; }

    /// <summary>What it points at; none while it rests.</summary>
    public Placement? Target => Object.ActiveSelf ? _target : null;

    /// <summary>Points at something, over everything else in its view.</summary>
    public void PointAt(Placement target, float scale)
    {
        _home ??= Object.Parent;
        var view = target.Object.GetInParents<TypedView>()?.Object ?? target.Object;
        view.GetOrAdd<Lender>().Finger = this;
        Object.SetParent(view);
        Object.MoveLast();
        Placement.LocalScale = new(scale);
        Placement.CanvasPosition = target.ToCanvas(target.Rect.Center);
        _target = target;
        Turn++;
        Follow();
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>Hides it where it has no view to end with.</summary>
    public void GoHome()
    {
        Hide();
        if (_home.Exists())
            Object.SetParent(_home);
    }

    protected override void OnEnabled()
    {
        var rest = Hand.AnchoredPosition;
        var away = rest + new Vector2(34, -46);
        _taps = new Sequence()
            .Append(Hand.MoveTo(away, 0.3f, Ease.OutQuad).Calmly())
            .Wait(0.15)
            .Append(Hand.MoveTo(rest, 0.18f, Ease.InQuad).Calmly())
            .Append(Hand.ScaleTo(0.9f, 0.08f).ThereAndBack().Calmly())
            .Wait(0.25)
            .Loop()
            .OnKill(() => (Hand.AnchoredPosition, Hand.LocalScale) = (rest, Vector3.One));
    }

    protected override void OnDisabled() => _taps?.Kill();

    protected override void OnLateFrame() => Follow();

    /// <summary>The hand comes from where the screen has room, and leaves the words and the picture of its target free.</summary>
    private void Follow()
    {
        if (_target is not { Object.IsActive: true } target)
            return;
        var middle = target.ToCanvas(target.Rect.Center);
        if (Vector2.Distance(middle, Placement.CanvasPosition) > 0.5f)
            Placement.CanvasPosition = middle;
        var scale = Placement.LocalScale.X;
        var aside = target.Width > Wide * target.Height ? target.Width / 4 : 0;
        var room = World.CanvasSize / 2 - new Vector2(middle.X + aside, -middle.Y);
        var way = Math.Clamp(target.Height * (0.5f - Overlap), 0, FarthestFromMiddle);
        var side = new Vector3(room.X < HandLength * scale ? -1 : 1, room.Y < way + HandLength * scale ? -1 : 1, 1);
        (Arm.LocalScale, Arm.AnchoredPosition) = (side, new(aside / scale, -side.Y * way / scale));
    }

    /// <summary>Gives the finger back when the object ends on which it lies.</summary>
    private sealed class Lender : Component
    {
        public TapFingerView? Finger { get; set; }

        protected override void OnDetached()
        {
            if (Finger.Exists() && Finger.Object.Parent == Object)
                Finger.GoHome();
        }
    }

    /// <param name="Target">What is to be pressed.</param>
    public sealed record Data(Button Target);
}
