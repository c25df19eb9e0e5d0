namespace Tovlin.Screens.Environments;

/// <summary>A dish of a food or an upgrade of a home: its name, its duration, and a button for the next step.</summary>
public abstract class UpgradeButtonView : Component
{
    public UIButton Button = null!;
    public SceneObject DurationContainer = null!;
    public Label Duration = null!;
    public Slider Slider = null!;

    // Two versions of the name and picture: one until it is finished, one afterwards.
    public SceneObject IncompleteContainer = null!;
    public Label Title1 = null!;
    public Image Icon = null!;
    public SceneObject CompleteContainer = null!;
    public Label Title2 = null!;
    public Image Icon2 = null!;

    private string _picture = "";

    /// <param name="titleKey">The key of the name.</param>
    /// <param name="picture">The key of the picture.</param>
    /// <param name="tools">Loads the picture.</param>
    public void Show(string titleKey, string picture, UiToolsHub tools)
    {
        Title1.Text = Title2.Text = Text(titleKey);
        if (picture == _picture)
            return;
        _picture = picture;
        tools.SetSpriteImmediate(Icon, picture);
        tools.SetSpriteImmediate(Icon2, picture);
    }

    public void SetComplete(bool isComplete)
    {
        IncompleteContainer.SetActive(!isComplete);
        CompleteContainer.SetActive(isComplete);
    }
}

public sealed class FoodUpgradeButtonView : UpgradeButtonView;

public sealed class HouseUpgradeButtonView : UpgradeButtonView;
