namespace Tovlin.Features.Garages;

/// <summary>A car of the garage.</summary>
public sealed class GaragePrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The chapter that the car belongs to.</summary>
    public int WorkCategory { get; set; }

    public string Name { get; set; } = "";

    public string Image { get; set; } = "";

    /// <summary>The dark shape of a car that isn't owned.</summary>
    public string ImageOff { get; set; } = "";

    public float Cost { get; set; }

    public float UpgradedCost { get; set; }

    /// <summary>Lines about the car, parted by semicolons.</summary>
    public string Params { get; set; } = "";

    public string UpgradedParams { get; set; } = "";

    /// <summary>The job from which the car can be bought.</summary>
    public int WorkLevel { get; set; }
}
