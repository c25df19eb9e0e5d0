using System.Globalization;
using R3;

namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// What the short games share: the window opens, one game is played, the window closes. A game whose window is taken away is lost,
/// and none of its waits is left behind.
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

    /// <summary>Ends with whether the game was won. The callback runs while the window still stands.</summary>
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

    /// <summary>One game on a view that stands already.</summary>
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
    /// The game of a story is played where that leads, before the people who would come there, and its guest is there if the game has
    /// room for him.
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

        // Several stories share a game; what a hit means in this one comes first.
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

    /// <summary>Gives the view the look that it comes in with.</summary>
    protected abstract Task Init();

    protected virtual void Update(float seconds)
    {
    }

    protected virtual void OnTap(PointerEvent e) => _tap = true;

    /// <summary>Only a tap from now on counts, or one would end two turns.</summary>
    protected Task WaitTap(Func<bool>? orUntil = null)
    {
        _tap = false;
        return Until(() => _tap || orUntil?.Invoke() == true);
    }

    protected Task Until(Func<bool> condition) => WhileOpen(Flow.Until(() => !_view.Exists() || condition()));

    /// <summary>Ends with whether the game was won. It looks ten times a second, so what comes just too late may still count.</summary>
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

    /// <summary>A copy of the label rises, stays a moment and goes. Times are seconds.</summary>
    protected static void FloatValue(Label template, int value, float rise, (float In, float Rise, float Hold, float Out) times)
    {
        var label = World.Current.Views.Copy(template, template.Object.Parent);
        (label.Text, label.Alpha) = (TextValue(value), 0);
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
