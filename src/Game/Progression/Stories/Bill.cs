namespace Tovlin.Progression.Stories;

/// <param name="Name">The key of the text that says whose it is.</param>
/// <param name="Salaries">How many months' pay it asks for.</param>
/// <param name="Sum">What that is today.</param>
/// <param name="Day">On which somebody comes for it.</param>
/// <param name="Instead">What a strong man may give in its place: "♥-40".</param>
public sealed record Bill(string Name, float Salaries, float Sum, DateTime Day, string Instead = "");
