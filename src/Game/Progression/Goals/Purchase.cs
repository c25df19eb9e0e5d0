namespace Tovlin.Progression.Goals;

/// <summary>What he saves up for.</summary>
/// <param name="Name">The key of its text.</param>
/// <param name="Price">Of all that still has to be bought for it.</param>
public sealed record Purchase(string Name, double Price);
