namespace Tovlin.Screens.Work;

/// <summary>The card of a job.</summary>
public sealed class WorkScreenNodeView : CardCell, IDataIndex
{
    public Label Title = null!;
    public Label RewardPerMonth = null!;

    /// <summary>How much more than the present job.</summary>
    public Label Raise = null!;

    /// <summary>What it brings beside the pay.</summary>
    public Label Extra = null!;
    public Label Level = null!;

    /// <summary>This is the player's job.</summary>
    public SceneObject Check = null!;
    public Group Completed = null!;
    public SceneObject Lock = null!;
    public Group FadeContent = null!;
    public Image TimeIcon = null!;
    public SceneObject TimeTextContainer = null!;
    public Label TimeText = null!;
    public Slider ProgressSlider = null!;
    public Image Image = null!;

    /// <summary>Lies over the picture and dims it until the job is taken.</summary>
    public Image FadeImage = null!;

    /// <summary>Stands in for the picture of a job that is too far away.</summary>
    public SceneObject Secret = null!;
    public UIButton Button = null!;
    public AlertView Alert = null!;
    public Label Info = null!;

    /// <summary>What the job still waits for.</summary>
    public SceneObject Need = null!;
    public Image NeedIcon = null!;
    public Label NeedText = null!;

    public Action? OnChangeWork { get; set; }
}

/// <summary>Leads to the jobs of the next chapter.</summary>
public sealed class WorkNextChapterButtonView : RefreshingCell
{
    public UIButton Button = null!;
}

/// <summary>The card of a car that a job brings into reach.</summary>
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
