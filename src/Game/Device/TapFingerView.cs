using System.Numerics;

namespace Tovlin.Device;

/// <summary>
/// The finger that shows the player where to tap. There is only one. It lies in the view of its target, and leaves it before the view ends.
/// </summary>
public sealed class TapFingerView : Behaviour
{
    /// <summary>The hand, which makes the tapping movement. Its fingertip rests on the middle of this object.</summary>
    public Placement Hand = null!;

    /// <summary>Holds the hand at the edge of the target, and mirrors it.</summary>
    public Placement Arm = null!;

    private const float HandLength = 300;

    /// <summary>
    /// How far the fingertip reaches into the target, as a share of its height, so that a player who taps there doesn't miss it.
    /// </summary>
    private const float Overlap = 0.25f;
    private const float FarthestFromMiddle = 80;

    /// <summary>
    /// A target that is this many times as wide as high has a text or a number in its middle, so the hand lies beside it.
    /// </summary>
    private const float WideRatio = 4;

    private SceneObject? _home;
    private Sequence? _taps;
    private Placement? _target;

    /// <summary>Counts the calls of <see cref="PointAt"/>. So a caller can tell whether another one has used the finger since.</summary>
    public int Turn { get; private set; }

    /// <summary>The target; null while the finger is hidden.</summary>
    public Placement? Target => Object.ActiveSelf ? _target : null;

    /// <summary>Points at something, on top of everything else in its view.</summary>
    public void PointAt(Placement target, float scale)
    {
        _home ??= Object.Parent;
        var view = target.Object.GetInParents<TypedView>()?.Object ?? target.Object;
        view.GetOrAdd<FingerHolder>().Finger = this;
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

    /// <summary>Hides the finger and takes it out of the view, so that it isn't destroyed together with the view.</summary>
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

    /// <summary>
    /// Keeps the finger on its target. The hand lies where the screen has room, and doesn't cover the target's text or picture.
    /// </summary>
    private void Follow()
    {
        if (_target is not { Object.IsActive: true } target)
            return;
        var middle = target.ToCanvas(target.Rect.Center);
        if (Vector2.Distance(middle, Placement.CanvasPosition) > 0.5f)
            Placement.CanvasPosition = middle;
        var scale = Placement.LocalScale.X;
        var aside = target.Width > WideRatio * target.Height ? target.Width / 4 : 0;
        var room = World.CanvasSize / 2 - new Vector2(middle.X + aside, -middle.Y);
        var fromMiddle = Math.Clamp(target.Height * (0.5f - Overlap), 0, FarthestFromMiddle);
        var side = new Vector3(room.X < HandLength * scale ? -1 : 1, room.Y < fromMiddle + HandLength * scale ? -1 : 1, 1);
        (Arm.LocalScale, Arm.AnchoredPosition) = (side, new(aside / scale, -side.Y * fromMiddle / scale));
    }

    /// <summary>Puts the finger back when the object in which it lies ends.</summary>
    private sealed class FingerHolder : Component
    {
        public TapFingerView? Finger { get; set; }

        protected override void OnDetached()
        {
            if (Finger.Exists() && Finger.Object.Parent == Object)
                Finger.GoHome();
        }
    }

    /// <param name="Target">The button to press.</param>
    public sealed record Data(Button Target);
}
