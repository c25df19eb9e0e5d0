namespace Tovlin.Progression.Stories;

/// <content>The result page of a story, which shows the outcome of the player's answer.</content>
public sealed partial class StoryScreenService
{
    /// <summary>The value of lines without a number. Only its sign is used, to show whether the line is good or bad.</summary>
    private const double SignOnly = 0.001;

    private TaskCompletionSource<StoryScreenResult> _result = new();

    /// <summary>Shows the result page and returns what the player does there.</summary>
    /// <param name="result">What the answer brings.</param>
    /// <param name="haveReRollAd">Whether another try costs an advert.</param>
    /// <param name="haveReRoll">Whether the player can try another answer.</param>
    public async Task<StoryScreenResult> DoShowResult(StoryResult result, bool haveReRollAd, bool haveReRoll)
    {
        if (!IsViewActive)
            return StoryScreenResult.Closed;

        // Bound before the button appears, so that it reacts from the first moment.
        _result = new();
        _view.OkBtn.ReBind(() => _result.TrySetResult(StoryScreenResult.Closed));
        if (!await HideQuestion() || !await Tell(result, haveReRoll))
            return StoryScreenResult.Closed;
        if (haveReRoll)
            OfferReroll(haveReRollAd);
        EndWithWindow(_result, StoryScreenResult.Closed).Forget("waiting for the end of a story");
        return await _result.Task;
    }

    /// <summary>The key of the picture for a gain. Time to live has its own, so that players don't mistake it for health.</summary>
    private static string PictureOf(IRewardInfo gain) => gain is LifeTimeRewardInfo ? "Calendar" : gain.Icon;

    /// <summary>
    /// Everything that the answer brings or takes, with a line for each. A price that the player can't pay isn't taken, so it has none.
    /// </summary>
    private List<IRewardInfo> GetRewardList(StoryResult result)
    {
        List<IRewardInfo> lines =
        [
            new RewardInfoBase("", "Joy", result.Happiness),
            new RewardInfoBase("", "Health", result.Health),
            new RewardInfoBase("", "Money", _api.IsEnoughMoney(-result.Money) ? result.Money : 0),
        ];
        lines.RemoveAll(line => line.Value == 0);
        lines.AddRange(result.Rewards.Where(reward => reward is not IHiddenReward).Select(reward => reward.Info).OfType<IRewardInfo>());
        lines.AddRange(result.ActivatedWorksTitles.Select(title => new RewardInfoBase(title, "Work", SignOnly)));
        lines.AddRange(result.DisabledWorksTitles.Select(title => new RewardInfoBase(title, "Work", -SignOnly)));
        lines.AddRange(result.Chips.Values.Select(count => new RewardInfoBase("", "MiniGame", count)));

        // Rewards without a picture are not meant for the player. Their line would show only a 0.
        lines.RemoveAll(line => line.Icon.IsNullOrEmpty());
        return lines;
    }

    private async Task<bool> HideQuestion()
    {
        var view = _view;
        return await HideBubble() && await Shrink(view.DescriptionContent);
    }

    /// <summary>Hides what the guest has said. Returns whether the window still exists afterwards.</summary>
    private async Task<bool> HideBubble()
    {
        var view = _view;
        if (_story.Prototype.RightCharacterSpeech.IsNullOrEmpty())
            return true;
        if (!await Shrink(view.RightBubble.Placement))
            return false;
        Shrink(view.EmojiRightBubble.Placement).Forget("hiding the picture of a speech bubble");
        return true;
    }

    private async Task<bool> Tell(StoryResult result, bool haveReRoll)
    {
        var view = _view;
        SetStoryResult(result);
        ShowOutcome(result.Action);

        // The button for another try appears later, but has its place from the start. Otherwise the OK button would move when the player
        // taps it.
        view.Reroll.Placement.LocalScale = new(0);
        view.Reroll.Object.SetActive(haveReRoll);
        _api.Audio.PlaySoundBubble();
        return await Grow(view.DescriptionContent)
            && await ShowBubble(result.Action.RightCharacterSpeechResult)
            && await Grow(view.AnswerContent.Placement);
    }

    private void SetStoryResult(StoryResult result)
    {
        var lines = GetRewardList(result);
        _view.RewardsList.Bind<IRewardInfo, StoryRewardView>(lines, FillReward);
        _view.RewardsContainer.SetActive(lines.Count > 0);
        _view.QuestionContent.SetActive(false);
        _view.AnswerContent.Placement.LocalScale = new(0);
        _view.AnswerContent.SetActive(true);
        _view.DescriptionText.Text = _story.GetLocalizedResult(result.Action.ResultId);
        _view.OkBtn.Object.SetActive(true);
        if (_story.Key.IsValid())
            ShowGuest(result.Action.IsSad);
    }

    private void FillReward(IRewardInfo gain, StoryRewardView row)
    {
        row.Sign.Text = gain.Value >= 0 ? "+" : "-";
        var (text, description) = Tools.RewardText(gain);
        row.Value.Text = text;
        row.Sign.Color = row.Value.Color = gain.Value > 0 ? _view.BonusColor : _view.MalusColor;

        // The text of a lifetime has its own sign, such as "Life -1 yr".
        row.Sign.Object.SetActive(gain is not LifeTimeRewardInfo);
        Tools.SetSprite(row.Icon, PictureOf(gain));
        row.InfoButton.Object.SetActive(description.IsValid());
        row.InfoButton.ReBind(() => _ui.ShowConfirmRaw(null, description, lineSpacing: 0).Forget("explaining a reward"));
    }

    private void OfferReroll(bool haveReRollAd)
    {
        Tools.ButtonAds(_view.Reroll, haveReRollAd ? Tools.AdText("story.reroll") : Text("story.reroll"));
        Grow(_view.Reroll.Placement).Forget("showing the button for another try");
        _view.Reroll.ReBind(() =>
        {
            if (haveReRollAd)
                _api.Ad.ShowAd(AdRewardPlacement.story_reroll, TryAgain);
            else
                TryAgain();
        });

        void TryAgain() => _result.TrySetResult(StoryScreenResult.ReRoll);
    }
}
