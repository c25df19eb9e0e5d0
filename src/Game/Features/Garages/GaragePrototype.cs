namespace Tovlin.Features.Garages;

/// <summary>A car of the garage.</summary>
public sealed class GaragePrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The chapter that the car belongs to.</summary>
    public int WorkCategory { get; set; }

    public string Name { get; set; } = "";

    public string Image { get; set; } = "";

    /// <summary>The silhouette, shown while the player doesn't own the car.</summary>
    public string ImageOff { get; set; } = "";

    public float Cost { get; set; }

    public float UpgradedCost { get; set; }

    /// <summary>The text keys of the car's features, separated by semicolons.</summary>
    public string Params { get; set; } = "";

    public string UpgradedParams { get; set; } = "";

    /// <summary>The level of the job that the player needs to buy the car.</summary>
    public int WorkLevel { get; set; }
}
