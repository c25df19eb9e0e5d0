/*
 * Gives the player a manager for all businesses, for a time or for ever. Read takes the manager
 * from the business service, not from the table, and builds Info from it. Apply then uses the
 * stored manager, so the one shown is the one granted.
 */
namespace Tovlin.Progression.Rewards;

/// <summary>A manager who runs all businesses for a while.</summary>
public sealed class BusinessManagerReward : BoostReward
{
    private BusinessManagerPrototype _manager = null!;

    public override void Apply()
    {
        Services.Business.AddTimedGlobalManager(Seconds, _manager.ID);
        FlyBoost("ManagerIcon");
        // The manager has been granted by now even if businesses are still locked; the alert only
        // informs the player.
        if (!Services.Trigger.IsActivated(GameTriggers.BusinessUnlocked))
            Api.UiTools.AlertWithCooldown("warning.not_opened.business", 60).Forget("telling that businesses aren't open yet");
    }

    protected override void Read(object? data)
    {
        ReadOrEternal(data);
        _manager = Services.Business.GetTimedRewardManager();
        Describe(_manager.Name, "reward.description.business_manager", "ManagerIcon");
    }
}

/// <summary>A manager who runs all businesses for ever.</summary>
public sealed class BusinessManagerIapReward : BoostReward
{
    private BusinessManagerPrototype _manager = null!;

    public override void Apply()
    {
        Services.Business.SetEndlessGlobalManager(_manager.ID);
        Context.DynamicData.IAP.BusinessManagerBought = true;
        FlyBoost(_manager.Key, ForGood);
    }

    protected override void Read(object? data)
    {
        ReadOrEternal(null);
        // Fails at creation if there is no manager, so Apply can rely on the field.
        _manager = Services.Business.GetIapManager() ?? throw new InvalidOperationException("The store sells no manager");
        Info = new RewardInfoWithDescription(_manager.Name, _manager.Key, 1, "", "reward.description.business_manager");
    }
}
