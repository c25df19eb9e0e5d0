using R3;
using Tovlin.Engine.Drawing;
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
public sealed class Button : Behaviour
{
    /// <summary>Listeners that belong to the template; <see cref="ClearClicked"/> leaves them.</summary>
    public event Action? SceneClicked;

    /// <summary>Listeners added while the game runs.</summary>
    public event Action? Clicked;

    /// <summary>Tells every change of <see cref="State"/>.</summary>
    public event Action<ButtonState>? StateChanged;

    /// <summary>False: the player's clicks do nothing and the button looks disabled.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>The picture of the button; the first graphic on its object when nothing else is set.</summary>
    public Graphic? Face
    {
        get => field ?? Get<Graphic>();
        set;
    }

    public ButtonState State => Interactable ? ButtonState.Normal : ButtonState.Disabled;

    /// <summary>One value a click, for as long as <see cref="ClearClicked"/> isn't called.</summary>
    public Observable<Unit> Clicks => Observable.FromEvent(h => Clicked += h, h => Clicked -= h);

    /// <summary>Removes all listeners that were added while the game runs.</summary>
    public void ClearClicked() => Clicked = null;

    /// <summary>Raises a click by code, whatever <see cref="Interactable"/> says.</summary>
    public void Press()
    {
        SceneClicked?.Invoke();
        Clicked?.Invoke();
        StateChanged?.Invoke(State);
    }
}
