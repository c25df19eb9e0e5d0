/*
 * Holds the parts of the achievement window and of its rows. AchievementScreenService fills the
 * texts, binds the buttons and switches the claimed mark, so nothing here changes by itself.
 */
namespace Tovlin.Progression.PlatformAchievements;

public sealed class AchievementWindowView : TypedView
{
    public GridView GridView = null!;
    public UIButton Close = null!;
    public Group CanvasGroup = null!;

    public override ViewType Type => TovlinViewType.AchievementWindowView;

    public sealed class Data : ViewData;
}

public sealed class AchievementView : GameBehaviour
{
    public UIButton Claim = null!;
    public Image Icon = null!;
    public Label Title = null!;
    public Label Description = null!;
    public Label Reward = null!;
    public SceneObject Claimed = null!;
    public Group CanvasGroup = null!;
}
