namespace Tovlin.Progression.Stories;

/// <summary>What is seen of an answer.</summary>
public sealed class StoryOutcome
{
    /// <summary>What he and his guest do now: names of <see cref="HeroMoves.Emotions"/>.</summary>
    public string Hero = nameof(CharacterEmotionType.Happiness);
    public string Guest = nameof(CharacterEmotionType.Happiness);

    /// <summary>The address of a picture of what it is about.</summary>
    public string Thing = "";

    /// <summary>Where the two are, when it isn't his home: one of <see cref="StoryOutcomes.Places"/>.</summary>
    public string Place = "";

    /// <summary>"evening" or "night", when it isn't day.</summary>
    public string Light = "";

    /// <summary>For what has to be seen: a view of <c>stories/moments</c> takes the place of it all.</summary>
    public string Scene = "";
}

/// <summary>The table of them: <c>assets/config/StoryOutcomes.json</c>.</summary>
public sealed class StoryOutcomes
{
    private static readonly StoryOutcome Glad = new();

    private static readonly StoryOutcome Sad = new()
    {
        Hero = nameof(CharacterEmotionType.Disappointment),
        Guest = nameof(CharacterEmotionType.Anxiety),
    };

    public Dictionary<string, StoryPlace> Places = [];

    /// <summary>Guests who don't come by day, by the ids of their stories.</summary>
    public Dictionary<string, string> Lights = [];

    /// <summary>Where he meets who doesn't come to his home: <see cref="Places"/> by the ids of stories.</summary>
    public Dictionary<string, string> Visits = [];

    /// <summary>Stories for which his partner wears her uniform. For all others she is dressed as at home.</summary>
    public List<string> OnDuty = [];

    /// <summary>
    /// What is different about a guest, as an outfit over his own: by the ids of stories, and by the text keys of what happens if that
    /// changes him again.
    /// </summary>
    public Dictionary<string, string> Changes = [];

    /// <summary>Pictures of what guests have with them, by the ids of their stories.</summary>
    public Dictionary<string, string> Brings = [];

    /// <summary>
    /// Pictures of what stands in the hero's room until a story has been told, by its id. The guest is away until then.
    /// </summary>
    public Dictionary<string, string> LeftBehind = [];

    /// <summary>By the text keys of what happens.</summary>
    public Dictionary<string, StoryOutcome> Results = [];

    /// <summary>Read with the first answer.</summary>
    public static StoryOutcomes Loaded => World.Current.Slot<Slot>().Outcomes;

    public StoryOutcome Of(StoryActionPrototype answer) => Results.GetValueOrDefault(answer.ResultId) ?? (answer.IsSad ? Sad : Glad);

    private sealed class Slot
    {
        public StoryOutcomes Outcomes { get; } = World.Current.Resources.Config<StoryOutcomes>(nameof(StoryOutcomes)) ?? new();
    }
}

/// <summary>A picture of a place, and how much of it lies below the window.</summary>
public sealed class StoryPlace
{
    public string Picture = "";
    public float Below;

    /// <summary>As wide as the image is, and as high as that makes it.</summary>
    public void Show(Image image)
    {
        image.Sprite = World.Current.Sprites.Find(Picture);
        if (image.Sprite is { Size: { X: > 0 } size })
            image.Placement.SizeDelta = size * (image.Placement.Width / size.X);
        image.Placement.AnchoredPosition = new(0, -Below);
    }
}
