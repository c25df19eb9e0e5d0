namespace Tovlin.Unopened.Windows;

/// <summary>The window of the game in which the player searches a room for things of one kind.</summary>
public sealed class SubGameCleanWindowView : SubGameView
{
    public List<SubGameCleanElementView> Views = null!;
    public Label Titile = null!;
    public new Label Timer = null!;
    public Image Target = null!;

    /// <summary>Covers the board before and after the game.</summary>
    public Button TapToStartButton = null!;
    public Label TapToStart = null!;

    [Wired]
    private List<SubGameCleanData> _games = [];

    public override ViewType Type => TovlinViewType.SubGameCleanWindowView;

    /// <summary>The variants of the game, by name.</summary>
    public Dictionary<string, SubGameCleanData> Games => _games.ToDictionary(game => game.Object.Name);

    public sealed class Data : ViewData;
}

public sealed class SubGameCleanElementView : Component
{
    public Image Image = null!;
    public SceneObject Lock = null!;
    public Button Button = null!;
    public SceneObject Check = null!;
    public ParticleBurst Sparks = null!;

    public void ShowFound()
    {
        Image.Object.SetActive(false);
        Check.SetActive(true);
        Sparks.Play();
    }

    /// <summary>Shakes the picture after a wrong choice.</summary>
    public void Refuse()
    {
        Image.Placement.StopAnimations();
        Image.Placement.TurnTo(16, 0.05f).Then().TurnTo(-16, 0.1f).Then().TurnTo(0, 0.05f);
    }
}

/// <summary>A variant of the game: the thing to find, and the others around it.</summary>
public sealed class SubGameCleanData : Component
{
    public Sprite? Target;
    public Sprite[] Other = [];
}

/// <summary>A set of variants that isn't part of a window.</summary>
public sealed class SubGameCleanConfig
{
    public SerializableDictionary<string, SubGameCleanData> Games = [];
}
