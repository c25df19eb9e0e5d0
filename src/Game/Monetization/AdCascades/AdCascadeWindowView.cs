/*
 * Holds the parts of the cascade window: the window, its step items, their number badges and the
 * reward cells. AdCascadeWindowService fills them and decides what is visible. AdCascadeNumberView
 * can also look up its own parts, through Init.
 */
namespace Tovlin.Monetization.AdCascades;

public sealed class AdCascadeWindowView : BaseScreenWindowView
{
    public UIButton CloseButton = null!;
    public Label RenewText = null!;

    /// <summary>One item for each step of the table.</summary>
    public List<AdCascadeItemView> Items = null!;
    public Sprite GrayNumberBg = null!;
    public Sprite ActiveNumberBg = null!;
    public Slider ProgressSlider = null!;

    public override ViewType Type => TovlinViewType.AdCascadeWindowView;
}

/// <summary>A step of the series.</summary>
public sealed class AdCascadeItemView : Behaviour
{
    public AdCascadeNumberView Number = null!;
    public GridView Rewards = null!;
    public UIButton ApplyButton = null!;
    public SceneObject CheckBox = null!;
    public SceneObject Lock = null!;
    public Group CanvasGroup = null!;
}

public sealed class AdCascadeNumberView : Behaviour
{
    public Image Bg = null!;
    /// <summary>
    /// The service fills this label for locked steps and EnabledText for the others, and empties
    /// the other one.
    /// </summary>
    public Label DisabledText = null!;
    public Label EnabledText = null!;

    /// <summary>Finds the view's parts by their order among its children, whatever their names.</summary>
    public void Init()
    {
        // Needs at least one label, because texts[0] throws on an empty list; without a second
        // one, EnabledText keeps its value. Inactive labels count too, so hiding one doesn't shift
        // the order.
        var texts = Object.GetAllInChildren<Label>(includeInactive: true).ToList();
        Bg = GetInChildren<Image>(includeInactive: true)!;
        (DisabledText, EnabledText) = (texts[0], texts.ElementAtOrDefault(1) ?? EnabledText);
    }
}

public sealed class AdCascadeItemReward : Behaviour
{
    public Image Icon = null!;
    public Label CountText = null!;
}
