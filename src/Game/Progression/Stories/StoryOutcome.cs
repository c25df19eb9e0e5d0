namespace Tovlin.Progression.Stories;

/// <summary>What the result page shows for an answer.</summary>
public sealed class StoryOutcome
{
    /// <summary>How the hero and the guest react: names from <see cref="HeroMoves.Emotions"/>.</summary>
    public string Hero = nameof(CharacterEmotionType.Happiness);
    public string Guest = nameof(CharacterEmotionType.Happiness);

    /// <summary>The address of a picture that shows what the outcome is about; empty for none.</summary>
    public string Thing = "";

    /// <summary>The name of the place in <see cref="StoryOutcomes.Places"/>; empty if it is the hero's home.</summary>
    public string Place = "";

    /// <summary>"evening" or "night"; empty for day.</summary>
    public string Light = "";

    /// <summary>The name of a view in <c>stories/moments</c> that is shown instead of everything else; empty for none.</summary>
    public string Scene = "";
}

/// <summary>What the story window shows for each story and answer. The data is in <c>assets/config/StoryOutcomes.json</c>.</summary>
public sealed class StoryOutcomes
{
    private static readonly StoryOutcome Glad = new();

    private static readonly StoryOutcome Sad = new()
    {
        Hero = nameof(CharacterEmotionType.Disappointment),
        Guest = nameof(CharacterEmotionType.Anxiety),
    };

    public Dictionary<string, StoryPlace> Places = [];

    /// <summary>"evening" or "night" for stories that don't begin by day, by the story's id.</summary>
    public Dictionary<string, string> Lights = [];

    /// <summary>The names of <see cref="Places"/> for stories that don't begin in the hero's home, by the story's id.</summary>
    public Dictionary<string, string> Visits = [];

    /// <summary>
    /// The ids of the stories in which the hero's partner wears her uniform. In all others she wears her clothes for home.
    /// </summary>
    public List<string> OnDuty = [];

    /// <summary>
    /// Outfits that guests wear over their own, by the story's id. If an answer changes the guest again, there is an entry under the text
    /// key of its outcome, too.
    /// </summary>
    public Dictionary<string, string> Changes = [];

    /// <summary>The pictures of things that guests bring, by the story's id.</summary>
    public Dictionary<string, string> Brings = [];

    /// <summary>
    /// The pictures of things that stand in the hero's room until a story comes, by that story's id. Until then its guest is away.
    /// </summary>
    public Dictionary<string, string> LeftBehind = [];

    /// <summary>What the result page shows, by the text key of the answer's outcome.</summary>
    public Dictionary<string, StoryOutcome> Results = [];

    /// <summary>The data of this game. It is loaded on the first use.</summary>
    public static StoryOutcomes Loaded => World.Current.Slot<Slot>().Outcomes;

    public StoryOutcome Of(StoryActionPrototype answer) => Results.GetValueOrDefault(answer.ResultId) ?? (answer.IsSad ? Sad : Glad);

    private sealed class Slot
    {
        public StoryOutcomes Outcomes { get; } = World.Current.Resources.Config<StoryOutcomes>(nameof(StoryOutcomes)) ?? new();
    }
}

/// <summary>The picture of a place, and how much of it lies below the window's picture.</summary>
public sealed class StoryPlace
{
    public string Picture = "";
    public float Below;

    /// <summary>Shows the place in the full width of the image.</summary>
    public void Show(Image image)
    {
        image.Sprite = World.Current.Sprites.Find(Picture);
        if (image.Sprite is { Size: { X: > 0 } size })
            image.Placement.SizeDelta = size * (image.Placement.Width / size.X);
        image.Placement.AnchoredPosition = new(0, -Below);
    }
}
