namespace Tovlin.Features.Collections;

/// <summary>The album, with a page for each category of cards.</summary>
public sealed class CollectionWindowView : BaseScreenWindowView
{
    /// <summary>Draws the pictures of missing cards as silhouettes.</summary>
    public Material SilhouetteMaterial = null!;
    public UIButton CloseButton = null!;
    public GridView Grid = null!;
    public ScrollView ScrollRect = null!;
    public Label Description = null!;
    public UIButton CollectButton = null!;
    public AlertView Alert = null!;

    /// <summary>The backs of cards whose stars cost copies (common) and money (epic).</summary>
    public Sprite CommonBack = null!;
    public Sprite EpicBack = null!;
    public Label TabTitle = null!;
    public GridView Tabs = null!;
    public ScrollView TabsScrollRect = null!;
    public Sprite NoStar = null!;
    public Sprite GoldStar = null!;

    /// <summary>Decoration of a page on which no card is missing.</summary>
    public SceneObject FullSet = null!;

    public override ViewType Type => TovlinViewType.CollectionWindowView;
}

/// <summary>The tab of a category.</summary>
public sealed class CollectionTabView : Component
{
    public Button Button = null!;
    public SceneObject BgInactive = null!;
    public SceneObject BgActive = null!;
    public AlertView Alert = null!;
    public Image Icon = null!;
}
