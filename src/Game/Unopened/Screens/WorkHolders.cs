namespace Tovlin.Unopened.Screens;

// Components for other layouts of jobs. They only hold references to their parts.

/// <summary>The rewards for a completed job.</summary>
public sealed class WorkCompleteView : Component
{
    public SceneObject Content = null!;
    public Label BonusExp = null!;
    public Label BonusMoney = null!;
    public UIButton Button = null!;
}

public sealed class WorkOfferView : GameBehaviour
{
    public Label Title = null!;
    public Label Level = null!;
    public Label Salary = null!;
    public WorkTierView Tier = null!;
    public UIButton Accept = null!;
}

/// <summary>The steps of a career in a row.</summary>
public sealed class WorkProgressContent : Component
{
    public GridView Grid = null!;
}

public sealed class WorkProgressIcon : Component
{
    public Image Icon = null!;
    public SceneObject Lock = null!;
    public SceneObject Complete = null!;
    public Slider Progress = null!;
}

/// <summary>The marks of a rank: all of them, and those that the hero has reached.</summary>
public sealed class WorkTierView : Component
{
    public List<SceneObject> Current = [];
    public List<SceneObject> All = [];
}

public sealed class WorkUpgradeWindowView : Component
{
    public SceneObject Content = null!;
    public Label Title = null!;
    public Image Icon = null!;
    public Label Income = null!;
    public Label IncomeChange = null!;
    public WorkTierView Tier = null!;
}

/// <summary>Shows the present job, or that the hero has none.</summary>
public sealed class WorkView : GameBehaviour
{
    public WorkProgressContent WorkProgress = null!;
    public SceneObject ActiveContent = null!;
    public SceneObject UnemployedContent = null!;
    public Label Title = null!;
    public Label Level = null!;
    public Label Salary = null!;
    public Label Energy = null!;
    public Image Icon = null!;
    public WorkTierView Tier = null!;
    public Slider Progress = null!;
    public UIButton Work = null!;
    public UIButton Upgrade = null!;
    public SceneObject Comleted = null!;
}
