namespace Tovlin.Screens.Work;

/// <summary>The card of a job.</summary>
public sealed class WorkScreenNodeView : CardCell, IDataIndex
{
    public Label Title = null!;
    public Label RewardPerMonth = null!;

    /// <summary>How much more it pays than the job before it.</summary>
    public Label Raise = null!;

    /// <summary>What the job brings besides its salary.</summary>
    public Label Extra = null!;
    public Label Level = null!;

    /// <summary>A tick on the hero's present job.</summary>
    public SceneObject Check = null!;
    public Group Completed = null!;
    public SceneObject Lock = null!;
    public Group FadeContent = null!;
    public Image TimeIcon = null!;
    public SceneObject TimeTextContainer = null!;
    public Label TimeText = null!;
    public Slider ProgressSlider = null!;
    public Image Image = null!;

    /// <summary>A dimmed copy of the picture. It covers the picture until the hero takes the job.</summary>
    public Image FadeImage = null!;

    /// <summary>Shown instead of the picture if the job is too far ahead.</summary>
    public SceneObject Secret = null!;
    public UIButton Button = null!;
    public AlertView Alert = null!;
    public Label Info = null!;

    /// <summary>What the hero still needs for the job.</summary>
    public SceneObject Need = null!;
    public Image NeedIcon = null!;
    public Label NeedText = null!;

    public Action? OnChangeWork { get; set; }
}

/// <summary>The button that opens the next chapter.</summary>
public sealed class WorkNextChapterButtonView : RefreshingCell
{
    public UIButton Button = null!;
}

/// <summary>The card of a car that a job unlocks.</summary>
public sealed class WorkGarageNodeView : RefreshingCell
{
    public Image Image = null!;
    public Label Title = null!;
    public Label Info = null!;
    public SceneObject Stars = null!;
    public AlertView Alert = null!;

    /// <summary>The price, until the car is bought.</summary>
    public SceneObject SalesGameObject = null!;
    public Label SalesText = null!;
    public UIButton GoButton = null!;

    public MarketCard? Card => Get<MarketCard>();
}
