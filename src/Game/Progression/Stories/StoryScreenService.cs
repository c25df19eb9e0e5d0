namespace Tovlin.Progression.Stories;

/// <summary>What the player does with the page that tells what came of his answer.</summary>
public enum StoryScreenResult
{
    None = 0,
    ReRoll = 1,
    Closed = 2,
}

/// <summary>Plays a story with the player. The window stays from the question to the outcome; whoever shows it hides it.</summary>
public sealed class StoryScreenService(Context context, GameApi api, UiService ui, TovlinSpriteService sprites)
    : BaseDialogService<StoryScreenView>(context, api, ui)
{
    private const float SmallAnimation = 0.3f;
    private const int PauseBeforeSpeechMs = 500;

    private StoryEvent _story = null!;
    private bool _haveAd;
    private TaskCompletionSource<StoryActionPrototype?> _choice = new();
    private TaskCompletionSource<StoryScreenResult> _result = new();

    public override ViewType ViewType => TovlinViewType.StoryWindowView;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>Ends with the answer; with none when the window could not be shown or was taken away.</summary>
    /// <param name="story">What happens.</param>
    /// <param name="haveAd">Answers that cost an advert do so now.</param>
    public async Task<StoryActionPrototype?> Show(StoryEvent story, bool haveAd)
    {
        if (IsViewActive)
            return null;
        (_story, _haveAd, _choice) = (story, haveAd, new());
        if (!await ShowAsyncInner())
            return null;
        Ask().Forget("asking the question of a story");
        EndWithWindow(_choice, null).Forget("waiting for an answer");
        return await _choice.Task;
    }

    /// <summary>Turns the page: what came of the answer.</summary>
    /// <param name="result">What it brings.</param>
    /// <param name="haveReRollAd">Another try costs an advert.</param>
    /// <param name="haveReRoll">There is another try.</param>
    public async Task<StoryScreenResult> DoShowResult(StoryResult result, bool haveReRollAd, bool haveReRoll)
    {
        if (!IsViewActive)
            return StoryScreenResult.Closed;
        _result = new();
        BindResult(haveReRollAd, haveReRoll);
        EndWithWindow(_result, StoryScreenResult.Closed).Forget("waiting for the end of a story");
        Tell(result).Forget("telling what came of an answer");
        return await _result.Task;
    }

    /// <summary>For developers: plays the story of this id, whether it is due or not.</summary>
    public void TestShow(string storyId)
    {
        if (_context.StaticData.StoryEventPrototype.Data.TryGetValue(storyId, out var prototype))
            _api.Story.Show(_api.Services.Story.CreateStory(prototype), haveAd: true).Forget($"trying out {storyId}");
    }

    public Task HideContent() => FadeContent(0);

    public Task ShowContent() => FadeContent(1);

    protected override Task DoFill(StoryScreenView view)
    {
        _spriteService.SetHomeOnMainScreen(_view.Home, _dynamic.Environment[PropertyType.Home].Current.Key)
            .Forget("showing the home in a story");
        _view.CharacterIcon.Object.SetActive(_story.Key.IsValid());
        if (_story.Key.IsValid())
            sprites.SetEventCharacterSprite(_view.CharacterIcon, _story.Key).Forget("showing the guest of a story");
        _view.DescriptionText.Text = _story.GetLocalizedDesc();
        HideBubbles();
        _view.AnswerContent.SetActive(false);
        _view.QuestionContent.SetActive(true);
        foreach (var (i, answer) in _view.Answers.Index())
            FillAnswer(answer, _story.Actions.ElementAtOrDefault(i));
        return Task.CompletedTask;
    }

    private static Task Grow(Placement what)
    {
        what.Object.SetActive(true);
        what.LocalScale = new(0);
        return what.ScaleTo(1, SmallAnimation, Ease.OutBack).Ended;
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
            Tools.ButtonBuy(view.Button);
        Tools.ButtonText(view.Button, Text(answer.Id));

        view.Icon.Object.SetActive(costsAd || answer.Emoji.IsValid());
        if (answer.Emoji.IsValid())
            Tools.SetSprite(view.Icon, answer.Emoji);
        else
            view.Icon.Sprite = _view.AdSprite;

        var bonus = answer.Rewards is [var first, ..] ? _api.Reward.CreateReward(first)?.Info : null;
        view.Bonus.Object.SetActive(bonus?.Icon.IsValid() == true);
        if (bonus?.Icon.IsValid() == true)
            Tools.SetSprite(view.Bonus, bonus.Icon);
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

    private async Task Ask()
    {
        await Flow.Delay(PauseBeforeSpeechMs);
        await Say(_story.Prototype.RightCharacterSpeech);
    }

    /// <summary>The guest's words, or a picture for what he feels.</summary>
    private Task Say(string? words)
    {
        if (words.IsNullOrEmpty() || !IsViewActive)
            return Task.CompletedTask;
        _api.Audio.PlaySoundBubble();
        if (words.Contains("emoji", StringComparison.OrdinalIgnoreCase))
        {
            Tools.SetSprite(_view.EmojiRightBubble.Icon, words);
            return Grow(_view.EmojiRightBubble.Placement);
        }

        _view.RightBubble.Text.Text = Text(words);
        return Grow(_view.RightBubble.Placement);
    }

    private void HideBubbles()
    {
        _view.RightBubble.Object.SetActive(false);
        _view.EmojiRightBubble.Object.SetActive(false);
    }

    private void BindResult(bool haveReRollAd, bool haveReRoll)
    {
        _view.Reroll.Object.SetActive(haveReRoll);
        Tools.ButtonAds(_view.Reroll, haveReRollAd ? Tools.AdText("story.reroll") : Text("story.reroll"));
        _view.OkBtn.ReBind(() => _result.TrySetResult(StoryScreenResult.Closed));
        _view.Reroll.ReBind(() =>
        {
            if (haveReRollAd)
                _api.Ad.ShowAd(AdRewardPlacement.story_reroll, TryAgain);
            else
                TryAgain();
        });

        void TryAgain() => _result.TrySetResult(StoryScreenResult.ReRoll);
    }

    private async Task Tell(StoryResult result)
    {
        HideBubbles();
        _view.QuestionContent.SetActive(false);
        _view.DescriptionText.Text = Text(result.Action.ResultId);
        _view.RewardsList.Bind<IRewardInfo, StoryRewardView>(StoryGains.Of(result), FillReward);
        _view.RewardsContainer.SetActive(_view.RewardsList.Active.Count > 0);
        _api.Audio.PlaySoundBubble();
        await Grow(_view.AnswerContent.Placement);
        await Say(result.Action.RightCharacterSpeechResult);
    }

    private void FillReward(IRewardInfo gain, StoryRewardView row)
    {
        var isGain = gain.Value >= 0;
        row.Sign.Text = isGain ? "+" : "-";
        row.Value.Text = Tools.RewardText(gain).Text;
        row.Sign.Color = row.Value.Color = gain.Value > 0 ? _view.BonusColor : _view.MalusColor;
        Tools.SetSprite(row.Icon, gain.Icon);
        var description = (gain as RewardInfoWithDescription)?.Description;
        row.InfoButton.Object.SetActive(description.IsValid());
        row.InfoButton.ReBind(() => _ui.ShowConfirm("", description ?? "").Forget("explaining a reward"));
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
