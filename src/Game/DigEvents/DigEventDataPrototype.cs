namespace Tovlin.DigEvents;

/// <summary>The level of the digging event. Only the first record of the table is used.</summary>
public sealed class DigEventDataPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The cells, with one line for each row of six: "2000;0;5003" is soft ground, an empty cell and three knives.</summary>
    public string Level { get; set; } = "";

    /// <summary>The contents of the chests, with one line for each chest.</summary>
    public string ChestReward { get; set; } = "";

    /// <summary>The rewards for depth, as "depth:reward:amount; ..."</summary>
    public string DepthRewards { get; set; } = "";
}
