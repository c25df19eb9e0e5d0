namespace Tovlin.Game.Tests.Balance;

/// <summary>Something that a player can do now.</summary>
/// <param name="Kind">What it helps with, as jobs call it; none when it only brings money.</param>
/// <param name="Name">For the diary.</param>
/// <param name="Price">Paid at once.</param>
/// <param name="Do">Does it with the game's own operations.</param>
internal sealed record Deed(PropertyType Kind, string Name, double Price, Action Do)
{
    public bool IsPromotion { get; init; }
}
