namespace Tovlin.Tutorials.Windows;

/// <summary>Catches a tap anywhere on the screen, for somebody who speaks and waits until the player has read it.</summary>
public sealed class TapAreaWindowService : BaseScreenService2<TapAreaWindowView>
{
    public TapAreaWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => BgFadeInTime = 0;

    public override ViewType ViewType => TovlinViewType.TapAreaWindowView;

    /// <summary>Ends when it stands.</summary>
    public Task Show() => ShowAsyncInner();

    /// <summary>Ends as the next finger comes down. One wait at a time; a newer one takes the place of the other.</summary>
    public Task WaitForTap() => _view.Exists() ? _view.WaitForTap(_view.TapArea) : Task.CompletedTask;

    protected override Task DoFill(TapAreaWindowView view)
    {
        view.TapArea.Deactivate();
        return Task.CompletedTask;
    }
}
