using System.Numerics;

namespace Tovlin.MiniGames.Digging;

public enum ELevelItemState
{
    Locked = 0,
    Active = 1,
    Completed = 2,
}

/// <summary>The window of the digging game, which takes place in the old harbour at low tide.</summary>
public sealed class DigGameWindowView : BaseScreenWindowView
{
    public UIButton CloseButton = null!;
    public UIButton InfoButton = null!;
    public UIButton EnergyButton = null!;
    public AlertView Alert = null!;
    public DigGameBoardView BoardView = null!;
    public List<DigGoalPanel> GoalPanels = null!;

    /// <summary>Glows when all finds of the level are collected.</summary>
    public Graphic GoalsCompletedImage = null!;
    public Placement EnergyPanel = null!;
    public Placement EnergyContent = null!;
    public Placement EnergyIcon = null!;
    public Label EnergyText = null!;
    public List<DigLevelItemView> LevelItemViews = null!;
    public ParticleBurst particleSystem = null!;
    public Placement particleParent = null!;
    public SmallTutorialView SmallTutorialView = null!;
    public new Label Timer = null!;

    public override ViewType Type => TovlinViewType.DigGameWindowView;
}

/// <summary>Shows the finds of one level.</summary>
public sealed class DigGoalPanel : Component
{
    public string Id = "";
    public List<DigGoalKeyView> Keys = null!;

    public Dictionary<string, DigGoalKeyView> KeysDict =>
        field ??= Keys.GroupBy(key => key.Id).ToDictionary(same => same.Key, Enumerable.Last);
}

/// <summary>The slot that a find flies into when it is collected.</summary>
public sealed class DigGoalKeyView : Component
{
    public string Id = "";

    /// <summary>The picture key of the find.</summary>
    public string Key = "";
    public Image StrokeImage = null!;

    public Image? KeyImage { get; private set; }

    public void AddImage(Image image)
    {
        if (IsDestroyed || !image.Exists())
            return;
        KeyImage = image;
        image.Object.SetParent(Object);
        (image.Placement.LocalScale, image.Placement.LocalRotation) = (Vector3.One, Vector3.Zero);
        image.Placement.Fill();
    }
}

/// <summary>The mark of a level in the row of all levels.</summary>
public sealed class DigLevelItemView : Component
{
    public Graphic ActiveBackImage = null!;
    public Image IconImage = null!;
    public Image CheckMark = null!;

    public void SetState(ELevelItemState state)
    {
        ActiveBackImage.Object.SetActive(state == ELevelItemState.Active);
        IconImage.Alpha = state == ELevelItemState.Completed ? 0.4f : 1;
        CheckMark.Object.SetActive(state == ELevelItemState.Completed);
    }
}
