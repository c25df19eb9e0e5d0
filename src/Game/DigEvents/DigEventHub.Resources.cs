using System.Numerics;

namespace Tovlin.DigEvents;

/// <content>The resources of the event: what the player has, buys and is rewarded with.</content>
public sealed partial class DigEventHub
{
    private const int AdLotRestSeconds = 30;

    private readonly HashSet<int> _depthsBeingClaimed = [];

    public int GetResource(int id) => id == 0 ? 0 : _digEventDynamic.ResourcesCount.GetValueOrDefault(id);

    public void AddResource(int id, int amount)
    {
        if (id != 0)
            _digEventDynamic.ResourcesCount[id] = GetResource(id) + amount;
    }

    public void AddResource(string rewardName, int rewardCount, Vector3 fromPosition) =>
        AddResource(NameToId(rewardName), rewardCount, fromPosition);

    /// <summary>Adds a resource at once. It also flies to its counter, which changes on arrival.</summary>
    public void AddResource(int id, int amount, Vector3 fromPosition)
    {
        AddResource(id, amount);
        FxResource(id, amount, fromPosition);
    }

    public void AddResourceByName(string name, int amount) => AddResource(NameToId(name), amount);

    /// <summary>Only shows how a resource flies to its counter. Doesn't add it.</summary>
    public void FxResource(int id, int amount, Vector3 fromPosition)
    {
        if (IdToName(id) is not { } name)
            return;
        _services.FxService.CustomRewardFlyFx("DigEventIcons[" + name + "]", amount, fromPosition, To(id), () =>
        {
            if (_digEventWindowService.HasBoard)
                _digEventWindowService.UpdateCounter(id, animated: true);
            if (_services.DigEventShopWindow.IsViewActive)
                _services.DigEventShopWindow.UpdateCounters(name, id, animated: true);
        });
    }

    /// <summary>The position that a resource flies to: its counter on the board, or the event's button on the main screen.</summary>
    public Vector3 To(int id) => _digEventWindowService.HasBoard
        ? _digEventWindowService.To(id)
        : _services.MainScreenService.View?.DigEventButton.Placement.Position ?? Vector3.Zero;

    public void UpdateCounters() => _services.DigEventShopWindow.UpdateCounters();

    public int UseCount(DigEventShopPrototype lot) => _digEventDynamic.ShopLotUseCount.GetValueOrDefault(lot.ID);

    public bool CanExchange(DigEventShopPrototype lot, string currency) =>
        UseCount(lot) < lot.Limit && GetResource(NameToId(currency)) >= lot.Cost;

    public bool TryExchange(DigEventShopPrototype lot, string currency)
    {
        if (!CanExchange(lot, currency))
            return false;
        AddResource(NameToId(currency), -lot.Cost);
        _digEventWindowService.UpdateCounters();
        GiveLot(lot);
        return true;
    }

    /// <summary>Shows an advert and gives the goods after it. Returns false if they are sold out.</summary>
    public bool AddByAds(DigEventShopPrototype lot)
    {
        if (UseCount(lot) >= lot.Limit)
            return false;
        _api.Ad.ShowRewardedAd(AdRewardPlacement.dig_event_shop, () =>
        {
            GiveLot(lot);
            if (UseCount(lot) >= lot.Limit)
                _digEventDynamic.ShopLotTimeouts[lot.ID] = GameClock.Now.AddSeconds(AdLotRestSeconds);
        });
        return true;
    }

    /// <summary>Pays the reward of the task's stage, and starts the next stage.</summary>
    public void Collect(DigEventTaskDynamicEntity entity, Vector3 fromPosition)
    {
        AddResource(DigCodes.Knife, entity.Prototype.RewardCount(entity.Index), fromPosition);
        _digEventService.TaskCollect(entity);
    }

    /// <summary>Shows the reward of a depth, then pays it. Does nothing unless the reward is ready.</summary>
    public async Task ClaimDepthReward(int depth)
    {
        // Keeps the present dictionary, because a new period may replace it while the window is open.
        var statuses = _digEventDynamic.DepthRewardStatuses;
        if (_depthRewards?.Find(entry => entry.Depth == depth)?.RewardPrototype is not { } reward
            || statuses.GetValueOrDefault(depth) != DigEventDepthRewardStatus.Ready || !_depthsBeingClaimed.Add(depth))
        {
            return;
        }

        List<SimpleRewardPrototype> rewards = [reward];
        try
        {
            await _services.DigGameRewardWindow.Show(rewards);
        }
        finally
        {
            _depthsBeingClaimed.Remove(depth);
        }

        _services.Reward.GrantScoped(rewards, new(JobIncomeBucketNames.Income.DigEvent, null));
        statuses[depth] = DigEventDepthRewardStatus.Claimed;
    }

    private void GiveLot(DigEventShopPrototype lot)
    {
        _api.Reward.Grant(lot.Rewards);
        _digEventDynamic.ShopLotUseCount[lot.ID] = UseCount(lot) + 1;
    }
}
