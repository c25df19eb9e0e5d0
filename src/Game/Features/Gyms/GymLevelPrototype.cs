namespace Tovlin.Features.Gyms;

/// <summary>A level of the hero's strength.</summary>
public sealed class GymLevelPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>Only for people who read the table; the game uses the index of the row.</summary>
    public int Level { get; set; }

    /// <summary>How many points complete the level.</summary>
    public int Points { get; set; }

    /// <summary>The points that the first activity gives. Points2 to Points4 are those of the other activities.</summary>
    public int Points1 { get; set; }

    public int Points2 { get; set; }

    public int Points3 { get; set; }

    public int Points4 { get; set; }

    /// <summary>Unused. An advert always completes the level.</summary>
    public int PointsAd { get; set; }

    /// <summary>The duration of the first activity in seconds. Timer2 to Timer4 are those of the other activities.</summary>
    public int Timer1 { get; set; }

    public int Timer2 { get; set; }

    public int Timer3 { get; set; }

    public int Timer4 { get; set; }
}
