namespace Tovlin.Progression.Stories;

/// <param name="Name">The key of the text that says whose it is.</param>
/// <param name="Sum">What was agreed. A better job doesn't make it dearer.</param>
/// <param name="Day">On which somebody comes for it.</param>
/// <param name="Face">The address of the picture of who comes.</param>
/// <param name="Instead">What a strong man may give in its place: "♥-40".</param>
public sealed record Bill(string Name, float Sum, DateTime Day, string Face, string Instead = "");
