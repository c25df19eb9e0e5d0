namespace Tovlin.MiniGames.SubGames;

/// <summary>A question of the exam.</summary>
public sealed class SubGameEducationPrototype : IId
{
    public string ID { get; set; } = "";

    public string Question { get; set; } = "";

    /// <summary>The text keys of up to six answers, separated by semicolons.</summary>
    public string Answers { get; set; } = "";

    /// <summary>The index of the right answer; -1 if all answers are right.</summary>
    public int CorrectAnswer { get; set; }
}
