/*
 * Keeps the player's place on the free and premium tracks and turns it, together with the star
 * balance, into what each row shows and allows. One index per track marks the last collected row.
 * A collect method checks the flags of the entity, grants its reward, moves the index to that row
 * and recalculates the list, so that the next row can become collectable. Saving, loading and
 * death work on the same two indexes and the premium flag.
 */
namespace Tovlin.Features.BattlePasses;

/// <content>Collecting the rewards. Stars open the rows and are not spent; each track is collected from the top down.</content>
public sealed partial class BattlePassScreenService
{
    private int _freeCollectedIndex = BattlePassContainer.NothingCollected;
    /// <summary>
    /// Stays behind while the pass is missing, so a later purchase lets the player collect the
    /// premium rewards from the first row on.
    /// </summary>
    private int _premCollectedIndex = BattlePassContainer.NothingCollected;
    private bool _premium;

    private List<BattlePassPrototype> Rows => Context.StaticData.BattlePass.Prototypes.List;

    private int StarBalance => (int)Context.DynamicData.Currency.Stars.Value;

    /// <summary>Whether a reward can be collected.</summary>
    public bool HasAlert()
    {
        // With the pass the slower track counts: free at 4 and premium at 1 means that the rows
        // from 2 on are compared with the stars.
        var collected = _premium ? Math.Min(_freeCollectedIndex, _premCollectedIndex) : _freeCollectedIndex;
        return Rows.Skip(collected + 1).Any(row => StarBalance >= row.Stars);
    }

    /// <summary>Whether all rewards of both tracks are collected. Never true without the premium pass.</summary>
    public bool IsFinished() => Math.Min(_freeCollectedIndex, _premCollectedIndex) >= Rows.Count - 1;

    public void FillAlert(AlertView alert) => SetAlert(alert, HasAlert());

    /// <summary>Shows or clears the mark. The alert itself stays active, because <see cref="RedrawAlerts"/> skips inactive ones.</summary>
    public void SetAlert(AlertView alert, bool isOn) => alert.SetState(isOn ? AlertStateType.Update : AlertStateType.None);

    public void RedrawAlerts()
    {
        var data = Context.DynamicData;
        foreach (var alert in new[] { data.MainScreen.BattlePassAlert, data.Goal.BattlePassAlert })
        {
            if (alert.OrNull() is { Object.ActiveSelf: true })
                FillAlert(alert!);
        }
    }

    public void ActivateButtons()
    {
        var isEnabled = Api.BattlePass.ButtonEnabled();
        Context.DynamicData.MainScreen.BattlePass?.SetActive(isEnabled);
        Context.DynamicData.Goal.BattlePass?.SetActive(isEnabled);
    }

    /// <summary>
    /// Sets only the flag; rows already on screen keep their locks until ReCalcAll runs.
    /// </summary>
    public void BuyBattlePass() => _premium = true;

    /// <summary>Creates an entity for each row of the table, with its present state.</summary>
    public List<BattlePassItemEntity> CreateItems() => [.. Rows.Select((row, index) => ReCalc(new(row, index)))];

    public void FreeCollect(BattlePassItemEntity item)
    {
        if (item.FreeCollected || item.Locked)
            return;
        if (!item.FreeWaitCollection)
        {
            // The row has enough stars, but an earlier one is still uncollected: with the index at
            // 1, row 3 warns and row 2 can be collected.
            WarnOfOrder();
            return;
        }

        // Must come before ReCalcAll, which replaces the reward objects of the items.
        Grant(item.FreeReward);
        _freeCollectedIndex = item.Index;
        ReCalcAll();
        Api.BattlePass.OnFreeCollected();
        Context.Services.Analytic.OnBattlePassFreeCollected(item.Index);
    }

    public void PremCollect(BattlePassItemEntity item)
    {
        if (item.PremCollected)
            return;
        // Checked before the stars, so a tap on a locked row also leads to the offer. That tap
        // collects nothing.
        if (!_premium)
        {
            Buy();
            return;
        }

        if (item.Locked)
            return;
        if (!item.PremWaitCollection)
        {
            WarnOfOrder();
            return;
        }

        Grant(item.PremReward);
        _premCollectedIndex = item.Index;
        ReCalcAll();
        Api.BattlePass.OnPremCollected();
        Context.Services.Analytic.OnBattlePassPremCollected(item.Index);
    }

    public void ReCalcAll()
    {
        // The list is empty once the window has closed, and then there is nothing to update.
        foreach (var item in _items)
            FillItem(ReCalc(item));
    }

    private BattlePassItemEntity ReCalc(BattlePassItemEntity item)
    {
        var (row, index) = (item.Prototype, item.Index);
        item.Locked = StarBalance < row.Stars;
        item.FreeCollected = _freeCollectedIndex >= index;
        item.PremCollected = _premCollectedIndex >= index;
        // At most one row of a track waits: the one right after the last collected, and only when
        // the stars suffice.
        item.FreeWaitCollection = !item.Locked && index == _freeCollectedIndex + 1;
        item.PremWaitCollection = !item.Locked && _premium && index == _premCollectedIndex + 1;
        item.FreeReward = Context.Services.Reward.CreateReward(row.FreeRewards.FirstOrDefault());
        item.PremReward = Context.Services.Reward.CreateReward(row.PremiumRewards.FirstOrDefault());
        return item;
    }

    /// <summary>
    /// Money with an amount is booked under the battle pass; everything else, a null reward
    /// included, goes through GrantScoped.
    /// </summary>
    private void Grant(IReward? reward)
    {
        if (reward is IMoneyReward && reward.Info is { } money)
            Api.Reward.ApplyMoneyReward(money.Value, AccountingType.battle_pass);
        else
            Context.Services.Reward.GrantScoped(reward, new("other", null));
    }

    private void OnSave(PersistentData data) => data.BattlePass = new()
    {
        Premium = _premium,
        FreeCollectedIndex = _freeCollectedIndex,
        PremCollectedIndex = _premCollectedIndex,
    };

    private void OnLoad(PersistentData data)
    {
        _premium = data.BattlePass.Premium;
        _freeCollectedIndex = data.BattlePass.FreeCollectedIndex;
        _premCollectedIndex = data.BattlePass.PremCollectedIndex;
    }

    /// <summary>Starts both tracks anew in the next life. A premium pass stays, because the player paid for it.</summary>
    private void OnAfterDeath(PersistentData data)
    {
        _freeCollectedIndex = _premCollectedIndex = BattlePassContainer.NothingCollected;
        // Writes the reset into the given data too; the premium flag comes from the field, not
        // from that data.
        OnSave(data);
    }
}
