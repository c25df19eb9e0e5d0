namespace Tovlin.MiniGames.SubGames;

/// <summary>A question of the exam.</summary>
public sealed class SubGameEducationPrototype : IId
{
    public string ID { get; set; } = "";

    public string Question { get; set; } = "";

    /// <summary>Up to six text keys, parted by semicolons.</summary>
    public string Answers { get; set; } = "";

    /// <summary>From 0; -1 when every answer is right.</summary>
    public int CorrectAnswer { get; set; }
}
