namespace Tovlin.Tutorials.Windows;

/// <summary>Waits for a tap anywhere on the screen, for example until the player has read a speech bubble.</summary>
public sealed class TapAreaWindowService : BaseScreenService2<TapAreaWindowView>
{
    public TapAreaWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => BgFadeInTime = 0;

    public override ViewType ViewType => TovlinViewType.TapAreaWindowView;

    /// <summary>Ends when the window is open.</summary>
    public Task Show() => ShowAsyncInner();

    /// <summary>Ends at the next touch. Only one caller can wait at a time; a new one replaces the last one.</summary>
    public Task WaitForTap() => _view.Exists() ? _view.WaitForTap(_view.TapArea) : Task.CompletedTask;

    protected override Task DoFill(TapAreaWindowView view)
    {
        view.TapArea.Deactivate();
        return Task.CompletedTask;
    }
}
