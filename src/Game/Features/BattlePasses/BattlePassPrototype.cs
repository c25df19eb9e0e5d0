namespace Tovlin.Features.BattlePasses;

public sealed class BattlePassPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>How many stars the player needs for the row.</summary>
    public int Stars { get; set; }

    /// <summary>Only the first reward of the list is given; the same holds for <see cref="PremiumRewards"/>.</summary>
    public List<SimpleRewardPrototype> FreeRewards { get; set; } = [];

    public List<SimpleRewardPrototype> PremiumRewards { get; set; } = [];

    public string FreeDescription { get; set; } = "";

    public string FreeIcon { get; set; } = "";

    public string PremDescription { get; set; } = "";

    public string PremIcon { get; set; } = "";
}
