using System.Numerics;

namespace Tovlin.Ui.Windows;

/// <summary>
/// The base of a few older screens. It knows no states: every show runs, and a second one refreshes the view that is open.
/// </summary>
public abstract class BaseScreenService(Context context, GameApi api, UiService ui) : IService
{
    private const float Nothing = 0.001f;

    protected readonly UiService UI = ui;
    protected readonly GameApi Api = api;
    protected readonly Context Context = context;
    protected readonly Events _events = context.Events;

    protected TypedView? BaseView { get; private set; }

    /// <summary>Always hidden: neither this base nor any of its screens changes it.</summary>
    protected ShowProcessType ProcessType { get; set; }

    public abstract ViewType ViewType { get; }

    /// <summary>Ends when the view has come in. Taps are off meanwhile.</summary>
    /// <param name="viewData">What the view is shown with.</param>
    /// <param name="fromNothing">The content is shrunk to a point until it comes in.</param>
    public virtual async Task ShowAsyncInner(ViewData viewData, bool fromNothing = true)
    {
        Api.Input.DisableTouch();
        try
        {
            viewData.onComplete += view => MakeUnseen(view, fromNothing);
            BaseView = await UI.Show(ViewType, viewData);
            if (BaseView is null)
                return;
            try
            {
                await OnBeforeAppear(BaseView, viewData);
            }
            catch (Exception e)
            {
                Logger.LogException(e, $"filling {ViewType}");
            }

            // It may have been closed while it was being filled.
            if (!BaseView.Exists())
                return;
            await AnimationAppear(BaseView.Content, BaseView.InteractableContent, Ease.OutBack);
            _events.UI.OnScreenReady.OnNext(ViewType);
        }
        finally
        {
            Api.Input.EnableTouch();
        }
    }

    public void Hide()
    {
        if (ProcessType != ShowProcessType.Process)
            HideAsync().Forget($"hiding {ViewType}");
    }

    /// <summary>The window goes, whatever fails on the way.</summary>
    public virtual async Task HideAsync()
    {
        try
        {
            if (BaseView.Exists())
                await AnimationHide(BaseView.Content, BaseView.InteractableContent, Ease.InBack);
            OnBeforeHide();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"hiding {ViewType}");
        }

        if (UI.ViewService.Exists(ViewType))
            UI.Hide(ViewType);
        BaseView = null;
    }

    protected virtual Task AnimationAppear(Placement content, Group canvasGroup, Ease ease) =>
        ScreenTransition.ScaleAppear(content, canvasGroup, ease);

    protected virtual Task AnimationHide(Placement content, Group canvasGroup, Ease ease) =>
        ScreenTransition.ScaleHide(content, canvasGroup, ease);

    /// <summary>Fills the view before it can be seen.</summary>
    protected virtual Task OnBeforeAppear(TypedView view, ViewData viewData) => Task.CompletedTask;

    /// <summary>Lets go of what the view was filled with.</summary>
    protected virtual void OnBeforeHide()
    {
    }

    private static void MakeUnseen(TypedView? view, bool fromNothing)
    {
        if (view is null)
            return;
        if (fromNothing)
            view.Content.LocalScale = new Vector3(Nothing);
        view.InteractableContent.Alpha = 0;
    }
}
