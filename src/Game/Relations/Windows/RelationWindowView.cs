namespace Tovlin.Relations.Windows;

/// <summary>The window of relations. It shows the list of people or one person, and above them results and new people.</summary>
public sealed class RelationWindowView : TypedViewWithCloseButton
{
    public Label Title = null!;
    public Label Level = null!;
    public Placement LevelIconTransform = null!;
    public RelationInfo RelationInfoContent = null!;
    public RelationListContent RelationListContent = null!;
    public RelationResultView RelationResultView = null!;
    public RelationAcceptView AcceptRelationView = null!;
    public UIButton Back = null!;
    public RelationSexPlayable SexActionPlayable = null!;

    public override ViewType Type => TovlinViewType.RelationWindowView;

    /// <summary>
    /// The back key presses the button of what is on top. So a result is always applied, because the hero may have paid for it.
    /// </summary>
    protected override void CheckBackButtonClick()
    {
        if (!BackKey.TryTake(Type, _ui, _tutorial))
            return;
        Button?[] fromTop = [RelationResultView.Apply.Button, AcceptRelationView.Close.Button, Back.Button, _closeButton];
        Array.Find(fromTop, button => button?.Object.IsActive == true)?.Press();
    }

    public sealed class Data : ViewData
    {
        public RelationTab Tab;
        public string InfoId = "";
    }
}

public enum RelationTab
{
    List = 0,
    Info = 1,
}

public sealed class RelationListContent : Component
{
    public GridView Grid = null!;
}

public sealed class RelationGroupView : Component
{
    public Label Tag = null!;
    public GridView Grid = null!;
}

public sealed class RelationLineView : GameBehaviour
{
    public AlertView Alert = null!;
    public Label Name = null!;
    public Label Tag = null!;
    public Label Affinity = null!;
    public Label Joy = null!;
    public UIButton Pick = null!;
    public RelationAnimationController Animation = null!;

    public override void Construct(GameApi api, Context context) => Alert.Construct(api, context);
}

/// <summary>Shows a new person, whom the player accepts or declines.</summary>
public sealed class RelationAcceptView : Component
{
    public Label Name = null!;
    public Label Money = null!;
    public Label Energy = null!;
    public RelationAnimationController Animation = null!;
    public RelationStatsInfo StatsInfo = null!;
    public UIButton AcceptButton = null!;
    public UIButton DeclineButton = null!;
    public UIButton Close = null!;
}

public sealed class RelationResultView : Component
{
    public Placement Content = null!;
    public Label Text = null!;
    public UIButton Apply = null!;
    public Image Icon = null!;
    public FlexibleObjectList Rewards = null!;
}

public sealed class RelationResultRewardView : Component
{
    public Label Value = null!;
    public Image Icon = null!;
}
