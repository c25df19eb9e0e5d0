using R3;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

public enum ButtonState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>Reacts to clicks on its object. Needs a graphic that catches the pointer, on the same object or below it.</summary>
public sealed class Button : Behaviour, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, IPointerShaper
{
    private readonly PressMotion motion = new();
    private bool isHeld;
    private bool isHovered;

    /// <summary>Raised by a click. Listeners from the template use this event, as <see cref="ClearClicked"/> doesn't remove them.</summary>
    public event Action? SceneClicked;

    /// <summary>Raised by a click, for listeners that are added while the game runs.</summary>
    public event Action? Clicked;

    /// <summary>Raised when <see cref="State"/> changes.</summary>
    public event Action<ButtonState>? StateChanged;

    /// <summary>Whether the player can click the button. If not, it looks disabled.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateState();
        }
    } = true;

    /// <summary>The graphic that shows the button's state; by default the first one on its object.</summary>
    public Graphic? Face
    {
        get => field.OrNull() ?? Get<Graphic>();
        set;
    }

    public ButtonState State { get; private set; }

    /// <summary>Gives a value for each click until <see cref="ClearClicked"/> is called.</summary>
    public Observable<Unit> Clicks => Observable.FromEvent(h => Clicked += h, h => Clicked -= h);

    /// <summary>Removes all listeners of <see cref="Clicked"/>.</summary>
    public void ClearClicked() => Clicked = null;

    /// <summary>Triggers a click from code, even if the player can't click the button.</summary>
    public void Press()
    {
        if (IsDestroyed)
            return;
        var added = Clicked;
        CallListeners(SceneClicked);
        CallListeners(added);
    }

    PointerShape IPointerShaper.PointerShape => Interactable ? PointerShape.Hand : PointerShape.Arrow;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        isHeld = true;
        isHovered = true;
        UpdateState();
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        isHeld = false;
        UpdateState();
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (Interactable)
            Press();
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e)
    {
        isHovered = true;
        UpdateState();
    }

    void IPointerExit.OnPointerExit(PointerEvent e)
    {
        isHovered = false;
        UpdateState();
    }

    protected override void OnEnabled() => UpdateState();

    protected override void OnDisabled()
    {
        isHeld = isHovered = false;
        UpdateState();
        if (!IsDestroyed)
            motion.End(this);
    }

    protected internal override void OnFrame() => motion.Step(this);

    /// <summary>Calls the listeners. If one fails, the others are still called.</summary>
    private void CallListeners(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"a click on {Object.Name}", Object);
            }
        }
    }

    private void UpdateState()
    {
        var state = this switch
        {
            { Interactable: false } => ButtonState.Disabled,
            { isHeld: true, isHovered: true } => ButtonState.Pressed,
            { isHovered: true } => ButtonState.Hovered,
            _ => ButtonState.Normal,
        };
        if (state == State)
            return;
        State = state;
        if (state == ButtonState.Pressed)
            motion.Press();
        if (Face is Panel panel)
            panel.IsDisabled = state == ButtonState.Disabled;
        StateChanged?.Invoke(state);
    }
}
