using static Tarnwick.Graphics.Covers.Singleton_ScreenBlur;

namespace Tovlin.Ui.Windows;

/// <summary>What the player sees while the game starts and while a new life begins.</summary>
public sealed class LoadingWindowService : IService
{
    private LoadingWindowView? _view;

    public void Init() => _view ??= World.Current.Registry.Find<LoadingWindowView>(includeInactive: true);

    /// <summary>
    /// Shows the hero of the next life, until the game ends. No start knows whom it will show before it has read the life.
    /// </summary>
    public void ChangeHero(string figure) => _view?.Hero.Source = figure;

    public void Show() => _view.Activate();

    /// <summary>What was on the screen pales away over it. Ends when it stands.</summary>
    public async Task ShowSoftly()
    {
        Cover(Show, ProcessCommand.WashAway);
        await Flow.Until(() => _view is not { Object.IsActive: false });
    }

    /// <summary>It dissolves over what lies below.</summary>
    public void Hide() => Cover(() => _view.Deactivate(), ProcessCommand.Blur);

    private static void Cover(Action change, ProcessCommand mode)
    {
        if (Singleton.Get<Singleton_BlurTransition>().OrNull() is { } cover)
            cover.Transition(change, mode);
        else
            change();
    }

    /// <summary>Instead of waiting for ever: a short word, and where to find more.</summary>
    public void ShowFailure()
    {
        if (_view?.GetInChildren<Label>() is not { } label)
            return;
        label.FontSize = 34;
        label.Text = $"The game could not start.\nThe reason stands in {World.Current.Files.Path}/tovlin.log";
    }
}
