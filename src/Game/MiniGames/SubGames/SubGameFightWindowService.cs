/*
 * Runs a tapping duel from the opening of the window to its result. Show hands Run to the base
 * class's Play, which opens the window, lets Init reset the state, and then calls Update every
 * frame while Run is awaited. Run stages the scene in order: entrance, tap, Begin, fight, exit,
 * tap. The two sides meet in the fields: OnTap lowers _hp, Update turns _hp and _endTime into
 * _result, and Run waits for _result. While _go is false, neither taps nor frames affect the
 * fight.
 */
using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// The fight, which the player wins with thirty taps in ten seconds. The opponent's punches have no effect on the result.
/// </summary>
public sealed class SubGameFightWindowService(Context context, GameApi api, UiService ui)
    : SubGameScreenService<SubGameFightWindowView>(context, api, ui)
{
    private const int TotalHp = 30;
    private const float TimeOut = 10;
    private const float PunchInterval = 0.8f;
    private const float OffStage = 1000;

    private ComponentPool<ClipPlayer> _tapFxPool = null!;
    private Sequence? _cloudSequence;
    private Boxer _hero = null!;
    private Boxer _enemy = null!;
    private int _hp;
    private double _endTime;
    private double _nextPunch;
    /// <summary>
    /// Null while the fight is undecided, which is what Run's wait depends on.
    /// </summary>
    private bool? _result;
    private bool _go;

    /// <summary>Whether the time that is left is shown.</summary>
    private bool _runTimer;

    public override ViewType ViewType => TovlinViewType.SubGameFightWindowView;

    public Task<bool> Show(string? daskEmotion, string enemyImage, Action? cbOnComplete) =>
        Play(new SubGameFightWindowView.Data(daskEmotion, enemyImage), Run, cbOnComplete);

    /// <summary>
    /// Gives the fight a full ten seconds from now; another call during the fight starts them anew.
    /// </summary>
    public void RunTimer() => (_runTimer, _endTime) = (true, Time.Elapsed + TimeOut);

    /// <summary>The position of the pointer on the canvas.</summary>
    public Vector2 MousePos() => World.Current.Input.Position;

    /// <summary>Plays a sound after some seconds, unless the window has closed by then.</summary>
    public void SoundPlay(string sound, float delay, float volume) => Tween.Later(delay, () => Api.PlaySound(sound, volume)).BoundTo(_view);

    public void _Entrance1() => PlayEntrance("Entrance1", 1333.3333f).Forget("trying an entrance");

    public void _Entrance2() => PlayEntrance("Entrance2", 499.99997f).Forget("trying an entrance");

    /// <summary>Offers another round after a fight. If the player accepts, clears the scene. Unused.</summary>
    public async Task<bool> AskToRevenge()
    {
        bool? answer = null;
        _view.RevengeCanvasGroup.Object.SetActive(true);
        _view.RevengeCanvasGroup.FadeTo(1, 0.2f);
        _view.YesRevenge.ReBind(() => answer = true);
        _view.NoRevenge.ReBind(() => answer = false);
        // Flow.Until is called directly, not through Until, so closing the window gives false here
        // instead of an OperationCanceledException.
        await Flow.Until(() => answer is not null || !_view.Exists());
        if (answer != true)
            return false;
        _view.Animator.Stop();
        _view.Enemy.MoveX(OffStage, 0.4f);
        _view.Dask.MoveX(-OffStage, 0.4f);
        _view.ResultCanvasGroup.FadeTo(0, 0.3f);
        _view.RevengeCanvasGroup.FadeTo(0, 0.2f);
        // 300 ms outlast the group's 0.2 s fade, so it is switched off once transparent. The
        // fighters' 0.4 s moves are still running on return.
        await Flow.Delay(300);
        _view.RevengeCanvasGroup.Object.SetActive(false);
        return true;
    }

    protected override async Task Init()
    {
        var (data, poof) = ((SubGameFightWindowView.Data)_view.ViewData!, _view.PoofPrefab);
        // The copies are placed beside the prefab of this view, so each Init builds a new pool.
        _tapFxPool = new(
            () =>
                World.Current.Views.Copy(poof, poof.Object.Parent), (_, fx) => fx.Object.SetActive(true), fx => fx.Object.SetActive(false));
        (_nextPunch, _hp, _result, _go, _runTimer) = (0, TotalHp, null, false, false);
        InitView();
        await Context.Services.Sprites.SetEventCharacterSprite(_view.EnemyImage, data.EnemyImage);
        DressEnemy(data.EnemyImage);
        Hero.Update(_view.DaskAnimation);
        _hero = new(_view.DaskAnimation.Animation.Skeleton);
        if (!string.IsNullOrEmpty(data.DaskEmotion))
            Hero.PlayStaticEmotion(_view.DaskAnimation, data.DaskEmotion);
    }

    /// <summary>Checks the hits before the time, so that a win in the last frame counts.</summary>
    protected override void Update(float seconds)
    {
        if (!_go)
            return;
        // Several taps can land between two frames and take _hp below zero; the slider still gets
        // 0.
        UpdateHp(Math.Max(_hp, 0));
        if (_hp < 1)
        {
            (_result, _go) = (true, false);
            return;
        }

        var rest = _endTime - Time.Elapsed;
        if (_runTimer || rest <= 0)
            UpdateTime(rest);
        if (rest > 0)
            EnemyPunch();
        else
            (_result, _go) = (false, false);
    }

    protected override void OnTap(PointerEvent e)
    {
        // Must come before the check of _go: the base records the tap for WaitTap, which Run needs
        // before and after the fight, when _go is false.
        base.OnTap(e);
        if (!_go)
            return;
        _view.OnTap?.Invoke();
        Log.Info("Tap");
        PunchCloud();
        PlayTapFx().Forget("showing a hit");
        // Only counts. The thirtieth tap brings _hp from 1 to 0, and the next Update declares the
        // win.
        _hp--;
        Api.PlaySound("FightPunch", 0.5f);
        PunchPerson(_view.Enemy, -_view.YRotation);
        _hero.Punch();
        _enemy.Flinch();
    }

    /// <summary>Shows the opponent as a figure if there is an outfit with the name of his picture, otherwise the picture.</summary>
    private void DressEnemy(string picture)
    {
        var figure = _view.EnemyFigure;
        // A figure without data yields null, which isn't equal to true, so the picture is shown.
        var hasOutfit = figure.Data?.Skins.ContainsKey(picture) == true;
        if (hasOutfit)
            figure.SetSkin(picture);
        figure.Object.SetActive(hasOutfit);
        _view.EnemyImage.Object.SetActive(!hasOutfit);
        // Created even if the figure is hidden, so that OnTap, Win and Fail can use _enemy without
        // a check.
        _enemy = new(figure);
        _enemy.Guard();
    }

    private void InitView()
    {
        _view.HideResult();
        _view.FailFx.SetActive(false);
        _view.WinFx.SetActive(false);
        _view.RevengeCanvasGroup.Object.SetActive(false);
        _view.SlidersCanvasGroup.Alpha = 1;
        _view.SlidersCanvasGroup.Placement.AnchoredPosition = new(0, -2370);
        _view.Cloud.Alpha = _view.TapToFight.Alpha = 0;
        _view.Enemy.AnchoredPosition = _view.Enemy.AnchoredPosition with { X = OffStage };
        _view.Dask.AnchoredPosition = _view.Dask.AnchoredPosition with { X = -OffStage };
        UpdateHp(TotalHp);
        UpdateTime(TimeOut);
    }

    /// <summary>
    /// The waits throw once the window has gone, and PlayOn turns that into false. So even a won
    /// fight returns true, and is reported to the analytics, only after the last tap.
    /// </summary>
    private async Task<bool> Run()
    {
        SoundPlay("UiShow", delay: 0.3f, volume: 1);
        await PlayEntrance("Entrance1", 960);
        _view.TapToFight.FadeTo(1, 0.3f);
        await WaitTap();
        await Begin();
        await Until(() => _result is not null);
        var win = _result == true;
        _view.ShowResult(win, 0.3f);
        await (win ? Win() : Fail());
        _view.TapToContinue?.FadeTo(1, 0.3f);
        await WaitTap();
        Context.Services.Analytic.SubGameFight(win);
        return win;
    }

    private async Task Begin()
    {
        Api.PlaySound("FightPunch", 0.5f);
        _view.TapToFight.FadeTo(0, 0.2f);
        ReplayCloud();
        Api.PlaySound("Fight", 0.25f);
        _view.DaskAnimation.Animation.Reset();
        _hero.Guard();
        await PlayEntrance("Entrance2", 800);
        _view.Animator.Stop();
        // Set only after the entrance, so taps during its 800 ms don't hit. Don't put an await
        // between this and RunTimer: Update would see an _endTime that is unset or left from an
        // earlier fight, and end this one as lost.
        _go = true;
        RunTimer();
    }

    /// <summary>
    /// Waits for the given time, not for the clip's end, so a change to a clip means checking the
    /// numbers of its callers. A window that has already gone gives a completed task; one that goes
    /// during the wait makes it throw.
    /// </summary>
    private Task PlayEntrance(string clip, float milliseconds)
    {
        if (!_view.Exists())
            return Task.CompletedTask;
        _view.Animator.Play(clip);
        return Wait(milliseconds);
    }

    /// <summary>
    /// The returned task covers just the two seconds of the exit clip; the hero's joy runs beside
    /// it and isn't awaited.
    /// </summary>
    private Task Win()
    {
        Api.PlaySound("FinalPunch");
        _view.WinFx.SetActive(true);
        _enemy.Fall();
        Hero.GoodThingHappen(PropertyType.Home, _view.DaskAnimation).Forget("being glad of a win");
        Api.PlaySound("Yeehaw");
        return PlayEntrance("OutEnemy", 2000);
    }

    private Task Fail()
    {
        _view.FailFx.SetActive(true);
        Hero.SetEmotion(_view.DaskAnimation, Emotion.Sad);
        _hero.Fall();
        _enemy.Cheer();
        Api.PlaySound("GameFail");
        return PlayEntrance("OutDask", 1600);
    }

    /// <summary>
    /// Without the cast, integer division would give 0 for any value from 0 to 29; 15 becomes 0.5.
    /// </summary>
    private void UpdateHp(int hp) => _view.HpSlider.Value = (float)hp / TotalHp;

    private void UpdateTime(double rest) => (_view.TimeSlider.Value, _view.Time.Text) = ((float)rest / TimeOut, TimeText(rest));

    private void EnemyPunch()
    {
        if (Time.Elapsed <= _nextPunch)
            return;
        // Counted from the present frame, not from when the punch was due, so a slow frame delays
        // later punches instead of bunching them. At most 13 fit into ten seconds.
        _nextPunch = Time.Elapsed + PunchInterval;
        PunchPerson(_view.Dask, _view.YRotation);
        _enemy.Punch();
        _hero.Flinch();
    }

    private void PunchPerson(Placement target, float tilt)
    {
        // Quick taps would otherwise pile up animations on one target. Both movements end at fixed
        // values, 0 and 1, so an interrupted punch leaves no lasting tilt or stretch. With the
        // view's default of 9, the tilt is between 7.2 and 9, negative for the opponent.
        target.StopAnimations();
        target.TurnTo(Chance.Shared.Between(0.8f, 1) * tilt, _view.YRotationTime).Then().TurnTo(0, 0.1f);
        target.ScaleY(Chance.Shared.Between(_view.YScale.X, _view.YScale.Y), _view.YRotationTime).Then().ScaleTo(1, 0.1f);
    }

    private void PunchCloud()
    {
        // Scales CloudParent, while the loop in ReplayCloud scales Cloud, so the two don't
        // overwrite each other's values.
        _view.CloudParent.StopAnimations();
        _view.CloudParent.ScaleTo(1.1f, 0.1f).Then().ScaleTo(1, 0.1f);
    }

    private void ReplayCloud()
    {
        // Ends the loop of an earlier round, since two loops would both set the cloud's scale.
        _cloudSequence?.Kill();
        var cloud = _view.Cloud.Placement;
        _cloudSequence = new Sequence().Append(cloud.ScaleTo(new Vector3(1.1f, 0.9f, 1), 0.2f)).Append(cloud.ScaleTo(1, 0.2f));
        _cloudSequence.Loop().BoundTo(_view);
    }

    private async Task PlayTapFx()
    {
        // Kept in a local because Init may replace the field before the effect is over, and the
        // copy must return to the pool it came from.
        var pool = _tapFxPool;
        var fx = pool.Get();
        fx.Placement.CanvasPosition = MousePos();
        fx.Play($"hit_{Chance.Shared.Next(1, 4)}");
        await fx.Over;
        pool.Release(fx);
    }
}
