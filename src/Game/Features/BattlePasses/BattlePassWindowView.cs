namespace Tovlin.Features.BattlePasses;

/// <summary>The window of the battle pass: free rewards on the left, premium ones on the right.</summary>
public sealed class BattlePassWindowView : TypedViewWithCloseButton
{
    public Button CloseButton = null!;
    public Button QuestsButton = null!;
    public Button BuyButton = null!;
    public Label StarsCount = null!;

    /// <summary>Holds the rows and their template.</summary>
    public GridView Container = null!;
    public ScrollView ScrollRect = null!;

    public override ViewType Type => TovlinViewType.BattlePassWindowView;

    /// <summary>How far the list is scrolled down.</summary>
    public float ScrollY
    {
        get => RowList.AnchoredPosition.Y;
        set => RowList.AnchoredPosition = RowList.AnchoredPosition with { Y = value };
    }

    private Placement RowList => Container.Placement;

    public void Close() => CloseView();

    public Tween ScrollTo(float y, float seconds, Ease ease = Ease.Default) => RowList.MoveY(y, seconds, ease);

    public float ClampScroll(float y) => Math.Clamp(y, 0, Math.Max(0, RowList.Height - ScrollRect.Viewport.Placement.Height));

    /// <summary>The distance from the top of the list to the top of the row.</summary>
    public float DepthOf(BattlePassItemView row) => RowList.Rect.YMax - row.Placement.LocalPosition.Y - row.Placement.Rect.YMax;
}
