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

    /// <summary>Everything that an answer brings and takes, a line for each. More than full has what else it brings in it.</summary>
    private List<IRewardInfo> GetRewardList(StoryResult result)
    {
        var joy = result.Rewards.OfType<MaxJoyReward>().Any() ? 0 : result.Happiness;
        var health = result.Rewards.OfType<MaxHealthReward>().Any() ? 0 : result.Health;
        List<IRewardInfo> lines =
        [
            new RewardInfoBase("", "Joy", joy),
            new RewardInfoBase("", "Health", health),
            new RewardInfoBase("", "Money", result.Money),
        ];
        lines.RemoveAll(line => line.Value == 0);
        lines.AddRange(result.Rewards.OfType<WorkBoosterReward>().SelectMany(loss => loss.Kinds)
            .Select(kind => _dynamic.Environment[kind].Current).Where(thing => thing.ID.IsValid()).Select(Loss));
        lines.AddRange(result.Rewards.Where(reward => reward is not (IHiddenReward or WorkBoosterReward))
            .Select(InfoOf).OfType<IRewardInfo>());
        if (_hints.JoyLostBy(result.Action) is > 0 and var lost)
            lines.Add(new RewardInfoWithDescription("", "Joy", -lost, $"{lost:0}{Text("label_text_per_month")}", ""));
        lines.AddRange(result.ActivatedWorksTitles.Select(title => new RewardInfoBase(title, "Work", Some)));
        lines.AddRange(result.DisabledWorksTitles.Select(title => new RewardInfoBase(title, "Work", -Some)));
        lines.AddRange(result.Chips.Values.Select(count => new RewardInfoBase("", "MiniGame", count)));

        // A reward without a picture works behind the scenes; its line would be a bare nought.
        lines.RemoveAll(line => line.Icon.IsNullOrEmpty());
        return lines;
    }

    private IRewardInfo? InfoOf(IReward reward) => reward switch
    {
        MaxJoyReward => Raise("Joy", _dynamic.Joy, reward),
        MaxHealthReward => Raise("Health", _dynamic.Health, reward),
        _ => reward.Info,
    };

    private static IRewardInfo Raise(string icon, VitalDynamic vital, IReward reward)
    {
        var forLife = Text("story.result.raised", StoryHints.MostWith(vital, reward));
        return new RewardInfoWithDescription("", icon, reward.Info?.Value ?? 0, StoryHints.Raised(vital, reward), forLife);
    }

    /// <summary>Guests put something simpler in the place of what he still has at this moment.</summary>
    private static IRewardInfo Loss(EnvironmentDynamic thing) =>
        new RewardInfoWithDescription(thing.Title, $"{thing.Type}", -Some, Text(thing.Title), "");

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
        _view.RewardsContainer.SetActive(lines.Exists(IsFelt));
        _view.QuestionContent.SetActive(false);
        _view.AnswerContent.Placement.LocalScale = new(0);
        _view.AnswerContent.SetActive(true);
        var bills = _hints.WeighLater(result.Action, isTold: true).Select(bill => bill.Words);
        _view.DescriptionText.Text = string.Join('\n', bills.Prepend(_story.GetLocalizedResult(result.Action.ResultId)));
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

        // "Life -1 yr" has its sign in its words, and "100 → 104" needs none.
        row.Sign.Object.SetActive(gain is not LifeTimeRewardInfo && !text.Contains(StoryHints.Arrow));
        Tools.SetSprite(row.Icon, StoryHints.PictureOf(gain));
        row.InfoButton.Object.SetActive(description.IsValid());
        row.InfoButton.ReBind(() => _ui.ShowConfirmRaw(null, description, lineSpacing: 0).Forget("explaining a reward"));
        row.Object.SetActive(IsFelt(gain));
    }

    /// <summary>What fills a bar that is full already isn't told.</summary>
    private bool IsFelt(IRewardInfo gain) => gain switch
    {
        RewardInfoBase { Icon: "Joy" } => _hints.IsFelt(_dynamic.Joy, gain.Value),
        RewardInfoBase { Icon: "Health" } => _hints.IsFelt(_dynamic.Health, gain.Value),
        _ => true,
    };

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
