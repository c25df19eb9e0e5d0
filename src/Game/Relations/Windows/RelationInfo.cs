/*
 * Holds the parts of the panel about one person and has no logic of its own. RelationInfo refers
 * to the views of the wish and of the statistics, while RelationBonusView and ActionView are
 * separate components. The references start as null behind null!, which only silences the
 * compiler, so they must be assigned before a service uses them.
 */
namespace Tovlin.Relations.Windows;

/// <summary>Shows one person, and what the hero can do with them.</summary>
public sealed class RelationInfo : Component
{
    public Label Money = null!;
    public Label Energy = null!;
    public ProgressBarWithSliderContentView Joy = null!;
    public ProgressBarWithSliderContentView Affinity = null!;
    public RelationWishView Wish = null!;
    public GridView Actions = null!;
    public UIButton StatsButton = null!;
    public UIButton ToMainScreen = null!;
    public RelationStatsInfo StatsInfo = null!;
    public SceneObject MainContent = null!;
    public RelationAnimationController Animation = null!;

    /// <summary>The place where emojis rise and to which tooltips point.</summary>
    public Placement EmojiFxParent = null!;
    public FlexibleObjectList Bonuses = null!;
}

public sealed class RelationStatsInfo : Component
{
    public UIButton Close = null!;
    public Label Title = null!;
    public ProgressBarWithSliderContentView Generosity = null!;
    public ProgressBarWithSliderContentView Craziness = null!;
    public ProgressBarWithSliderContentView Affinity = null!;
    public ProgressBarWithSliderContentView Look = null!;
}

public sealed class RelationWishView : Component
{
    public Label Text = null!;
    /// <summary>
    /// Only informs the player. RelationScreenService.ApplyWish checks the price of the wish's
    /// prototype against the hero's money.
    /// </summary>
    public Label Price = null!;
    public UIButton Apply = null!;
}

public sealed class RelationBonusView : Component
{
    public Button Button = null!;
    public Label Text = null!;
    /// <summary>
    /// A bonus counts only from a certain level of the main tag, so the view has separate contents
    /// for the locked and the unlocked state.
    /// </summary>
    public SceneObject LockContent = null!;
    public SceneObject UnlockContent = null!;
    public Image Icon = null!;
}

public sealed class ActionView : Component
{
    public Label Name = null!;
    public Label Energy = null!;

    /// <summary>Shown while the person has too little energy for the action.</summary>
    public SceneObject Requirements = null!;
    public Image Icon = null!;
    public UIButton Pick = null!;
}
