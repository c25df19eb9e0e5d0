namespace Tovlin.Game.Tests.Balance;

/// <summary>Somebody has opened the shop for health or joy, and takes something there.</summary>
/// <param name="Type">Which of the two.</param>
/// <param name="Time">Seconds of play.</param>
/// <param name="Age">His age.</param>
/// <param name="Offered">So many treats had rested, and he could pay for them.</param>
internal sealed record CareVisit(PropertyType Type, double Time, int Age, int Offered)
{
    /// <summary>So many he took.</summary>
    public int Taken { get; set; }
}
