/*
 * Builds one element for each depth entry and keeps its bar and marks in step with the board.
 * Initialize creates the elements in the order of the entries, and both update methods pair the
 * two lists by position, so the order must stay the same. The statuses live in the event's dynamic
 * data, keyed by depth; the elements only show them. UpdateDepthRewardsStatus changes statuses,
 * UpdateProgress draws bars and paleness, and a click claims the reward and then draws again.
 */
using System.Numerics;

namespace Tovlin.DigEvents.Board;

/// <summary>Shows the rewards for depth beside the board. A reward becomes ready when the board reaches exactly its depth.</summary>
public sealed class DigEventDepthProgressManager(
    DigEventWindowView view, GameApi api, DigEventWindowService windowService, DigEventContainer.Dynamic digEventDynamic)
{
    private const float PaleAlpha = 0.5f;
    private const float PulseScale = 1.34f;
    private const float PulseTime = 0.5f;

    private readonly List<DigEventDepthRewardView> _rewardViews = [];
    private List<DigEventDepthData> _depthRewards = [];

    public void Initialize(List<DigEventDepthData> depthRewards)
    {
        // Set before the elements are created, because CreateElement compares each entry with the
        // last one of this list.
        _depthRewards = depthRewards;
        ClearExistingRewards();
        _rewardViews.AddRange(depthRewards.Select(CreateElement));
        view.DepthRewardTemplate.Object.SetActive(false);
    }

    public void UpdateProgress(int currentDepth)
    {
        foreach (var (i, (entry, element)) in _depthRewards.Zip(_rewardViews).Index())
        {
            var isReached = currentDepth >= entry.Depth;
            // With depths 10 and 20, a board at 15 fills the first bar to (15 - 10) / (20 - 10) =
            // 0.5. The last entry takes its own depth as the next one, so its value jumps from 0
            // to 1 and the division by zero isn't reached.
            var next = _depthRewards.ElementAtOrDefault(i + 1)?.Depth ?? entry.Depth;
            element.Progress.Value = !isReached ? 0 : currentDepth >= next ? 1 : (float)(currentDepth - entry.Depth) / (next - entry.Depth);
            element.Group.Alpha = !isReached || StatusOf(entry) == DigEventDepthRewardStatus.Claimed ? PaleAlpha : 1;
            ShowStatus(entry, element);
        }
    }

    /// <summary>
    /// Call this for each new depth, because a depth skipped between two calls doesn't make its
    /// reward ready. A claimed reward keeps its status at any depth.
    /// </summary>
    public void UpdateDepthRewardsStatus(int currentDepth)
    {
        foreach (var (entry, element) in _depthRewards.Zip(_rewardViews).Where(pair => pair.First.RewardPrototype is not null))
        {
            var status = StatusOf(entry);
            if (status == DigEventDepthRewardStatus.Ready && currentDepth < entry.Depth)
                digEventDynamic.DepthRewardStatuses[entry.Depth] = DigEventDepthRewardStatus.NotReady;
            else if (status == DigEventDepthRewardStatus.NotReady && currentDepth == entry.Depth)
                MakeReady(entry, element);
            ShowStatus(entry, element);
        }
    }

    public void ClearExistingRewards()
    {
        _rewardViews.ForEach(element => element.Object.Destroy());
        _rewardViews.Clear();
    }

    public void Release() => ClearExistingRewards();

    private DigEventDepthRewardStatus StatusOf(DigEventDepthData entry) =>
        digEventDynamic.DepthRewardStatuses.GetValueOrDefault(entry.Depth);

    private DigEventDepthRewardView CreateElement(DigEventDepthData entry)
    {
        var element = view.World.Views.Copy(view.DepthRewardTemplate, view.DepthRewardsContainer.Object);
        element.DepthText.Text = $"{entry.Depth}";
        element.RewardContainer.SetActive(entry.RewardPrototype is not null);
        // The bar leads to the next depth, so the last entry shows none.
        element.Progress.Object.SetActive(entry != _depthRewards[^1]);
        if (entry.RewardPrototype is { } reward)
        {
            api.UiTools.DoSprite(element.Icon, api.Reward.CreateReward(reward)?.Info?.Icon ?? "");
            element.Button.ReBind(() => Claim(entry).Forget("taking a prize for depth"));
        }

        ShowStatus(entry, element);
        // The template is hidden from the first Initialize on, so each copy is switched on
        // explicitly.
        element.Object.SetActive(true);
        return element;
    }

    private void MakeReady(DigEventDepthData entry, DigEventDepthRewardView element)
    {
        digEventDynamic.DepthRewardStatuses[entry.Depth] = DigEventDepthRewardStatus.Ready;
        api.Audio.Play("Success", 0.6f);
        element.Placement.ScaleTo(PulseScale, PulseTime).ThereAndBack().OnComplete(() => element.Placement.LocalScale = Vector3.One);
    }

    private void ShowStatus(DigEventDepthData entry, DigEventDepthRewardView element)
    {
        // An entry without a reward shows neither mark, whatever is stored under its depth.
        var status = entry.RewardPrototype is null ? DigEventDepthRewardStatus.NotReady : StatusOf(entry);
        element.Ready.SetActive(status == DigEventDepthRewardStatus.Ready);
        element.CheckBox.SetActive(status == DigEventDepthRewardStatus.Claimed);
    }

    private async Task Claim(DigEventDepthData entry)
    {
        await api.DigEvent.ClaimDepthReward(entry.Depth);
        // Drawn only after the claim has ended, so that the new status is read. If the claim
        // throws, the element stays as it was.
        UpdateProgress(windowService.Depth);
    }
}
