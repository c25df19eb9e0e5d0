namespace Tovlin.Ui;

/// <summary>What the player sees while the game starts and while a new life begins.</summary>
public sealed class LoadingWindowService : IService
{
    private LoadingWindowView? _view;

    public void Init() => _view ??= World.Current.Registry.Find<LoadingWindowView>(includeInactive: true);

    public void Show() => _view.Activate();

    public void Hide() => _view.Deactivate();

    /// <summary>Instead of waiting for ever: a short word, and where to find more.</summary>
    public void ShowFailure()
    {
        if (_view?.GetInChildren<Label>() is not { } label)
            return;
        label.FontSize = 34;
        label.Text = $"The game could not start.\nThe reason stands in {World.Current.Files.Path}/tovlin.log";
    }
}

/// <summary>Marks the loading window in the scene.</summary>
public sealed class LoadingWindowView : Component;
