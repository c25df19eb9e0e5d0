using System.Collections;
using System.Numerics;

namespace Tovlin.Unopened.Screens;

/// <summary>A panel at an upper edge that can be closed, half open or fully open.</summary>
public sealed class UIMovablePanel : Component
{
    private const float MoveTime = 0.1f;

    public Placement PanelView = null!;

    /// <summary>The parent of the items.</summary>
    public Placement Container = null!;

    public enum State
    {
        HIDDEN = 0,
        CLOSED = 1,
        HALF_OPENED = 2,
        FULL_OPENED = 3,
    }

    public Vector2 CloseOffset { get; set; }

    public Vector2 HalfOpenOffset { get; set; }

    public float ItemHeight { get; set; }

    /// <summary>Whether the panel always opens fully. If not, it opens only as far as its items need.</summary>
    public bool IgnoreScale { get; set; } = true;

    public State CurrentState { get; private set; } = State.FULL_OPENED;

    public State CloseState { get; set; } = State.CLOSED;

    public State OpenState { get; set; } = State.FULL_OPENED;

    public void ChangeViewState() => SwitchPanelView(CurrentState == CloseState ? OpenState : CloseState, MoveTime);

    public void OpenPanel() => SwitchPanelView(OpenState, MoveTime);

    public void ClosePanel() => SwitchPanelView(CloseState, MoveTime);

    public void SwitchPanelView(State state, float duration)
    {
        CurrentState = state;
        if (PlaceOf(state) is { } y)
            PanelView.MoveY(y, duration);
    }

    /// <summary>Updates the position after the layout has changed in this frame.</summary>
    public IEnumerator UpdatePanelPosition()
    {
        yield return Pause.EndOfFrame;
        SwitchPanelView(CurrentState, MoveTime);
    }

    private float? PlaceOf(State state) => state switch
    {
        State.HIDDEN => PanelView.Height,
        State.CLOSED => PanelView.Height - CloseOffset.Y,
        State.HALF_OPENED => PanelView.Height - HalfOpenOffset.Y,
        State.FULL_OPENED => IgnoreScale ? 0 : PanelView.Height - ItemHeight * (Container.Object.Children.Count - 1) - HalfOpenOffset.Y,
        _ => null,
    };
}
