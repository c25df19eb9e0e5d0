namespace Tovlin.Features.BattlePasses;

/// <summary>The ladder of the battle pass: free rewards on the left, premium ones on the right.</summary>
public sealed class BattlePassWindowView : TypedViewWithCloseButton
{
    public Button CloseButton = null!;
    public Button QuestsButton = null!;
    public Button BuyButton = null!;
    public Label StarsCount = null!;

    /// <summary>The rows, and their template.</summary>
    public GridView Container = null!;
    public ScrollView ScrollRect = null!;

    public override ViewType Type => TovlinViewType.BattlePassWindowView;

    /// <summary>How far the ladder is scrolled down.</summary>
    public float ScrollY
    {
        get => Ladder.AnchoredPosition.Y;
        set => Ladder.AnchoredPosition = Ladder.AnchoredPosition with { Y = value };
    }

    private Placement Ladder => Container.Placement;

    public void Close() => CloseView();

    public Tween ScrollTo(float y, float seconds, Ease ease = Ease.Default) => Ladder.MoveY(y, seconds, ease);

    public float ClampScroll(float y) => Math.Clamp(y, 0, Math.Max(0, Ladder.Height - ScrollRect.Viewport.Placement.Height));

    /// <summary>From the top of the ladder to that of a row.</summary>
    public float DepthOf(BattlePassItemView row) => Ladder.Rect.YMax - row.Placement.LocalPosition.Y - row.Placement.Rect.YMax;
}
