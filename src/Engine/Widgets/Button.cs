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

/// <summary>Something to press. It needs a graphic on its object or below that catches the pointer.</summary>
public sealed class Button : Behaviour, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, IPointerShaper
{
    private readonly PressMotion motion = new();
    private bool isHeld;
    private bool isHovered;

    /// <summary>Listeners that belong to the template; <see cref="ClearClicked"/> leaves them.</summary>
    public event Action? SceneClicked;

    /// <summary>Listeners added while the game runs.</summary>
    public event Action? Clicked;

    /// <summary>Tells every change of <see cref="State"/>.</summary>
    public event Action<ButtonState>? StateChanged;

    /// <summary>False: the player's clicks do nothing and the button looks disabled.</summary>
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

    /// <summary>The picture of the button; the first graphic on its object when nothing else is set.</summary>
    public Graphic? Face
    {
        get => field.OrNull() ?? Get<Graphic>();
        set;
    }

    public ButtonState State { get; private set; }

    /// <summary>One value a click, for as long as <see cref="ClearClicked"/> isn't called.</summary>
    public Observable<Unit> Clicks => Observable.FromEvent(h => Clicked += h, h => Clicked -= h);

    /// <summary>Removes all listeners that were added while the game runs.</summary>
    public void ClearClicked() => Clicked = null;

    /// <summary>Raises a click by code, whatever <see cref="Interactable"/> says.</summary>
    public void Press()
    {
        if (IsDestroyed)
            return;
        var added = Clicked;
        Tell(SceneClicked);
        Tell(added);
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

    /// <summary>One listener that fails doesn't keep the click from the others.</summary>
    private void Tell(Action? listeners)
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
