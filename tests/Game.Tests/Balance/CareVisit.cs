namespace Tovlin.Game.Tests.Balance;

/// <summary>A player's visit to the shop for health or joy, on which he takes at least one treat.</summary>
/// <param name="Type">Whether it is the shop for health or the one for joy.</param>
/// <param name="Time">When the visit was, in seconds of play since the life began.</param>
/// <param name="Age">The player's age.</param>
/// <param name="Offered">The number of treats that were ready and that the player could pay for.</param>
internal sealed record CareVisit(PropertyType Type, double Time, int Age, int Offered)
{
    /// <summary>The number of treats that the player took.</summary>
    public int Taken { get; set; }
}
