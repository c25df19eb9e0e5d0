namespace Tovlin.Screens.Environments;

/// <content>Refreshes the cards of food after a step of the player, and each second.</content>
public sealed partial class EnvironmentScreenService2
{
    /// <summary>Refreshes what has a countdown: the dish that is being prepared, and the search.</summary>
    private void UpdateFoodUpgradeTimers()
    {
        if (_propertyType != PropertyType.Food)
            return;
        if (Environment.TryGetActiveFoodUpgrade(out var cooking, out var index, out _))
            RefreshFoodUpgradeButton(cooking!, index);
        RefreshFoodSearchCandidateNode();
    }

    private void RefreshFoodUpgradeButton(string foodId, int index)
    {
        if (GetFoodEntity(foodId) is { EnvView: { } card, EnvData: { } food } && GetFoodUpgradeButtonView(card, index) is { } view)
            ApplyFoodUpgradeButtonState(view, food, index);
    }

    private async Task RefreshFoodUpgradeButtonAfterDelay(string foodId, int index, TimeSpan delay)
    {
        await Flow.Delay(delay.TotalMilliseconds);
        RefreshFoodUpgradeButton(foodId, index);
    }

    private void RefreshFoodSearchCandidateNode()
    {
        if (GetFoodEntity(Environment.GetFoodSearchCandidateId() ?? "") is not { EnvView: { } card, EnvData: { } next })
            return;
        FillFoodSearchButton(card.Button, next);
        card.Info.Text = InfoOf(next);
    }

    /// <summary>Refreshes the dishes, and also the other food: while a dish cooks, the hero can't go back to a cheaper one.</summary>
    private void RefreshFoodUpgradesBlock() => _dataList.ForEach(FillFoodNode);

    /// <summary>After the last dish, the card of the food has another height, and the search for the next food is open.</summary>
    private void RefreshFoodNodesAfterCollect(string foodId)
    {
        if (!TryRefreshFoodScopedLayout(foodId, Environment.GetFoodSearchCandidateId()))
            RefreshFoodUpgradesBlock();
    }

    /// <summary>Loads the rows again if the height of one of these has changed, and returns whether it has.</summary>
    private bool TryRefreshFoodScopedLayout(params string?[] foodIds)
    {
        var changed = UpdateLayoutStateCache(row => row.EnvData is { Type: PropertyType.Food } food && foodIds.Contains(food.ID));
        if (changed.Count > 0)
            ReloadScrollerPreservePosition(changed);
        return changed.Count > 0;
    }
}
