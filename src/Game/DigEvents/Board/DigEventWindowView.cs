namespace Tovlin.DigEvents.Board;

/// <summary>The window of the digging event: the board with the sea bed, the tools below it and the rewards for depth beside it.</summary>
[FindsAnywhere]
public sealed class DigEventWindowView : BaseScreenWindowView
{
    private const int RowsInLayer = 24;

    public Placement FieldContainer = null!;
    public DigEventCellView CellTemplate = null!;
    public UiTapArea? TapArea;
    public DigEventToolButtonView Pick = null!;
    public DigEventToolButtonView Bomb = null!;
    public DigEventToolButtonView Drill = null!;
    public UIButton PickAddButton = null!;
    public UIButton BombAddButton = null!;
    public UIButton DrillAddButton = null!;
    public Color AllowedColor;
    public Color ForbiddenColor;
    public PanelLook? ActiveSprite;
    public PanelLook? InactiveSprite;
    public DigEventResourceView ResourceFxTemplate = null!;
    public DigEventDropFxView PearlDropFxTemplate = null!;
    public DigEventDropFxView ChestDropFxTemplate = null!;
    public SceneObject? ButtonsContainer;
    public Placement FingerContainer = null!;
    public SceneObject FingerTemplate = null!;
    public UIButton ShopButton = null!;
    public UIButton TasksButton = null!;
    public SceneObject TasksAlert = null!;
    public UIButton AddPearlsButton = null!;
    public UIButton AddFishButton = null!;
    public Label DepthText = null!;
    public Label DepthText2 = null!;
    public Label IntroText = null!;
    public Label TimerText = null!;
    public UIButton CloseButton = null!;
    public DigEventFxView RewardFxSand = null!;
    public DigEventFxView RewardFxRockWithGrass = null!;
    public DigEventFxView RewardFxRockStones = null!;
    public DigEventKnifeView? KnifePlayable;
    public Placement? Diver;

    /// <summary>The picture of the open water above the first row.</summary>
    public Placement Surface = null!;
    public Placement DepthLabelsContainer = null!;
    public DigEventDepthLabelView DepthLabel = null!;
    public Placement DepthRewardsContainer = null!;
    public DigEventDepthRewardView DepthRewardTemplate = null!;
    public Slider? DepthRewardsProgress;
    public List<DigEventResource> ResourceViews = [];

    public Image Water = null!;

    /// <summary>The colour of the water in each layer, from the top. The last colour goes on for all further layers.</summary>
    public Color[] WaterColors = [Color.White];

    /// <summary>The colour of the ground in each layer, from the top. The last colour goes on for all further layers.</summary>
    public Color[] EarthColors = [Color.White];

    public DigEventWindowView() => CanvasType = CanvasType.Dialog;

    public override ViewType Type => TovlinViewType.DigEventWindowView;

    public Color EarthAt(int depth) => EarthColors[Math.Clamp(depth / RowsInLayer, 0, EarthColors.Length - 1)];

    /// <summary>The colour of the water at this depth. Unlike that of the ground, it changes gradually from layer to layer.</summary>
    public Color WaterAt(int depth)
    {
        var (layer, last) = (Math.Max(depth, 0) / (float)RowsInLayer, WaterColors.Length - 1);
        return Color.Lerp(WaterColors[Math.Min((int)layer, last)], WaterColors[Math.Min((int)layer + 1, last)], layer % 1);
    }
}

public sealed class DigEventToolButtonView : Behaviour
{
    public Button Button = null!;
    public Panel Bg = null!;

    /// <summary>Finds the view's parts: its own button, and the first panel among its children, whatever its name.</summary>
    public void Init() => (Button, Bg) = (Get<Button>()!, GetInChildren<Panel>(includeInactive: true)!);
}

public sealed class DigEventDepthLabelView : Behaviour
{
    public Label Label = null!;
}
