namespace Tovlin.Ui.Windows;

/// <summary>A view that a screen or dialog service fades in and out: content before a background.</summary>
public abstract class WindowView : TypedView, IPointerClick
{
    private static readonly string[] CloseNames = ["CloseButton", "Close"];

    /// <summary>Fades the content and makes it deaf while it comes and goes. Without one in the template, the content gets one.</summary>
    public Group? CanvasGroup;

    public Graphic? BgImage;

    /// <summary>Who was about to tap something else when the window came up hasn't answered it.</summary>
    private const float LookSeconds = 1;

    private DynamicData? _dynamic;
    private double _stoodAt = double.PositiveInfinity;

    /// <summary>What the back key presses; the close button of the template when nothing else is set.</summary>
    public Button? BackButton
    {
        get => field.OrNull() ?? CloseButtons.FirstOrDefault(close => close.Object.ActiveSelf);
        set;
    }

    /// <summary>The buttons of the template that close the window by their name alone.</summary>
    public IEnumerable<Button> CloseButtons => CloseNames.Select(name => Object.Find(name)?.Get<Button>()).OfType<Button>();

    /// <summary>A tap on what lies round the content does what the back key does. For windows in which a slip costs nothing.</summary>
    protected virtual bool ClosesBeside => false;

    public Group ContentGroup => CanvasGroup ??= Content.Object.GetOrAdd<Group>();

    /// <summary>Until its service lets it appear.</summary>
    public void MakeUnseen()
    {
        (ContentGroup.Alpha, ContentGroup.Interactable) = (0, false);
        if (BgImage is not null)
            BgImage.Alpha = 0;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (ClosesBeside && BgImage is not null && e.Target == BgImage.Object
            && Time.RealElapsed - _stoodAt >= LookSeconds && _dynamic?.Tutorial is not { IsTutorialRun: true })
            GoBack();
    }

    protected void LiftVeil() => (BgImage as Panel)?.Look = new() { FaceTop = Color.Clear };

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _dynamic = context.DynamicData;
    }

    protected override void OnFrame()
    {
        if (ContentGroup.Interactable && double.IsInfinity(_stoodAt))
            _stoodAt = Time.RealElapsed;
        if (ContentGroup.Interactable && BackKey.TryTake(Type, _dynamic?.UI, _dynamic?.Tutorial))
            GoBack();
    }

    /// <summary>Does nothing while the window comes or goes.</summary>
    internal void GoBack()
    {
        if (ContentGroup.Interactable && BackButton is { Object.IsActive: true, Interactable: true } button)
            button.Press();
    }
}

/// <summary>A box over what was there before.</summary>
public abstract class BaseDialogView : WindowView
{
    protected BaseDialogView() => (CanvasType, OpenSound) = (CanvasType.Dialog, TVAudioPaths.UIGroup.SecondaryPopupOpen);

    /// <summary>Not where it would give something away that doesn't come again.</summary>
    protected override bool ClosesBeside => true;
}

/// <summary>A page of the game.</summary>
public abstract class BaseScreenWindowView : WindowView;
