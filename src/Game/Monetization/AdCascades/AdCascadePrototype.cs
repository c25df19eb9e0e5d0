namespace Tovlin.Monetization.AdCascades;

/// <summary>A step of the series of adverts.</summary>
public sealed class AdCascadePrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>Unused. The settings have one pause for all steps.</summary>
    public int Timeout { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
