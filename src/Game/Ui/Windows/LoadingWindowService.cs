using static Tarnwick.Graphics.Covers.Singleton_ScreenBlur;

namespace Tovlin.Ui.Windows;

/// <summary>Shows the loading window, at the start of the game and between two lives.</summary>
public sealed class LoadingWindowService : IService
{
    private LoadingWindowView? _view;

    public void Init() => _view ??= World.Current.Registry.Find<LoadingWindowView>(includeInactive: true);

    /// <summary>
    /// Changes the hero in the loading window, until the game is closed. At its start the game doesn't know the hero yet, so it shows the
    /// usual one.
    /// </summary>
    public void ChangeHero(string figure) => _view?.Hero.Source = figure;

    public void Show() => _view.Activate();

    /// <summary>Fades from the current screen to the loading window. Ends when the window is visible.</summary>
    public async Task ShowSoftly()
    {
        ChangeWithTransition(Show, ProcessCommand.WashAway);
        await Flow.Until(() => _view is not { Object.IsActive: false });
    }

    /// <summary>Fades from the loading window to what lies below.</summary>
    public void Hide() => ChangeWithTransition(() => _view.Deactivate(), ProcessCommand.Blur);

    private static void ChangeWithTransition(Action change, ProcessCommand mode)
    {
        if (Singleton.Get<Singleton_BlurTransition>().OrNull() is { } cover)
            cover.Transition(change, mode);
        else
            change();
    }

    /// <summary>Replaces the loading text when the start has failed. It tells the player where the log file is.</summary>
    public void ShowFailure()
    {
        if (_view?.GetInChildren<Label>() is not { } label)
            return;
        label.FontSize = 34;
        label.Text = $"The game could not start.\nThe reason stands in {World.Current.Files.Path}/tovlin.log";
    }
}
