namespace Tovlin.Progression.Stories;

/// <summary>What the player does on the result page of a story.</summary>
public enum StoryScreenResult
{
    None = 0,
    ReRoll = 1,
    Closed = 2,
}

/// <summary>The window that plays a story, from the question to the outcome. The caller hides it afterwards.</summary>
public sealed partial class StoryScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites)
    : BaseDialogService<StoryScreenView>(context, api, ui)
{
    private const float SmallAnimation = 0.3f;
    private const float BreathScale = 1.02f;
    private const int PauseBeforeSpeechMs = 500;

    private StoryEvent _story = null!;
    private bool _haveAd;
    private TaskCompletionSource<StoryActionPrototype?> _choice = new();

    public override ViewType ViewType => TovlinViewType.StoryWindowView;

    /// <summary>The story on the screen; null if there is none.</summary>
    public StoryEvent? Story => IsViewActive ? _story : null;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>Shows a story and returns the player's answer; null if the window could not be shown or was closed.</summary>
    /// <param name="story">The story to show.</param>
    /// <param name="haveAd">Whether answers that cost an advert ask for one.</param>
    public async Task<StoryActionPrototype?> Show(StoryEvent story, bool haveAd)
    {
        if (IsViewActive)
            return null;
        (_story, _haveAd) = (story, haveAd);
        if (!await ShowAsyncInner())
            return null;
        DoShowQuestion().Forget("asking the question of a story");
        return await GetChoise();
    }

    /// <summary>For developers: plays the story of this id, whether it is due or not.</summary>
    public void TestShow(string storyId)
    {
        if (_context.StaticData.StoryEventPrototype.Data.TryGetValue(storyId, out var prototype))
            _api.Story.Show(_api.Services.Story.CreateStory(prototype), haveAd: true).Forget($"trying out {storyId}");
    }

    /// <summary>For developers: plays the story on the screen again. The answer brings nothing.</summary>
    public async Task _ReAnimate()
    {
        if (!IsViewActive)
            return;
        HideGroups();
        DoShowQuestion().Forget("asking the question of a story again");
        if (await GetChoise() is { } answer)
            await DoShowResult(_api.Services.Story.GenerateReward(_story, answer), haveReRollAd: false, haveReRoll: false);
    }

    public Task HideContent() => FadeContent(0);

    public Task ShowContent() => FadeContent(1);

    protected override Task DoFill(StoryScreenView view)
    {
        _spriteService.SetHomeInStory(_view.Home, _dynamic.Environment[PropertyType.Home].Current.Key, _story.Key)
            .Forget("showing the home in a story");
        _view.DescriptionText.Text = _story.GetLocalizedDesc();
        HideGroups();
        foreach (var (i, answer) in _view.Answers.Index())
            FillAnswer(answer, _story.Actions.ElementAtOrDefault(i));
        return Task.CompletedTask;
    }

    /// <summary>Shows a part of the window with an animation. Returns whether the window still exists afterwards.</summary>
    private static async Task<bool> Grow(Placement what)
    {
        what.StopAnimations();
        what.Object.SetActive(true);
        what.LocalScale = new(0);
        await what.ScaleTo(1, SmallAnimation, Ease.OutBack).Ended;
        return what.Exists();
    }

    /// <summary>Hides a part of the window with an animation. Returns whether the window still exists afterwards.</summary>
    private static async Task<bool> Shrink(Placement what)
    {
        what.StopAnimations();
        await what.ScaleTo(0, SmallAnimation, Ease.InBack).Ended;
        return what.Exists();
    }

    private void HideGroups()
    {
        _view.DescriptionContent.Object.SetActive(false);
        _view.RightBubble.Object.SetActive(false);
        _view.EmojiRightBubble.Object.SetActive(false);
        _view.QuestionContent.SetActive(false);
        _view.AnswerContent.SetActive(false);
        ShowVisit();
    }

    private void FillAnswer(StoryAnswerView view, StoryActionPrototype? answer)
    {
        view.Button.Object.SetActive(answer is { Enabled: true });
        if (answer is not { Enabled: true })
            return;
        var costsAd = _haveAd && answer.Type == OptionType.ad;
        if (costsAd)
            Tools.ButtonAds(view.Button);
        else
            Tools.ButtonApply(view.Button);
        Tools.ButtonText(view.Button, Text(answer.Id));

        view.Icon.Object.SetActive(costsAd || answer.Emoji.IsValid());
        if (answer.Emoji.IsValid())
            Tools.SetSprite(view.Icon, answer.Emoji);
        else
            view.Icon.Sprite = _view.AdSprite;

        var bonus = answer.Rewards is [var first, ..] ? _api.Reward.CreateReward(first)?.Info : null;
        view.Bonus.Object.SetActive(bonus?.Icon.IsValid() == true);
        if (bonus?.Icon.IsValid() == true)
            Tools.SetSprite(view.Bonus, PictureOf(bonus));
        view.Button.ReBind(() => Choose(answer, costsAd));
    }

    private void Choose(StoryActionPrototype answer, bool costsAd)
    {
        if (costsAd)
            _api.Ad.ShowAd(AdRewardPlacement.events, Take);
        else
            Take();

        void Take()
        {
            if (!_choice.TrySetResult(answer))
                return;
            _api.Audio.PlaySoundBubble();
            if (costsAd)
                _context.Services.Analytic.StoryAdChoice(_story.Id);
            _context.Services.Analytic.StoryChoice(_story.Id, _story.Actions.IndexOf(answer), costsAd);
        }
    }

    /// <summary>Shows one after another: the question, the guest's words and the answers.</summary>
    private async Task DoShowQuestion()
    {
        var view = _view;
        _api.Audio.PlaySoundBubble();
        await Grow(view.DescriptionContent);
        await Flow.Delay(PauseBeforeSpeechMs);
        if (!view.Exists())
            return;
        LetGuestTalk();
        if (!await ShowBubble(_story.Prototype.RightCharacterSpeech) || !await Grow(view.QuestionContent.Placement))
            return;
        foreach (var answer in view.Answers)
        {
            var breath = answer.Button.Get<ScaleYoYoAnimation>();
            breath?.SetScale(new(BreathScale));
            breath?.Animate();
        }
    }

    private Task<StoryActionPrototype?> GetChoise()
    {
        _choice = new();
        EndWithWindow(_choice, null).Forget("waiting for an answer");
        return _choice.Task;
    }

    /// <summary>Shows what the guest says, as text or as an emoji. Returns whether the window still exists afterwards.</summary>
    private async Task<bool> ShowBubble(string? words)
    {
        if (words.IsNullOrEmpty())
            return true;
        _api.Audio.PlaySoundBubble();
        if (words.Contains("emoji", StringComparison.OrdinalIgnoreCase))
        {
            Tools.SetSprite(_view.EmojiRightBubble.Icon, words);
            PointAtSpeaker(_view.EmojiRightBubble.Placement, _view.EmojiRightBubble.Tail.Placement);
            return await Grow(_view.EmojiRightBubble.Placement);
        }

        _view.RightBubble.Text.Text = Text(words);
        PointAtSpeaker(_view.RightBubble.Placement, _view.RightBubble.Tail.Placement);
        return await Grow(_view.RightBubble.Placement);
    }

    private Task FadeContent(float alpha) =>
        IsViewActive ? _view.ContentCanvasGroup.FadeTo(alpha, SmallAnimation).Ended : Task.CompletedTask;

    /// <summary>If the window is closed before the player has answered, sets this answer.</summary>
    private async Task EndWithWindow<T>(TaskCompletionSource<T> answer, T without)
    {
        await WaitFor(ShowProcessType.Hidden);
        answer.TrySetResult(without);
    }
}
