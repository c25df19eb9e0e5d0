namespace Tovlin.Ui.Windows;

/// <summary>The base of views that a screen or dialog service fades in and out: a content in front of a background.</summary>
public abstract class WindowView : TypedView, IPointerClick
{
    private static readonly string[] CloseNames = ["CloseButton", "Close"];

    /// <summary>The group that fades the content and ignores taps meanwhile. If the template has none, the content gets one.</summary>
    public Group? CanvasGroup;

    public Graphic? BgImage;

    /// <summary>
    /// Seconds after the opening in which a tap beside the window is ignored. The player may have wanted to tap something below it.
    /// </summary>
    private const float IgnoredTapSeconds = 1;

    private DynamicData? _dynamic;
    private double _readySince = double.PositiveInfinity;

    /// <summary>The button that the back key presses. If none is set, it is the template's close button.</summary>
    public Button? BackButton
    {
        get => field.OrNull() ?? CloseButtons.FirstOrDefault(close => close.Object.ActiveSelf);
        set;
    }

    /// <summary>The buttons that close the window because of their names.</summary>
    public IEnumerable<Button> CloseButtons => CloseNames.Select(name => Object.Find(name)?.Get<Button>()).OfType<Button>();

    /// <summary>
    /// Whether a tap beside the content closes the window like the back key. For windows that the player can easily open again.
    /// </summary>
    protected virtual bool ClosesBeside => false;

    public Group ContentGroup => CanvasGroup ??= Content.Object.GetOrAdd<Group>();

    /// <summary>Makes the view invisible until its service fades it in.</summary>
    public void MakeUnseen()
    {
        (ContentGroup.Alpha, ContentGroup.Interactable) = (0, false);
        if (BgImage is not null)
            BgImage.Alpha = 0;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (ClosesBeside && BgImage is not null && e.Target == BgImage.Object
            && Time.RealElapsed - _readySince >= IgnoredTapSeconds && _dynamic?.Tutorial is not { IsTutorialRun: true })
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
        if (ContentGroup.Interactable && double.IsInfinity(_readySince))
            _readySince = Time.RealElapsed;
        if (ContentGroup.Interactable && BackKey.TryTake(Type, _dynamic?.UI, _dynamic?.Tutorial))
            GoBack();
    }

    /// <summary>Presses <see cref="BackButton"/>. Does nothing while the window appears or disappears.</summary>
    private void GoBack()
    {
        if (ContentGroup.Interactable && BackButton is { Object.IsActive: true, Interactable: true } button)
            button.Press();
    }
}

/// <summary>The base of dialogs, which lie over the current page.</summary>
public abstract class BaseDialogView : WindowView
{
    protected BaseDialogView() => (CanvasType, OpenSound) = (CanvasType.Dialog, TVAudioPaths.UIGroup.SecondaryPopupOpen);

    /// <summary>Dialogs close after a tap beside them. Those that offer something only once override this.</summary>
    protected override bool ClosesBeside => true;
}

/// <summary>The base of full pages.</summary>
public abstract class BaseScreenWindowView : WindowView;
