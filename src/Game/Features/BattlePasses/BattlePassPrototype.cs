namespace Tovlin.Features.BattlePasses;

public sealed class BattlePassPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>Stars that open the row.</summary>
    public int Stars { get; set; }

    /// <summary>Only the first one counts, here and in the paid track.</summary>
    public List<SimpleRewardPrototype> FreeRewards { get; set; } = [];

    public List<SimpleRewardPrototype> PremiumRewards { get; set; } = [];

    public string FreeDescription { get; set; } = "";

    public string FreeIcon { get; set; } = "";

    public string PremDescription { get; set; } = "";

    public string PremIcon { get; set; } = "";
}
