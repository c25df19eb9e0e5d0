namespace Tovlin.Relations;

/// <summary>What all the people in the hero's life give together.</summary>
public sealed class RelationBonuses
{
    public float Health;
    public float Joy;
    public float MaxHealth;
    public float MaxJoy;
    public float Money;
}
