namespace Tovlin.Ui.Windows;

/// <summary>
/// The base of a few older screens. It knows no states: every show runs, and a second one refreshes the view that is open.
/// </summary>
public abstract class BaseScreenService(Context context, GameApi api, UiService ui) : IService
{
    protected readonly UiService UI = ui;
    protected readonly GameApi Api = api;
    protected readonly Context Context = context;
    protected readonly Events _events = context.Events;

    protected TypedView? BaseView { get; private set; }

    public abstract ViewType ViewType { get; }

    /// <summary>Ends when the view has come in. Taps are off meanwhile.</summary>
    /// <param name="viewData">What the view is shown with.</param>
    /// <param name="fromNothing">The view is not to be seen before it comes in.</param>
    public virtual async Task ShowAsyncInner(ViewData viewData, bool fromNothing = true)
    {
        Api.Input.DisableTouch();
        try
        {
            viewData.onComplete += view => view.InteractableContent.Alpha = 0;
            BaseView = await UI.Show(ViewType, viewData);
            if (BaseView is null)
                return;
            try
            {
                await OnBeforeAppear(BaseView, viewData);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"filling {ViewType}", BaseView);
            }

            await AnimationAppear(BaseView.Content, BaseView.InteractableContent);
            _events.UI.OnScreenReady.OnNext(ViewType);
        }
        finally
        {
            Api.Input.EnableTouch();
        }
    }

    public void Hide() => HideAsync().Forget($"hiding {ViewType}");

    public virtual async Task HideAsync()
    {
        if (BaseView.Exists())
            await AnimationHide(BaseView.Content, BaseView.InteractableContent);
        OnBeforeHide();
        if (UI.ViewService.Exists(ViewType))
            UI.Hide(ViewType);
        BaseView = null;
    }

    protected virtual Task AnimationAppear(Placement content, Group canvasGroup) => ScreenTransition.ScaleAppear(content, canvasGroup);

    protected virtual Task AnimationHide(Placement content, Group canvasGroup) => ScreenTransition.ScaleHide(content, canvasGroup);

    /// <summary>Fills the view before it can be seen.</summary>
    protected virtual Task OnBeforeAppear(TypedView view, ViewData viewData) => Task.CompletedTask;

    /// <summary>Lets go of what the view was filled with.</summary>
    protected virtual void OnBeforeHide()
    {
    }
}
