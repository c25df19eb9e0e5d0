using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>A bubble that says something about a thing on the screen, and follows it. There is one; a new text replaces the old.</summary>
public sealed class TooltipView : Behaviour
{
    private const float PopTime = 0.21f;

    /// <summary>From the side of the bubble to the tip of its tail.</summary>
    private const float TailInset = 50;

    /// <summary>The lowest part of it holds nothing but the tail.</summary>
    private const float TailHeight = 52;

    /// <summary>How near to the edge of the screen it may come.</summary>
    private const float Margin = 24;

    /// <summary>The whole bubble.</summary>
    public UIButton BigButton = null!;

    public UIButton Button = null!;
    public Label Text = null!;
    public Placement Content = null!;
    public SceneObject BgRight = null!;
    public SceneObject BgLeft = null!;
    public SceneObject BgBelow = null!;

    private Data? _data;
    private Sequence? _motion;

    /// <summary>A figure that is wanted all the time. The bubble stands above it rather than before it.</summary>
    public Placement? Spared { get; set; }

    /// <summary>What it speaks of; none while it is silent.</summary>
    public Placement? Target => Object.ActiveSelf ? _data?.Target : null;

    /// <summary>The row of the text and the button.</summary>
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
        Follow();
        _motion = new Sequence()
            .Append(Content.ScaleTo(1, PopTime, Ease.OutBack))
            .Wait(data.Duration)
            .Append(Content.ScaleTo(0, PopTime, Ease.InBack))
            .OnKill(() => Object.SetActive(false));
    }

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (_data is not { Target: { Object.IsActive: true } target })
        {
            _motion?.Kill();
            return;
        }

        Content.CanvasPosition = target.CanvasPosition;
        Content.LocalPosition += _data.LocalPosition + new Vector3(_data.Mirrored ? TailInset : -TailInset, 0, 0);
        KeepOnScreen();
        DodgeTheUpperEdge(target);
        Spare(Spared);
    }

    private void KeepOnScreen()
    {
        var room = World.Root.Placement.Width / 2 - Margin;
        var left = Content.CanvasPosition.X - Content.Width * Content.Pivot.X;
        var shift = Math.Max(-room - left, 0) + Math.Min(room - left - Content.Width, 0);
        Content.AnchoredPosition += new Vector2(shift, 0);
    }

    /// <summary>Above a thing at the upper edge there is no room. It hangs below it then.</summary>
    private void DodgeTheUpperEdge(Placement target)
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

        // Its tail points at the side of the bubble on which the target is.
        var middle = Content.CanvasPosition.X + Content.Width * (0.5f - Content.Pivot.X);
        BgBelow.Placement.LocalScale = new(target.CanvasPosition.X > middle ? 1 : -1, 1, 1);
    }

    private void Spare(Placement? figure)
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
        /// <summary>What it speaks of. Its end is also that of the bubble.</summary>
        public required Placement Target;

        /// <summary>The bubble lies to the left of the target.</summary>
        public bool Mirrored;

        public string Text = "";
        public Action? OnTooltipClick;

        /// <summary>With it there is a small button in the bubble.</summary>
        public Action? OnButtonClick;

        /// <summary>Seconds at full size.</summary>
        public float Duration = 3;

        /// <summary>Without one the button keeps the words of the template.</summary>
        public string ButtonText = "";

        /// <summary>Moves the bubble away from the target.</summary>
        public Vector3 LocalPosition;
    }
}
