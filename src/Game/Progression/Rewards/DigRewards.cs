/*
 * Rewards for digging: energy for the digging game, and resources or the start of the digging
 * event. DigEventReward holds the path that the resources share: Read stores the amount, and Apply
 * adds it under the name that the subclass gives to the constructor. A further resource therefore
 * needs only a one-line class with its name.
 */
using System.Numerics;

namespace Tovlin.Progression.Rewards;

public sealed class DigEnergyReward : RewardBase
{
    private int _amount;

    /// <summary>The amount with a picture inside the text, for labels.</summary>
    public string LabelText => $"<sprite name=Shovel>{_amount}";

    public override void Apply()
    {
        Api.DigGame.AddEnergy(_amount);
        // The energy is added whether or not digging is unlocked; the alert only informs the
        // player.
        if (!Services.Trigger.IsActivated(GameTriggers.DigGameUnlocked))
            Api.UiTools.AlertWithCooldown("warning.not_opened.dig", 60).Forget("telling that digging isn't open yet");
    }

    protected override void Read(object? data)
    {
        _amount = Whole(data);
        Info = new RewardInfoBase("", "Shovel", _amount);
    }
}

public sealed class DigEventOn : RewardBase
{
    public override void Apply() => Api.DigEvent.EventOn();

    protected override void Read(object? data) => Info = new RewardInfoBase("", "", 0);
}

/// <summary>Something that the player can use in the digging event.</summary>
public abstract class DigEventReward(string name) : RewardBase
{
    private int _amount;

    /// <summary>
    /// Serves as the resource's key and as part of the icon's key, so "Pearl" gives
    /// "DigEventIcons[Pearl]". Changing it affects both.
    /// </summary>
    public string Name { get; } = name;

    public override void Apply() => Api.DigEvent.AddResource(Name, _amount, Vector3.Zero);

    protected override void Read(object? data)
    {
        _amount = Whole(data);
        Info = new RewardInfoBase("", $"DigEventIcons[{Name}]", _amount);
    }
}

public sealed class DigEventPearlReward() : DigEventReward("Pearl");

public sealed class DigEventFishReward() : DigEventReward("Fish");

public sealed class DigEventKnifeReward() : DigEventReward("Knife");

public sealed class DigEventBombReward() : DigEventReward("Bomb");

public sealed class DigEventHarpoonReward() : DigEventReward("Harpoon");
