using System.Numerics;

namespace Tovlin.Device;

/// <summary>The finger that shows where to tap. There is one; it lies in the view that it points into, and leaves it in time.</summary>
public sealed class TapFingerView : Behaviour
{
    /// <summary>What taps the air, with its fingertip on the middle of this object.</summary>
    public Placement Hand = null!;

    private const float HandLength = 300;
    private const float FromAbove = 110;

    private SceneObject? _home;
    private Sequence? _taps;

    /// <summary>Points at the middle of something, over everything else in its view.</summary>
    public void PointAt(Placement target, float scale)
    {
        _home ??= Object.Parent;
        var view = target.Object.GetInParents<TypedView>()?.Object ?? target.Object;
        view.GetOrAdd<Lender>().Finger = this;
        Object.SetParent(view);
        Object.MoveLast();
        Placement.LocalScale = new(scale);
        Placement.CanvasPosition = target.ToCanvas(target.Rect.Center);

        // At the lower edge there is no room for a hand from below.
        var room = Placement.CanvasPosition.Y + World.CanvasSize.Y / 2;
        Placement.LocalRotation = new(0, 0, room < HandLength * scale ? FromAbove : 0);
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
}
