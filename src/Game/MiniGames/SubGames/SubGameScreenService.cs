using System.Globalization;
using R3;

namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// The common part of the short games: opens the window, plays one game and closes the window. If the window closes during the game, the
/// game is lost and everything that waits for it ends.
/// </summary>
public abstract class SubGameScreenService<TView> : BaseScreenService
    where TView : TypedView
{
    protected TView _view = null!;

    private const int EndCheckMs = 100;

    private bool _tap;
    private bool _isPlaying;

    protected SubGameScreenService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        context.Events.SaveLoad.LoadAfterDeath += _ =>
        {
            if (_view.Exists())
                UI.Hide(ViewType);
        };
    }

    protected DaskAnimationService Hero => Context.Services.DaskAnimationService;

    protected static string TimeText(double seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Max(seconds, 0):0.0} {Text("timer.s")}");

    protected static string TextValue(int value) => value >= 1 ? $"+{value}" : $"{value}";

    /// <summary>
    /// Opens the window and plays the game. Returns whether the player has won. The callback runs just before the window closes.
    /// </summary>
    protected async Task<bool> Play(ViewData data, Func<Task<bool>> run, Action? cbOnComplete)
    {
        var win = false;
        if (_isPlaying)
        {
            cbOnComplete?.Invoke();
            return win;
        }

        _isPlaying = true;
        try
        {
            await ShowAsyncInner(data);
            win = _view.Exists() && await PlayOn(_view, run);
        }
        finally
        {
            cbOnComplete?.Invoke();
            await HideAsync();
            _isPlaying = false;
        }

        return win;
    }

    /// <summary>Plays the game on an existing view.</summary>
    protected async Task<bool> PlayOn(TView view, Func<Task<bool>> run)
    {
        Take(view);
        using var frames = _events.Lifecycle.OnUpdate.Where(_ => view.Exists()).Subscribe(_ => Update((float)Time.Delta));
        try
        {
            return await run();
        }
        catch (OperationCanceledException)
        {
            return false;
        }
    }

    protected sealed override async Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        Take((TView)view);
        if (view is SubGameView game && Context.Services.StoryScreenService.Story is { } story)
            await SetScene(game, story);
        await Init();
    }

    /// <summary>
    /// Adapts the window to the story that the game belongs to: its scene, its audience, its other characters, and its guest if the view
    /// has a place for one.
    /// </summary>
    private async Task SetScene(SubGameView view, StoryEvent story)
    {
        var sprites = Context.Services.Sprites;
        var scene = $"{story.Id}.game";
        if (World.Current.Sprites.Has(PictureKeys.AddressOf(scene)))
            await sprites.SetSprite(view.Scene, scene);
        foreach (var (index, fan) in view.Fans.Index())
        {
            var somebody = $"{story.Id}.fan_{index}";
            if (World.Current.Sprites.Has(PictureKeys.AddressOf(somebody)))
                await sprites.SetSprite(fan, somebody);
        }

        if (view.Cast is { } cast && World.Current.Views.Find($"minigames/casts/{story.Id}") is { } players)
        {
            view.StepBack();
            players.Create(cast).Get<MomentView>()?.Fill(Api, Emotion.Happy).Forget("the cast of a game");
        }

        var pin = $"{story.Id}.pin";
        if (view is SliderTrackView { PinThing: { } thing } && World.Current.Sprites.Has(PictureKeys.AddressOf(pin)))
        {
            await sprites.SetSprite(thing, pin);
            thing.Object.SetActive(true);
        }

        // Several stories use the same game; the hint tells what a hit means in this one.
        var hint = $"subgame.hint.{story.Id}";
        if (view.Rule is { } rule && LocalizationUtils.HasText(hint))
            rule.Text = $"{Text(hint)}\n{rule.Text}";

        if (view.Guest is not { } guest || !story.Key.IsValid())
            return;
        await sprites.SetEventCharacterSprite(guest, story.Key);
        guest.Object.SetActive(true);
        if (view.GuestFigure is not { } figure || !Context.Services.RelationAnimation.DressGuest(figure, story.Key))
            return;
        guest.IsVisible = false;
        figure.Play("idle", loop: true);
    }

    /// <summary>Sets the view's initial state.</summary>
    protected abstract Task Init();

    protected virtual void Update(float seconds)
    {
    }

    protected virtual void OnTap(PointerEvent e) => _tap = true;

    /// <summary>Waits for the next tap. Earlier taps don't count, because otherwise one tap could end two turns.</summary>
    protected Task WaitTap(Func<bool>? orUntil = null)
    {
        _tap = false;
        return Until(() => _tap || orUntil?.Invoke() == true);
    }

    protected Task Until(Func<bool> condition) => WhileOpen(Flow.Until(() => !_view.Exists() || condition()));

    /// <summary>
    /// Waits until the game is won or over. Returns whether it is won. The check runs ten times a second, so a win just after the end may
    /// still count.
    /// </summary>
    protected async Task<bool> WaitForEnd(Func<bool> isWon, Func<bool> isOn)
    {
        while (!isWon() && isOn())
            await Wait(EndCheckMs);
        return isWon();
    }

    protected Task Wait(double milliseconds) => WhileOpen(Flow.Delay(milliseconds));

    protected async Task WhileOpen(Task wait)
    {
        await wait;
        if (!_view.Exists())
            throw new OperationCanceledException("The window of the game has gone");
    }

    protected void AnimateResultText(SubGameView view, bool win)
    {
        PlayVerdict(win);
        view.ShowResult(win, 0.4f);
        if (!win)
            view.Cast?.GetInChildren<MomentView>()?.Hero?.Animation.AnimateEmotion($"{CharacterEmotionType.Sadness}");
        view.TapToContinue?.FadeTo(1, 0.3f).After(0.6);
    }

    protected void PlayVerdict(bool win) => Api.PlaySound(win ? TVAudioPaths.UIGroup.MiniGameWin : TVAudioPaths.UIGroup.MiniGameLose);

    protected void PlayStop(bool isGood) => Api.PlaySound(isGood ? "CashMultiplier" : "ForbiddenAction", 0.6f);

    /// <summary>Shows a number that rises, stays for a moment and fades out. Times are in seconds.</summary>
    protected static void FloatValue(Label template, int value, float rise, (float In, float Rise, float Hold, float Out) times)
    {
        var label = World.Current.Views.Copy(template, template.Object.Parent);
        (label.Text, label.Alpha, label.Placement.Position) = (TextValue(value), 0, template.Placement.Position);
        label.Object.SetActive(true);
        new Sequence()
            .Append(label.FadeTo(1, times.In))
            .Join(label.Placement.MoveY(label.Placement.AnchoredPosition.Y + rise, times.Rise, Ease.OutBack))
            .Wait(times.Hold)
            .Append(label.FadeTo(0, times.Out))
            .Call(label.Object.Destroy)
            .BoundTo(label);
    }

    private void Take(TView view)
    {
        _view = view;
        if (view is SubGameView game)
            game.OnPointerDown = OnTap;
    }
}
