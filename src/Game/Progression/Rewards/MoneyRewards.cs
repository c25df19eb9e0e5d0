/*
 * Rewards of money, stars and tickets. Read converts the table's value and fills Info, and Apply
 * books the stored amount. A caller may pay the Info.Value of an IMoneyReward itself, so in those
 * classes it must match what Apply would pay.
 */
using System.Globalization;

namespace Tovlin.Progression.Rewards;

public sealed class MoneyReward : RewardBase, IMoneyReward
{
    private long _amount;

    public override void Apply() => Api.Reward.ApplyMoneyReward(_amount, AccountingType.money_reward);

    protected override void Read(object? data)
    {
        // Null counts as 0, and a text that isn't a whole number throws. A boxed fraction is
        // rounded, with halves going to the even number: 2.5 gives 2.
        _amount = Convert.ToInt64(data, CultureInfo.InvariantCulture);
        Info = new RewardInfoBase("", "Money02", _amount);
    }
}

public sealed class ExtraMoneyReward : RewardBase, IMoneyReward
{
    private long _amount;

    public override void Apply() => Api.Reward.ApplyMoneyReward(_amount, AccountingType.money_reward);

    protected override void Read(object? data)
    {
        _amount = Convert.ToInt64(data, CultureInfo.InvariantCulture);
        Info = new RewardInfoWithDescription("reward.extra_money", "Money02", _amount, ((double)_amount).ToReadableString(), "");
    }
}

/// <summary>A number of monthly salaries, such as 0.5. The reward uses the salary at the time of its creation.</summary>
public sealed class ImmediateSalaryReward : RewardBase, IMoneyReward
{
    private float _amount;

    public override void Apply() => Api.Reward.ApplyMoneyReward(_amount, AccountingType.salary_reward);

    protected override void Read(object? data)
    {
        // The invariant culture reads "0.5" the same way whatever the device's language.
        var months = Convert.ToSingle(data, CultureInfo.InvariantCulture);
        _amount = Api.Reward.ImmediateSalaryReward(months);
        // Shows the same span in whole days: if DaysInMonth is 30, 0.5 months give 15.
        var description = Text("reward.immediate_income.desc", Convert.ToInt32(months * PlayerUtils.DaysInMonth));
        Info = new RewardInfoWithDescription("", "Money02", _amount, _amount.ToReadableString(), description);
    }
}

/// <summary>
/// Not an IMoneyReward, so a caller has to use Apply and can't pay Info.Value as money.
/// </summary>
public sealed class StarReward : RewardBase
{
    private int _amount;

    public override void Apply() => Api.AddStars(_amount);

    protected override void Read(object? data)
    {
        _amount = Whole(data);
        Info = new RewardInfoBase("reward.star", "Star", _amount);
    }
}

public sealed class TicketReward : RewardBase
{
    private int _amount;

    public override void Apply() => Api.Reward.ApplyTickersReward(_amount);

    protected override void Read(object? data)
    {
        _amount = Whole(data);
        Info = new RewardInfoBase("", "Chip02", _amount);
    }
}
