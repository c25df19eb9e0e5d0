namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// The game in which the player's points must become the exact result of an addition or a subtraction, within twelve seconds.
/// </summary>
public sealed class SubGameSlider3WindowService(Context context, GameApi api, UiService ui)
    : ScoreTrackService<SubGameSlider3WindowView>(context, api, ui)
{
    private const float ShareOfSums = 0.6f;

    private string _text = "";

    public override ViewType ViewType => TovlinViewType.SubGameSlider3WindowView;

    public Task<bool> Show(Action? cbOnComplete = null) => Show(cbOnComplete, "");

    public Task<bool> Show(Action? cbOnComplete, string title)
    {
        _title = title;
        return Play(new SubGameSlider3WindowView.Data(), Run, cbOnComplete);
    }

    /// <summary>Starts the game without a story, so winning or losing has no effect.</summary>
    public void _Show() => Show().Forget("playing the game with a sum");

    protected override Task Init()
    {
        InitScore();
        Reset(11.99f);
        _view.ResultCanvasGroup.Object.SetActive(false);
        return Task.CompletedTask;
    }

    protected override string ScoreText(int score) => $"{_text}{score}";

    private void InitScore()
    {
        var chance = Chance.Shared;
        var (a, b) = (chance.Next(3, 5), chance.Next(2, 6));
        (_text, _targetScore) = ($"{a} + {b} = ", a + b);
        if (chance.Between(0, 1) < ShareOfSums)
            return;
        var (c, d) = (chance.Next(10, 15), chance.Next(4, 7));
        (_text, _targetScore) = ($"{c} - {d} = ", c - d);
    }

    private async Task<bool> Run()
    {
        _sweep.DoSlide(_view.Slider, _view.Duration);
        await WaitTap();
        _go = true;
        _view.TapToStart.Object.SetActive(false);
        var win = await Count();
        _go = false;
        if (win)
            _view.Score.ColorTo(_view.SuccessColor, 0.3f);
        _view.GameContainer.Object.GetOrAdd<Group>().FadeTo(0, 0.1f);
        await Wait(600);
        AnimateResultText(_view, win);
        await WaitTap();
        return win;
    }

    /// <summary>
    /// Counts the points until they match or the time is up. The tap that starts the time also stops the pin for the first time.
    /// </summary>
    private async Task<bool> Count()
    {
        var score = 0;
        while (_go)
        {
            score += Stop(rise: 30);
            UpdateScore(score, delay: 0.2f);
            await Wait(200);
            if (score == _targetScore || !_go)
                break;
            _sweep.DoSlide(_view.Slider, _view.Duration);
            await Wait(200);
            await WaitTapOrTimer();
        }

        return score == _targetScore;
    }

    private Task WaitTapOrTimer() => WaitTap(orUntil: () => !_go);
}
