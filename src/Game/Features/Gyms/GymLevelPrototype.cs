namespace Tovlin.Features.Gyms;

/// <summary>One level of strength.</summary>
public sealed class GymLevelPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>For readers of the table; the place of the row is what counts.</summary>
    public int Level { get; set; }

    /// <summary>Needed to pass the level.</summary>
    public int Points { get; set; }

    /// <summary>What the first activity gives; the others follow.</summary>
    public int Points1 { get; set; }

    public int Points2 { get; set; }

    public int Points3 { get; set; }

    public int Points4 { get; set; }

    public int PointsAd { get; set; }

    /// <summary>Seconds of the first activity; the others follow.</summary>
    public int Timer1 { get; set; }

    public int Timer2 { get; set; }

    public int Timer3 { get; set; }

    public int Timer4 { get; set; }
}
