namespace Tovlin.Progression.Stories;

/// <content>The last page of a story: what came of the answer.</content>
public sealed partial class StoryScreenService
{
    /// <summary>For what has no number: it only says whether it is good.</summary>
    private const double Some = 0.001;

    private TaskCompletionSource<StoryScreenResult> _result = new();

    /// <summary>Turns the page.</summary>
    /// <param name="result">What the answer brings.</param>
    /// <param name="haveReRollAd">Another try costs an advert.</param>
    /// <param name="haveReRoll">There is another try.</param>
    public async Task<StoryScreenResult> DoShowResult(StoryResult result, bool haveReRollAd, bool haveReRoll)
    {
        if (!IsViewActive)
            return StoryScreenResult.Closed;

        // The button answers from the moment in which it is seen.
        _result = new();
        _view.OkBtn.ReBind(() => _result.TrySetResult(StoryScreenResult.Closed));
        if (!await HideQuestion() || !await Tell(result, haveReRoll))
            return StoryScreenResult.Closed;
        if (haveReRoll)
            OfferReroll(haveReRollAd);
        EndWithWindow(_result, StoryScreenResult.Closed).Forget("waiting for the end of a story");
        return await _result.Task;
    }

    /// <summary>Time to live is told apart from health.</summary>
    private static string PictureOf(IRewardInfo gain) => gain is LifeTimeRewardInfo ? "Calendar" : gain.Icon;

    /// <summary>Everything that an answer brings and takes, a line for each.</summary>
    private static List<IRewardInfo> GetRewardList(StoryResult result)
    {
        List<IRewardInfo> lines =
        [
            new RewardInfoBase("", "Joy", result.Happiness),
            new RewardInfoBase("", "Health", result.Health),
            new RewardInfoBase("", "Money", result.Money),
        ];
        lines.RemoveAll(line => line.Value == 0);
        lines.AddRange(result.Rewards.Where(reward => reward is not IHiddenReward).Select(reward => reward.Info).OfType<IRewardInfo>());
        lines.AddRange(result.ActivatedWorksTitles.Select(title => new RewardInfoBase(title, "Work", Some)));
        lines.AddRange(result.DisabledWorksTitles.Select(title => new RewardInfoBase(title, "Work", -Some)));
        lines.AddRange(result.Chips.Values.Select(count => new RewardInfoBase("", "MiniGame", count)));

        // A reward without a picture works behind the scenes; its line would be a bare nought.
        lines.RemoveAll(line => line.Icon.IsNullOrEmpty());
        return lines;
    }

    private async Task<bool> HideQuestion()
    {
        var view = _view;
        if (_story.Prototype.RightCharacterSpeech.IsValid())
        {
            if (!await Shrink(view.RightBubble.Placement))
                return false;
            Shrink(view.EmojiRightBubble.Placement).Forget("taking a guest's picture away");
        }

        return await Shrink(view.DescriptionContent);
    }

    private async Task<bool> Tell(StoryResult result, bool haveReRoll)
    {
        var view = _view;
        SetStoryResult(result);
        ShowOutcome(result.Action);

        // The other try comes later, but has its room from the start: the OK must not slip away from under a finger.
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

        // "Life -1 yr" has its sign in its words.
        row.Sign.Object.SetActive(gain is not LifeTimeRewardInfo);
        Tools.SetSprite(row.Icon, PictureOf(gain));
        row.InfoButton.Object.SetActive(description.IsValid());
        row.InfoButton.ReBind(() => _ui.ShowConfirmRaw(null, description, lineSpacing: 0).Forget("explaining a reward"));
    }

    private void OfferReroll(bool haveReRollAd)
    {
        Tools.ButtonAds(_view.Reroll, haveReRollAd ? Tools.AdText("story.reroll") : Text("story.reroll"));
        Grow(_view.Reroll.Placement).Forget("offering another try");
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
