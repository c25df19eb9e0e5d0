using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// The game in which the player must stop the pin on green. It has up to three turns, each faster than the last. Two hits win.
/// </summary>
public sealed class SubGameSliderWindowService(Context context, GameApi api, UiService ui)
    : SubGameScreenService<SubGameSliderWindowView>(context, api, ui)
{
    private const int HitsToWin = 2;
    private const float StepSeconds = 0.7f;

    private readonly Sweep _sweep = new();
    private List<CellEntity> _cells = [];
    private bool _win;
    private string _title = "";

    public override ViewType ViewType => TovlinViewType.SubGameSliderWindowView;

    public Task<bool> Show(Action? cbOnComplete) => Show(cbOnComplete, "");

    /// <param name="cbOnComplete">Called just before the window closes.</param>
    /// <param name="title">
    /// The text key of the title. Several stories use this game and give it different titles; if empty, the view's own title stays.
    /// </param>
    public Task<bool> Show(Action? cbOnComplete, string title)
    {
        _title = title;
        return Play(new SubGameSliderWindowView.Data(), Run, cbOnComplete);
    }

    /// <summary>Starts the game without a story, so winning or losing has no effect.</summary>
    public void _Show() => Show(null).Forget("stopping the pin");

    public void HideTap()
    {
        if (_view.TapToStart.Alpha > 0.1f)
            _view.TapToStart.FadeTo(0, 0.1f);
    }

    /// <summary>Shows the hero glad or sad, depending on the result.</summary>
    public void AnimateDask() => AnimateDask(_win, PropertyType.Joy);

    protected override Task Init()
    {
        _view.Slider.Value = 0;
        _view.Checks.ForEach(CheckDisable);
        (_view.GameCanvasGroup.Alpha, _view.TapToStart.Alpha) = (0, 0);
        _view.HideResult();
        _view.WinFx.SetActive(false);
        _view.FailFx.SetActive(false);
        var story = Context.Services.StoryScreenService.Story?.Id;
        _view.LayTrack(story);
        _cells = _view.Cells.ConvertAll(cell => new CellEntity(cell.Placement, cell.Win));
        Hero.Update(_view.DaskAnimation);
        if (_title.Length > 0)
            _view.Titile.Text = Text(_title);
        _view.GoToStart(story);
        return Task.CompletedTask;
    }

    protected override void Update(float seconds) => _sweep.Update(seconds);

    private static void CheckDisable(SubGameCheckView check)
    {
        check.CanvasGroup.Alpha = 0;
        CheckFadeOut(check);
    }

    private static void CheckFadeOut(SubGameCheckView check) =>
        check.Yes.Placement.LocalScale = check.No.Placement.LocalScale = Vector3.Zero;

    private async Task<bool> Run()
    {
        ShowGame();
        var (hits, misses) = (0, 0);
        foreach (var (index, check) in _view.Checks.Index())
        {
            var isHit = await PlayTurn(index + 1, check);
            (hits, misses) = isHit ? (hits + 1, misses) : (hits, misses + 1);
            _view.GetOn(hits, misses, HitsToWin, StepSeconds);
            if (hits == HitsToWin)
                break;
            await Wait(200);
        }

        // Two hits in a row win without the last turn. It is marked as a hit, too.
        if (misses == 0)
        {
            await Wait(600);
            await AnimateCheck(_view.Checks[^1], hit: true);
        }

        await Wait(400);
        _win = hits >= misses;
        await Review(_win);
        return _win;
    }

    private void ShowGame() => _view.GameCanvasGroup.FadeTo(1, 0.3f);

    private void ShowTap(float delay) => _view.TapToStart.FadeTo(1, 0.4f, Ease.OutFlash).After(delay);

    private async Task<bool> PlayTurn(int number, SubGameCheckView check)
    {
        _sweep.DoSlide(_view.Slider, float.Lerp(_view.DurationMax, _view.DurationMin, (float)number / _view.Checks.Count));
        await WaitTap();
        _sweep.StopSlide();
        var cell = _cells[_view.IndexUnderPin];
        cell.Transform.PunchScale(0.12f, 0.2f, 1, 0.1f);
        PlayStop(cell.Win);
        if (cell.Win)
            AnimateDask(ok: true);
        _view.LetGuest(cell.Win ? "clap" : "chuckle");
        _view.ShowCatch(cell.Win);
        AnimateCheck(check, cell.Win).Forget("marking a turn");
        return cell.Win;
    }

    private async Task Review(bool win)
    {
        _view.GameCanvasGroup.FadeTo(0, 0.2f);
        _view.Brake();
        await AnimateFinalChecks(win);
        _view.LetGuest(win ? "joy" : "guffaw");
        if (win)
        {
            Hero.Celebrate(PropertyType.Joy, _view.DaskAnimation).Forget("being glad of a game");
        }
        else
        {
            _view.Fall();
            AnimateDask(ok: false);
        }

        await Wait(800);
        AnimateResultText(_view, win);
        ShowTap(delay: 1);
        await WaitTap();
    }

    private async Task AnimateCheck(SubGameCheckView check, bool hit)
    {
        var mark = (hit ? check.Yes : check.No).Placement;
        mark.StopAnimations();
        mark.LocalScale = Vector3.Zero;
        mark.Object.SetActive(true);
        await check.CanvasGroup.FadeTo(1, 0.2f).Ended;
        await mark.ScaleTo(1, _view.Duration).Eased(_view.CheckCurve).Ended;
        await Flow.Delay(_view.Duration * 1000);
    }

    private async Task AnimateFinalChecks(bool win)
    {
        foreach (var check in _view.Checks)
        {
            if ((win ? check.Yes : check.No).Placement.LocalScale.X > 0.1f)
                check.Placement.ScaleTo(1.4f, 0.3f).ThereAndBack();
            await Wait(300);
        }
    }

    private void AnimateDask(bool ok, PropertyType cause = PropertyType.None)
    {
        if (ok)
            Hero.GoodThingHappen(cause, _view.DaskAnimation).Forget("being glad of a hit");
        else
            Hero.SetEmotion(_view.DaskAnimation, Emotion.Sad);
    }

    /// <summary>A cell of the track, and whether stopping on it is a hit.</summary>
    public sealed record CellEntity(Placement Transform, bool Win);
}
