namespace Tovlin.Game.Tests.Balance;

/// <summary>Something that a player can do now.</summary>
/// <param name="Kind">What the deed improves, in the terms of what jobs require; `None` if it only brings money.</param>
/// <param name="Name">The name in the diary. For a thing that is bought, its id.</param>
/// <param name="Price">In money, paid at once.</param>
/// <param name="Do">Does it with the game's own operations.</param>
internal sealed record Deed(PropertyType Kind, string Name, double Price, Action Do)
{
    public bool IsPromotion { get; init; }

    /// <summary>The points of health or joy that the deed brings.</summary>
    public float Gain { get; init; }

    /// <summary>Whether the deed answers a guest, completes a goal, or brings something that the player didn't have before.</summary>
    public bool IsNews { get; init; }

    /// <summary>
    /// Whether the deed needs the player's attention: promotions, news and purchases do. Care and the collecting of money are routine.
    /// </summary>
    public bool AsksForHim =>
        IsPromotion || IsNews || (Price > 0 && Kind is not (PropertyType.None or PropertyType.Health or PropertyType.Joy));
}
