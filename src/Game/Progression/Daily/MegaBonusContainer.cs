/*
 * Groups the data of the mega bonus. Static holds its whole-number settings and three separate
 * bonuses, each a BonusPrototype with its texts, placement and rewards.
 */
namespace Tovlin.Progression.Daily;

/// <summary>The data of the mega bonus.</summary>
[Pending("the mega bonus")]
public sealed class MegaBonusContainer
{
    public sealed class Static
    {
        public int Cooldown;
        public int Interval;
        public int IAPInterval;
        /// <summary>
        /// Each of the three bonuses is null until it is set, so a reader must check them one by
        /// one.
        /// </summary>
        public BonusPrototype? FirstBonus;
        public BonusPrototype? SecondBonus;
        public BonusPrototype? ThirdBonus;
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}

public sealed class BonusPrototype
{
    public string Title = "";
    public string Description = "";
    public string Placement = "";
    public List<SimpleRewardPrototype> Rewards = [];
}
