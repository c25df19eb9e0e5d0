namespace Tovlin.Monetization.AdCascades;

/// <summary>One step of the ladder of adverts.</summary>
public sealed class AdCascadePrototype : IId
{
    public string ID { get; set; } = "";

    public int Timeout { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
