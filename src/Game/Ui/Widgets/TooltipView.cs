using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>
/// A speech bubble that explains something on the screen and follows it. There is only one; a new text replaces the old one.
/// </summary>
public sealed class TooltipView : Behaviour
{
    private const float PopTime = 0.21f;

    /// <summary>The distance from the side of the bubble to the tip of its tail.</summary>
    private const float TailInset = 50;

    /// <summary>The height of the tail, at the bottom of the bubble.</summary>
    private const float TailHeight = 52;

    /// <summary>The smallest distance from the edge of the screen.</summary>
    private const float Margin = 24;

    /// <summary>The whole bubble as a button.</summary>
    public UIButton BigButton = null!;

    public UIButton Button = null!;
    public Label Text = null!;
    public Placement Content = null!;
    public SceneObject BgRight = null!;
    public SceneObject BgLeft = null!;
    public SceneObject BgBelow = null!;

    private Data? _data;
    private Sequence? _motion;

    /// <summary>A figure that the bubble must not cover. The bubble moves above it.</summary>
    public Placement? Spared { get; set; }

    /// <summary>What the bubble explains. Null while the bubble is hidden.</summary>
    public Placement? Target => Object.ActiveSelf ? _data?.Target : null;

    /// <summary>The row with the text and the button.</summary>
    public RowLayout Layout => Content.Object.Get<RowLayout>()!;

    public Label ButtonText => Button.Label!;

    public void Show(Data data)
    {
        _motion?.Kill();
        _data = data;
        Text.Text = data.Text;
        Button.Object.SetActive(data.OnButtonClick is not null);
        Button.ReBind(() => Answer(data.OnButtonClick));
        BigButton.ReBind(() => Answer(data.OnTooltipClick));
        if (data.ButtonText.Length > 0)
            ButtonText.Text = data.ButtonText;
        Placement.Pivot = Content.Pivot = new(data.Mirrored ? 1 : 0, 0);
        (Layout.AlignX, Layout.AlignY) = (data.Mirrored ? Alignment.End : Alignment.Start, Alignment.End);
        Content.LocalScale = Vector3.Zero;
        Object.SetActive(true);
        FollowTarget();
        _motion = new Sequence()
            .Append(Content.ScaleTo(1, PopTime, Ease.OutBack))
            .Wait(data.Duration)
            .Append(Content.ScaleTo(0, PopTime, Ease.InBack))
            .OnKill(() => Object.SetActive(false));
    }

    protected override void OnLateFrame() => FollowTarget();

    private void FollowTarget()
    {
        if (_data is not { Target: { Object.IsActive: true } target })
        {
            _motion?.Kill();
            return;
        }

        Content.CanvasPosition = target.CanvasPosition;
        Content.LocalPosition += _data.LocalPosition + new Vector3(_data.Mirrored ? TailInset : -TailInset, 0, 0);
        KeepOnScreen();
        HangBelowAtTop(target);
        KeepClearOf(Spared);
    }

    private void KeepOnScreen()
    {
        var room = World.Root.Placement.Width / 2 - Margin;
        var left = Content.CanvasPosition.X - Content.Width * Content.Pivot.X;
        var shift = Math.Max(-room - left, 0) + Math.Min(room - left - Content.Width, 0);
        Content.AnchoredPosition += new Vector2(shift, 0);
    }

    /// <summary>Puts the bubble below the target if there is no room above it.</summary>
    private void HangBelowAtTop(Placement target)
    {
        BgRight.SetActive(_data!.Mirrored);
        BgLeft.SetActive(!_data.Mirrored);
        BgBelow.SetActive(false);
        if (Content.CanvasPosition.Y + Content.Height <= World.Root.Placement.Height / 2)
            return;
        Content.CanvasPosition =
            Content.CanvasPosition with { Y = target.CanvasPosition.Y - target.Height / 2 - TailInset - Content.Height };
        BgRight.SetActive(false);
        BgLeft.SetActive(false);
        BgBelow.SetActive(true);

        // The tail points to the side on which the target is.
        var middle = Content.CanvasPosition.X + Content.Width * (0.5f - Content.Pivot.X);
        BgBelow.Placement.LocalScale = new(target.CanvasPosition.X > middle ? 1 : -1, 1, 1);
    }

    private void KeepClearOf(Placement? figure)
    {
        if (figure is not { Object.IsActive: true })
            return;
        var corner = new Vector2(Content.CanvasPosition.X - Content.Width * Content.Pivot.X, Content.CanvasPosition.Y + TailHeight);
        var room = figure.CanvasBounds();
        if (new Rect(corner.X, corner.Y, Content.Width, Content.Height - TailHeight).Overlaps(room))
            Content.CanvasPosition = Content.CanvasPosition with { Y = room.YMax - TailHeight };
    }

    private void Answer(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        finally
        {
            _motion?.Kill();
        }
    }

    public sealed class Data
    {
        /// <summary>What the bubble explains. The bubble closes when the target is hidden.</summary>
        public required Placement Target;

        /// <summary>Whether the bubble lies to the left of the target.</summary>
        public bool Mirrored;

        public string Text = "";
        public Action? OnTooltipClick;

        /// <summary>Runs when the player presses the small button in the bubble. If it is null, there is no button.</summary>
        public Action? OnButtonClick;

        /// <summary>Seconds that the bubble stays open.</summary>
        public float Duration = 3;

        /// <summary>The text of the small button. If it is empty, the text doesn't change.</summary>
        public string ButtonText = "";

        /// <summary>An offset from the target.</summary>
        public Vector3 LocalPosition;
    }
}
