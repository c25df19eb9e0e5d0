namespace Tovlin.Progression.Stories;

/// <summary>What is seen of an answer: a row of <c>assets/config/StoryOutcomes.json</c>, by the text key of what happens.</summary>
public sealed class StoryOutcome
{
    /// <summary>What he and his guest do now: names of <see cref="HeroMoves.Emotions"/>.</summary>
    public string Hero = nameof(CharacterEmotionType.Happiness);
    public string Guest = nameof(CharacterEmotionType.Happiness);

    /// <summary>The address of a picture of what it is about.</summary>
    public string Thing = "";

    /// <summary>For what has to be seen: a view of <c>stories/moments</c> that takes the place of his home.</summary>
    public string Scene = "";

    public static IReadOnlyDictionary<string, StoryOutcome> All => World.Current.Slot<Table>().Rows;

    private static StoryOutcome Glad { get; } = new();

    private static StoryOutcome Sad { get; } = new()
    {
        Hero = nameof(CharacterEmotionType.Disappointment),
        Guest = nameof(CharacterEmotionType.Anxiety),
    };

    public static StoryOutcome Of(StoryActionPrototype answer) =>
        All.GetValueOrDefault(answer.ResultId) ?? (answer.IsSad ? Sad : Glad);

    private sealed class Table
    {
        public Dictionary<string, StoryOutcome> Rows { get; } =
            World.Current.Resources.Config<Dictionary<string, StoryOutcome>>("StoryOutcomes") ?? [];
    }
}
