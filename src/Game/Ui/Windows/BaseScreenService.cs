using System.Numerics;

namespace Tovlin.Ui.Windows;

/// <summary>The base of a few older screens. It doesn't track whether the view is open: a second show refreshes it.</summary>
public abstract class BaseScreenService(Context context, GameApi api, UiService ui) : IService
{
    private const float TinyScale = 0.001f;

    protected readonly UiService UI = ui;
    protected readonly GameApi Api = api;
    protected readonly Context Context = context;
    protected readonly Events _events = context.Events;

    protected TypedView? BaseView { get; private set; }

    /// <summary>Always <see cref="ShowProcessType.Hidden"/>: no screen of this kind changes it.</summary>
    protected ShowProcessType ProcessType { get; set; }

    public abstract ViewType ViewType { get; }

    /// <summary>Shows the view and ends when it is fully visible. The player's taps are ignored meanwhile.</summary>
    /// <param name="viewData">The data for the view.</param>
    /// <param name="fromNothing">Whether the content grows from a point.</param>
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

            // The view may have been closed while it was being filled.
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

    /// <summary>Hides the view and removes it, even if the animation or <see cref="OnBeforeHide"/> fails.</summary>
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

    /// <summary>Releases what <see cref="OnBeforeAppear"/> has set up.</summary>
    protected virtual void OnBeforeHide()
    {
    }

    private static void MakeUnseen(TypedView? view, bool fromNothing)
    {
        if (view is null)
            return;
        if (fromNothing)
            view.Content.LocalScale = new Vector3(TinyScale);
        view.InteractableContent.Alpha = 0;
    }
}
