namespace Tovlin.Progression.Stories;

/// <param name="Name">The key of the text that says whose it is.</param>
/// <param name="Sum">Money.</param>
/// <param name="Day">On which somebody comes for it.</param>
public sealed record Bill(string Name, float Sum, DateTime Day);
