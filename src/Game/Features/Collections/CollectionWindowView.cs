namespace Tovlin.Features.Collections;

/// <summary>The album: a page for each category of cards.</summary>
public sealed class CollectionWindowView : BaseScreenWindowView
{
    /// <summary>For the pictures of cards that are still missing.</summary>
    public Material SilhouetteMaterial = null!;
    public UIButton CloseButton = null!;
    public GridView Grid = null!;
    public ScrollView ScrollRect = null!;
    public Label Description = null!;
    public UIButton CollectButton = null!;
    public AlertView Alert = null!;

    /// <summary>The backs of cards that are raised with copies, and with money.</summary>
    public Sprite CommonBack = null!;
    public Sprite EpicBack = null!;
    public Label TabTitle = null!;
    public GridView Tabs = null!;
    public ScrollView TabsScrollRect = null!;
    public Sprite NoStar = null!;
    public Sprite GoldStar = null!;

    /// <summary>What a page is dressed in when no card of it is missing.</summary>
    public SceneObject FullSet = null!;

    public override ViewType Type => TovlinViewType.CollectionWindowView;
}

/// <summary>A category above the page.</summary>
public sealed class CollectionTabView : Component
{
    public Button Button = null!;
    public SceneObject BgInactive = null!;
    public SceneObject BgActive = null!;
    public AlertView Alert = null!;
    public Image Icon = null!;
}
