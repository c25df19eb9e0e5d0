namespace Tovlin.Game.Tests.Balance;

/// <summary>Something that a player can do now.</summary>
/// <param name="Kind">What it helps with, as jobs call it; none when it only brings money.</param>
/// <param name="Name">For the diary.</param>
/// <param name="Price">Paid at once.</param>
/// <param name="Do">Does it with the game's own operations.</param>
internal sealed record Deed(PropertyType Kind, string Name, double Price, Action Do)
{
    public bool IsPromotion { get; init; }

    /// <summary>Points of health or joy.</summary>
    public float Gain { get; init; }

    /// <summary>A visit, a goal, or something that he has only now.</summary>
    public bool IsNews { get; init; }

    /// <summary>It has waited for the player himself. What he does again and again to keep himself or his money going hasn't.</summary>
    public bool AsksForHim =>
        IsPromotion || IsNews || (Price > 0 && Kind is not (PropertyType.None or PropertyType.Health or PropertyType.Joy));
}
