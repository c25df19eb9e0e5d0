namespace Tovlin.Relations;

/// <summary>The sum of the bonuses from all people in the hero's life.</summary>
public sealed class RelationBonuses
{
    public float Health;
    public float Joy;
    public float MaxHealth;
    public float MaxJoy;
    public float Money;
}
