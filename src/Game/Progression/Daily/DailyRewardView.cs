/*
 * Shows one day in the window of daily rewards. DailyRewardWindowService makes a
 * DailyRewardViewData for each cell and passes it to Fill, which sets the label and the marks and
 * leaves the rewards to FillReward, so that MegaDailyRewardView can lay them out differently.
 * Construct must run before Fill, because it supplies _api and prepares both reward views.
 */
namespace Tovlin.Progression.Daily;

public sealed class DailyRewardViewData
{
    public int Day;
    public bool IsCurrentDay;

    /// <summary>Whether this is the current day, but the player can't claim it yet.</summary>
    public bool IsNextDay;
    public bool IsClaimed;

    /// <summary>Only for display; they are never applied.</summary>
    public List<IReward> Rewards = [];
}

/// <summary>One day in the window of daily rewards.</summary>
public class DailyRewardView : InnerView<DailyRewardViewData>
{
    private const float FadeTime = 0.125f;
    private const float ClaimedAlpha = 0.5f;

    public Label DayText = null!;
    public Group Info = null!;
    public SceneObject CurrentDayMarker = null!;
    public SceneObject CheckBox = null!;
    public RewardView Money = null!;
    public RewardView Tickets = null!;
    public Group CanvasGroup = null!;

    protected GameApi _api = null!;

    public override void Construct(GameApi api, Context context)
    {
        _api = api;
        Money.Construct(api, context);
        Tickets.Construct(api, context);
    }

    public override void Fill(DailyRewardViewData data)
    {
        base.Fill(data);
        DayText.Text = Text(data.IsNextDay ? "daily_bonus_tomorrow_label" : "alert_subtitle_day_format").Format(data.Day);
        CheckBox.SetActive(data.IsClaimed);
        CurrentDayMarker.SetActive(data.IsCurrentDay);
        CanvasGroup.FadeTo(data.IsClaimed ? ClaimedAlpha : 1, FadeTime);
        // Redraws fill the same cell again, so a reward from an earlier fill must go if the new
        // data has fewer.
        Money.Hide();
        Tickets.Hide();
        FillReward(data.Rewards);
    }

    protected virtual void FillReward(List<IReward> rewards)
    {
        // Pairs by position, not by kind: the first reward goes to Money, the second to Tickets,
        // and a third isn't shown.
        foreach (var (info, view) in rewards.Select(reward => reward.Info).OfType<IRewardInfo>().Zip([Money, Tickets]))
        {
            view.Fill(info);
            // Must follow Fill, which writes its own text for the amount.
            view.Value.Text = _api.UiTools.RewardText(info).Text;
        }
    }
}
