namespace Tovlin.Progression.Rewards;

public sealed class JoyReward : RewardBase
{
    private int _amount;

    public override void Apply() => Api.PlayerLife.ApplyJoyReward(_amount);

    protected override void Read(object? data)
    {
        _amount = Whole(data);
        Info = new RewardInfoBase("", "Joy", _amount);
    }
}

public sealed class HealthReward : RewardBase
{
    private int _amount;

    public override void Apply() => Api.PlayerLife.ApplyHealthReward(_amount);

    protected override void Read(object? data)
    {
        _amount = Whole(data);
        Info = new RewardInfoBase("", "Health", _amount);
    }
}

/// <summary>Raises the maximum of joy and fills it up.</summary>
public sealed class MaxJoyReward : RewardBase
{
    private int _value;

    public override void Apply() => Api.PlayerLife.ApplyMaxJoyReward(_value);

    protected override void Read(object? data)
    {
        _value = data is null ? -1 : Written(data).ToInt();
        Info = new RewardInfoBase("", "Joy", _value);
    }
}

/// <summary>Raises the maximum of health and fills it up.</summary>
public sealed class MaxHealthReward : RewardBase
{
    private int _value;

    public override void Apply() => Api.PlayerLife.ApplyMaxHealthReward(_value);

    protected override void Read(object? data)
    {
        _value = data is null ? -1 : Written(data).ToInt();
        Info = new RewardInfoBase("", "Health", _value);
    }
}

/// <summary>Lengthens the hero's life by some months, or shortens it if the number is negative.</summary>
public sealed class LifeTimeReward : RewardBase
{
    private int _months;

    public override void Apply()
    {
        if (_months >= 1)
            Api.PlayerLife.GrandAdditionalLife(_months);
        else
            Api.PlayerLife.GrandDecreaseLife(_months);
    }

    protected override void Read(object? data)
    {
        _months = Written(data).ToInt();
        Info = new LifeTimeRewardInfo("reward.lifetime", "Health", _months);
    }
}

/// <param name="Name">The text key of a format that takes the time with its sign.</param>
/// <param name="Value">The number of months.</param>
public sealed record LifeTimeRewardInfo(string Name, string Icon, double Value) : IRewardInfo
{
    /// <summary>The time with its unit: years if it is a year or more, otherwise months.</summary>
    public string ValueString { get; } = Math.Abs(Value) >= PlayerUtils.MonthsInYear
        ? Text("id_year_name_short", Math.Round(Value / PlayerUtils.MonthsInYear, 1))
        : Text("id_month_name_short", Value);
}
