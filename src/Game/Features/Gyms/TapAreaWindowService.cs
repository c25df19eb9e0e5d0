namespace Tovlin.Features.Gyms;

/// <summary>Catches a tap anywhere on the screen, for somebody who speaks and waits until the player has read it.</summary>
public sealed class TapAreaWindowService : BaseScreenService2<TapAreaWindowView>
{
    public TapAreaWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => (CanvasFadeInTime, BgFadeInTime) = (0, 0);

    public override ViewType ViewType => TovlinViewType.TapAreaWindowView;

    /// <summary>Ends when it stands.</summary>
    public Task Show() => ShowAsyncInner();

    /// <summary>Ends as the next finger comes down. One wait at a time; a newer one takes the place of the other.</summary>
    public async Task WaitForTap()
    {
        if (_view.OrNull() is not { } view)
            return;
        var isTapped = false;
        view.TapArea.Object.SetActive(true);
        view.TapArea.OnDown = () => isTapped = true;

        // When the window is taken away, nobody can tap any more.
        await Flow.Until(() => isTapped || !view.Exists());
        if (view.Exists())
            view.TapArea.Object.SetActive(false);
    }

    protected override Task DoFill(TapAreaWindowView view)
    {
        _view.TapArea.Object.SetActive(false);
        return Task.CompletedTask;
    }
}
