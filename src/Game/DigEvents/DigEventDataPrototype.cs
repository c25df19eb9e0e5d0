namespace Tovlin.DigEvents;

/// <summary>What lies in the ground of the digging event. Only the first record is used.</summary>
public sealed class DigEventDataPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The ground, a line of six cells for each row: "2000;0;5003" is loose ground, a hole and three knives.</summary>
    public string Level { get; set; } = "";

    /// <summary>What lies in the chests, a line for each find.</summary>
    public string ChestReward { get; set; } = "";

    /// <summary>"depth:reward:amount; ..."</summary>
    public string DepthRewards { get; set; } = "";
}
