using R3;

namespace Tovlin.Monetization.Ads;

/// <summary>
/// Covers the game while an advert is being loaded. The caller determines how long that lasts, and when the player may cancel it.
/// </summary>
public sealed class CoffeeBreakScreenService : IService
{
    private const float FadeTime = 0.3f;

    private CoffeeBreakView? _view;
    private Action? _onCancel;

    public CoffeeBreakScreenService(Context context) => context.Events.Loading.OnLoadStep.Where(step => step == 5)
        .Subscribe(_ => _view = World.Current.Registry.Find<CoffeeBreakView>(includeInactive: true));

    public bool IsActive { get; private set; }

    /// <summary>Whether the player has stopped waiting for the advert.</summary>
    public bool IsCanceled { get; private set; }

    public void ShowRewarded()
    {
        (IsCanceled, IsActive) = (false, true);
        if (_view is not { } view)
            return;
        view.Cancel.Object.SetActive(false);
        view.Cancel.ReBind(OnCancelClick);
        view.Loading.SetActive(true);
        view.Duration.Text = "<size=50>AD";
        view.CanvasBg.Alpha = 0;
        view.Object.SetActive(true);
        view.CanvasBg.FadeTo(1, FadeTime);
    }

    /// <summary>Does nothing: adverts between screens come without a pause.</summary>
    public Task ShowInterstitial(int seconds) => Task.CompletedTask;

    public void OnCancel(Action? callback) => _onCancel = callback;

    public void OnCancelClick()
    {
        IsCanceled = true;
        _onCancel?.Invoke();
    }

    public void ShowCancelButton() => _view?.Cancel.Object.SetActive(true);

    /// <summary>Hides the sign that an advert is being loaded.</summary>
    public void Stop() => _view?.Loading.SetActive(false);

    public async Task Hide()
    {
        if (_view is { } view)
        {
            view.CanvasBg.StopAnimations();
            view.CanvasBg.Alpha = 1;
            await view.CanvasBg.FadeTo(0, FadeTime).Ended;
            view.Object.SetActive(false);
        }

        IsActive = false;
    }
}
