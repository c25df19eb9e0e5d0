/*
 * Runs a search game in which the player taps the tiles that show the target picture before the
 * time is up. Show and TestRun both lead to Run, which needs the board that Init has prepared.
 * While Run waits for the end, Update lowers the timer and Pick raises the score. The flag _go
 * lets the time run only between the first tap on the cover and the end.
 */
namespace Tovlin.Unopened.Windows;

/// <summary>The game in which the player must find five equal things in five seconds.</summary>
public sealed class SubGameCleanScreenService(Context context, GameApi api, UiService ui)
    : SubGameScreenService<SubGameCleanWindowView>(context, api, ui)
{
    private const int TargetScore = 5;

    private float _timer;
    private bool _go;
    private int _score;

    public override ViewType ViewType => TovlinViewType.SubGameCleanWindowView;

    public Task<bool> Show(Action? cbOnComplete) => Play(new SubGameCleanWindowView.Data(), Run, cbOnComplete);

    public void Show() => Show(null).Forget("playing the cleaning game");

    public Task<bool> TestRun(SubGameCleanWindowView view) => PlayOn(view, async () =>
    {
        await Init();
        return await Run();
    });

    protected override Task Init()
    {
        _view.HideResult();
        SetCovered(true);
        (_timer, _score, _go) = (4.99f, 0, false);
        _view.Timer.Text = TimeText(_timer);
        var variant = _view.Games.Values.ToList().GetRandom()!;
        var others = _view.Views.ToList();
        _view.Target.Sprite = variant.Target;
        // A chosen tile leaves the list, so the target picture goes to different tiles, and the
        // tiles that remain get the other pictures. The loop ends early if GetRandom returns null.
        for (var i = 0; i < TargetScore && others.GetRandom() is { } tile; i++)
        {
            tile.Image.Sprite = variant.Target;
            others.Remove(tile);
        }

        others.ForEach(tile => tile.Image.Sprite = variant.Other.GetRandom());
        return Task.CompletedTask;
    }

    protected override void Update(float seconds)
    {
        if (!_go)
            return;
        _timer = Math.Max(_timer - seconds, 0);
        _view.Timer.Text = TimeText(_timer);
        // The last find stops the clock as well as the end of the time does. The timer then keeps
        // its value, because Update returns at once.
        _go = _timer > 0 && _score < TargetScore;
    }

    private async Task<bool> Run()
    {
        await WaitForCover();
        SetCovered(false);
        _go = true;
        _view.TapToStart.FadeTo(0, 0.1f);
        _view.Views.ForEach(tile => _view.ReBindClick(tile.Button, () => Pick(tile)));
        var win = await WaitForEnd(() => _score >= TargetScore, () => _timer > 0);
        _go = false;
        AnimateResultText(_view, win);
        await Wait(200);
        await WaitForCover();
        return win;
    }

    /// <summary>
    /// Shows the cover button until it is tapped. Run calls this twice: the first tap starts the
    /// game, and the second one ends the display of the result. The flag is local, so an earlier
    /// tap doesn't count for a later wait.
    /// </summary>
    private async Task WaitForCover()
    {
        var isTapped = false;
        _view.TapToStartButton.Object.SetActive(true);
        _view.TapToStartButton.ReBind(() => isTapped = true);
        await Until(() => isTapped);
        _view.TapToStartButton.Object.SetActive(false);
    }

    private void SetCovered(bool isCovered)
    {
        foreach (var tile in _view.Views)
        {
            tile.Image.Object.SetActive(!isCovered);
            tile.Lock.SetActive(isCovered);
            // The check mark is hidden in both states, since ShowFound turns it on when a tile is
            // found.
            tile.Check.SetActive(false);
        }
    }

    private void Pick(SubGameCleanElementView tile)
    {
        // ShowFound hides the picture of a found tile, so a second tap on that tile is refused
        // here and doesn't score twice.
        if (tile.Image.Sprite != _view.Target.Sprite || !tile.Image.Object.ActiveSelf)
        {
            Api.Audio.PlayTapSound();
            tile.Refuse();
            return;
        }

        Api.Audio.PlaySoundShortCelebration();
        tile.ShowFound();
        // Completes a punch that is still running, so that the next one doesn't start from a
        // changed scale.
        _view.Target.Placement.CompleteAnimations();
        _view.Target.Placement.PunchScale(0.25f, 0.25f, 1, 0.1f);
        _score++;
    }
}
