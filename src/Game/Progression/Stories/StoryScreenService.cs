namespace Tovlin.Progression.Stories;

/// <summary>What the player does with the page that tells what came of his answer.</summary>
public enum StoryScreenResult
{
    None = 0,
    ReRoll = 1,
    Closed = 2,
}

/// <summary>Plays a story with the player. The window stays from the question to the outcome; whoever shows it hides it.</summary>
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

    /// <summary>The one that is being told.</summary>
    public StoryEvent? Story => IsViewActive ? _story : null;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>Ends with the answer; with none when the window could not be shown or was taken away.</summary>
    /// <param name="story">What happens.</param>
    /// <param name="haveAd">Answers that cost an advert do so now.</param>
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

    /// <summary>For developers: plays the story on the screen once more. Nothing comes of it.</summary>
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

    /// <summary>Returns whether the window is still there afterwards.</summary>
    private static async Task<bool> Grow(Placement what)
    {
        what.StopAnimations();
        what.Object.SetActive(true);
        what.LocalScale = new(0);
        await what.ScaleTo(1, SmallAnimation, Ease.OutBack).Ended;
        return what.Exists();
    }

    /// <inheritdoc cref="Grow"/>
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

    /// <summary>First what happens, then what the guest says to it, and only then the answers.</summary>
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

    /// <summary>The guest's words, or a picture for what he feels. Returns whether the window is still there afterwards.</summary>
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

    /// <summary>Whoever takes the window away answers for the player.</summary>
    private async Task EndWithWindow<T>(TaskCompletionSource<T> answer, T without)
    {
        await WaitFor(ShowProcessType.Hidden);
        answer.TrySetResult(without);
    }
}
