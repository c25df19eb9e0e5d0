/*
 * Runs a game of timed stops on a sliding track. Show stores the title and passes Run to Play,
 * which opens the window and calls Init before the game. Run then repeats slide, tap, score until
 * the target is reached or the time is up, while Update watches for the end of _go.
 */
namespace Tovlin.MiniGames.SubGames;

/// <summary>The game in which the player must reach seven points in ten seconds.</summary>
public sealed class SubGameSlider2WindowService(Context context, GameApi api, UiService ui)
    : ScoreTrackService<SubGameSlider2WindowView>(context, api, ui)
{
    public override ViewType ViewType => TovlinViewType.SubGameSlider2WindowView;

    public Task<bool> Show(Action? cbOnComplete) => Show(cbOnComplete, "");

    public Task<bool> Show(Action? cbOnComplete, string title)
    {
        _title = title;
        return Play(new SubGameSlider2WindowView.Data(), Run, cbOnComplete);
    }

    /// <summary>Starts the game without a story, so winning or losing has no effect.</summary>
    public void _Show() => Show(null).Forget("collecting points");

    protected override Task Init()
    {
        _targetScore = 7;
        _view.LayTrack(Context.Services.StoryScreenService.Story?.Id);
        Reset(9.99f);
        _view.ShowFans(0);
        _view.TimeUp.SetActive(false);
        return Task.CompletedTask;
    }

    protected override string ScoreText(int score) => $"{score} / {_targetScore}";

    protected override void Update(float seconds)
    {
        // Compares _go around the base call, so the sign appears only when the base ends the game.
        // Run clears _go elsewhere, so a win doesn't show it.
        var wasOn = _go;
        base.Update(seconds);
        if (wasOn && !_go)
            _view.TimeUp.SetActive(true);
    }

    private async Task<bool> Run()
    {
        var score = 0;
        await WaitTap();
        Api.Audio.PlayTapSound();
        _go = true;
        while (score < _targetScore && _timer > 0)
        {
            _sweep.DoSlide(_view.Slider, (_view.DurationMin + _view.DurationMax) / 2);
            await WaitTap();
            // The end of the time doesn't wake Run; the next tap does, and it scores nothing.
            if (!_go)
                break;
            // A negative result from Stop can't take the score below 0.
            score = Math.Max(0, score + Stop(rise: 60));
            UpdateScore(score, delay: 0.4f);
            _view.ShowFans(score);
            await Wait(200);
        }

        _go = false;
        _view.TimeUp.SetActive(false);
        _view.GameContainer.Object.GetOrAdd<Group>().FadeTo(0, 0.1f);
        AnimateResultText(_view, score >= _targetScore);
        await WaitTap();
        return score >= _targetScore;
    }
}
