namespace Tovlin.Core.Views;

/// <summary>A view that the player can close, by its button or the back key.</summary>
public abstract class TypedViewWithCloseButton : TypedView
{
    [Wired]
    protected Button? _closeButton;

    protected TutorialDynamicContainer? _tutorial;
    protected UIDynamicData? _ui;
    protected UiService? _uiService;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _ui = context.DynamicData.UI;
        _tutorial = context.DynamicData.Tutorial;
        _uiService = api.Ui;
    }

    public virtual void CloseView()
    {
        if (ViewData?.OnViewClose?.Invoke() != true)
            _uiService?.Hide(Type);
    }

    protected virtual void CheckBackButtonClick()
    {
        if (BackKey.TryTake(Type, _ui, _tutorial))
            _closeButton.OrNull()?.Press();
    }

    /// <summary>Binds the close button once and outside of the bag, which some views empty each time they are shown.</summary>
    protected override void OnWake()
    {
        if (_closeButton is not null)
            ReactiveUtils.BindClick(_closeButton, CloseView);
    }

    protected override void OnFrame() => CheckBackButtonClick();
}
