/*
 * Plain data for collectible items: an element carries its status and one modifier, which pairs a
 * kind of effect with an amount.
 */
namespace Tovlin.Unopened.Collecting;

public enum ModifierType
{
    Health = 0,
    Happiness = 1,
    MoneyPercent = 2,
}

public enum CollectibleElementStatus
{
    Locked = 0,
    Unlocked = 1,
    Claimed = 2,
}

/// <summary>The effect of a collectible item that the player owns.</summary>
public sealed class Modifier
{
    public ModifierType Type;
    public float Value;
}

public sealed class CollectibleElement
{
    public string Id = "";
    public string Key = "";
    public Modifier Modifier = new();
    /// <summary>
    /// A new element starts as Locked, the enum's zero value.
    /// </summary>
    public CollectibleElementStatus Status;
}
