/*
 * Rewards that help the hero for a time or for good: higher salary, automatic taps, elixirs,
 * premium modifiers and control of time. In those built on BoostReward, Read stores Seconds and
 * fills Info for display, and Apply then adds a modifier for that long, in some cases with a
 * picture flying to the main screen. A modifier's id decides whether a new boost lengthens a
 * running one. AddBoost takes the class name as that id, so renaming a class changes the id too.
 */
using System.Numerics;

namespace Tovlin.Progression.Rewards;

/// <summary>A boost that lasts for some seconds or for ever.</summary>
public abstract class BoostReward : RewardBase
{
    protected const string ForGood = "∞";

    /// <summary>How long the boost lasts, or <see cref="ModifierHub.Eternal"/>.</summary>
    protected int Seconds { get; private set; }

    protected override void Read(object? data) => Seconds = Whole(data);

    /// <summary>Reads the seconds. Without a value in the table, the boost lasts for ever.</summary>
    protected void ReadOrEternal(object? data) => Seconds = Written(data).AsInt(ModifierHub.Eternal);

    /// <summary>Gives the boost. Its id is the name of the class, so that a second one from the same class lengthens it.</summary>
    protected void AddBoost(ModifierType type, float value) => Api.Modifiers.AddModifier(type, value, Seconds, GetType().Name);

    /// <summary>
    /// Seconds must have been read before this call, because it becomes the value and, without a
    /// valueText, the timer text. Only null falls back to the timer; an empty text is kept.
    /// </summary>
    protected void Describe(string name, string description, string icon, string? valueText = null) =>
        Info = new RewardInfoWithDescription(name, icon, Seconds, valueText ?? RewardFormat.ToLocalizedTimer(Seconds), description);

    /// <summary>Shows a picture flying to the active boosts. The boost itself works already.</summary>
    protected void FlyBoost(string icon, string? countText = null)
    {
        PlayCashWin();
        // Without a countText the label comes from Seconds, so 90 gives a timer of one and a half
        // minutes.
        var time = countText ?? TimeSpan.FromSeconds(Seconds).ToTimer();
        Services.FxService.CustomRewardFlyFx(icon, time, Vector3.Zero, Context.DynamicData.MainScreen.ActiveBoostsPosition);
    }

    /// <summary>
    /// Flies to the health display instead of the active boosts, with a fixed "1" in place of a
    /// time.
    /// </summary>
    protected void FlyElixir() =>
        Services.FxService.CustomRewardFlyFx("elixir", "1", Vector3.Zero, Context.DynamicData.MainScreen.HealthPosition);
}

public sealed class SalaryX2Reward : BoostReward
{
    public override void Apply()
    {
        AddBoost(ModifierType.SalaryX2, 2);
        FlyBoost("X2Salary");
    }

    protected override void Read(object? data)
    {
        base.Read(data);
        Describe("reward.salary.elixir", "reward.description.salary.elixir", "X2Salary");
    }
}

/// <summary>
/// The bought form of the salary boost. It has the same type and value as SalaryX2Reward but runs
/// under its own id, so the two don't share one entry. It also marks the purchase in the dynamic
/// data.
/// </summary>
public sealed class IapSalaryX2Reward : BoostReward
{
    public override void Apply()
    {
        AddBoost(ModifierType.SalaryX2, 2);
        Context.DynamicData.IAP.X2SalaryBought = true;
        FlyBoost("X2Salary");
    }

    protected override void Read(object? data)
    {
        ReadOrEternal(data);
        Describe("reward.salary.elixir", "reward.description.salary.elixir", "X2Salary", ForGood);
    }
}

public sealed class SalaryEndlessModifierReward : BoostReward
{
    public override void Apply() => AddBoost(ModifierType.SalaryX2, 2);

    protected override void Read(object? data)
    {
        // Passes null instead of the table's value, so the boost is eternal whatever the table
        // says.
        ReadOrEternal(null);
        Info = new RewardInfoBase("salary.modifier.reward", "X2Salary", 1);
    }
}

public sealed class ExtraSalaryEternalModifierReward : RewardBase
{
    private int _amount;

    /// <summary>
    /// Does by hand what AddBoost does, because this class has no Seconds: the id is the class name
    /// and the duration is fixed to eternal.
    /// </summary>
    public override void Apply() => Api.Modifiers.AddModifier(ModifierType.ExtraSalary, _amount, ModifierHub.Eternal, GetType().Name);

    protected override void Read(object? data)
    {
        _amount = Written(data).ToInt();
        Info = new RewardInfoBase("salary.extra.reward", "WalletIcon", _amount);
    }
}

public sealed class AutoTapReward : BoostReward
{
    /// <summary>
    /// Returns before the boost is there, as the warning is awaited in a task that runs on by
    /// itself. Code after Apply can't count on the modifier yet.
    /// </summary>
    public override void Apply() => WarnAndApply().Forget("granting automatic taps");

    protected override void Read(object? data)
    {
        base.Read(data);
        Describe("reward.autotap", "reward.description.autotap", "AutoTap");
    }

    private async Task WarnAndApply()
    {
        // The grant is handed to Deliveries before the warning is shown, and the add that comes
        // back is called only once the warning has completed. Keep this order, so that Deliveries
        // knows of the grant during the wait.
        var add = Api.Deliveries.Expect(() => AddBoost(ModifierType.AutoTap, 1));
        await Api.UiTools.ShowWarning(Text("take.autotap"));
        add();
        FlyBoost("AutoTap");
    }
}

/// <summary>An elixir, which keeps both health and joy full. Joy is filled at once.</summary>
public sealed class JoyModifierReward : BoostReward
{
    public override void Apply()
    {
        // The value is 2 here and 1 in HealthModifierReward, though both have the type Elixir. The
        // class names differ, so the two are added under separate ids.
        AddBoost(ModifierType.Elixir, 2);
        Services.Joy.AddValue(100);
    }

    protected override void Read(object? data)
    {
        base.Read(data);
        Info = new RewardInfoBase("", "elixir", Seconds);
    }
}

/// <summary>An elixir, which keeps both health and joy full. Health is filled at once.</summary>
public sealed class HealthModifierReward : BoostReward
{
    public override void Apply()
    {
        AddBoost(ModifierType.Elixir, 1);
        Services.Health.AddValue(100);
    }

    protected override void Read(object? data)
    {
        base.Read(data);
        Info = new RewardInfoBase("", "elixir", Seconds);
    }
}

public sealed class IapElixirReward : BoostReward
{
    public override void Apply()
    {
        // Uses the ids of the two single elixirs instead of this class's name, so a purchase
        // lengthens elixirs already running from those rewards. With AddBoost, both calls would
        // share one id.
        Api.Modifiers.AddModifier(ModifierType.Elixir, 2, Seconds, nameof(JoyModifierReward));
        Services.Joy.AddValue(100);
        Api.Modifiers.AddModifier(ModifierType.Elixir, 1, Seconds, nameof(HealthModifierReward));
        Services.Health.AddValue(100);
        Context.DynamicData.IAP.ElixirBought = true;
        FlyElixir();
    }

    protected override void Read(object? data)
    {
        base.Read(data);
        // The empty value text keeps Describe from showing the timer.
        Describe("reward.elexir", "reward.elexir", "elixir", "");
    }
}

/// <summary>
/// Adds one modifier of value 1 under its own id, where IapElixirReward adds two, but likewise
/// raises both joy and health by 100 at once.
/// </summary>
public sealed class ImmortalityElixirReward : BoostReward
{
    public override void Apply()
    {
        AddBoost(ModifierType.Elixir, 1);
        Services.Joy.AddValue(100);
        Services.Health.AddValue(100);
        FlyElixir();
    }

    protected override void Read(object? data)
    {
        base.Read(data);
        Describe("reward.modifier.elixir", "reward.description.modifier.elixir", "elixir");
    }
}

/// <summary>A boost that the player keeps over all lives.</summary>
public sealed class PremiumModifierReward : RewardBase
{
    private PremiumModifierSettings _setting = null!;

    public override void Apply() => Services.PremiumModifiers.AddModifier(_setting);

    protected override void Read(object? data)
    {
        _setting = Context.StaticData.PremiumModifierSettings.Data[Written(data)];
        Info = new RewardInfoBase(_setting.Name, _setting.Key, 1);
    }
}

/// <summary>
/// Takes nothing from the table: Info is fixed in the constructor, and Apply needs no stored value.
/// </summary>
public sealed class TimeControllerUnlockReward : RewardBase
{
    public TimeControllerUnlockReward() =>
        Info = new RewardInfoWithDescription("timecontrol.reward", "TimeControl", 0, "", "reward.description.time_controller_unlock");

    public override void Apply() => Services.TimeManagement.BoughtFeature();
}

public sealed class TimeControllerLimitedUnlockReward : RewardBase
{
    private const int UsualSeconds = 300;

    private long _seconds;

    public override void Apply() => Services.TimeManagement.MakeTimedAvailable(_seconds);

    protected override void Read(object? data)
    {
        // No value gives 300 seconds, and a text such as "120" gives 120. A text that isn't a
        // whole number, or is too large for a long, gives 0 instead of an exception.
        _seconds = data is null ? UsualSeconds : long.TryParse(Written(data), out var seconds) ? seconds : 0;
        var text = Text("reward.time_controller_unlock");
        Info = new RewardInfoWithDescription("timecontrol.reward", "TimeControl", 0, text, "reward.description.time_controller_unlock");
    }
}
