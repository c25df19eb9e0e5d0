/*
 * Passes a button's interactable state to an overridable hook, on waking and after each change
 * event. The hook does nothing in the base class; one subclass swaps a sprite in it, the other a
 * label's colour.
 */
using R3;

namespace Tovlin.Unopened.Widgets;

/// <summary>Changes its object when the button beside it becomes interactable or not.</summary>
public class ButtonInteractableChangeContent : GameBehaviour
{
    protected override void OnWake()
    {
        var button = Object.GetOrAdd<UIButton>();
        Collector.Add(button.OnInteractableChangedEvent.Subscribe(OnInteractableChange));
        // Applies the present state directly, so the first look doesn't depend on an event being
        // fired.
        OnInteractableChange(button.Interactable);
    }

    protected virtual void OnInteractableChange(bool isInteractable)
    {
    }
}

public sealed class ButtonInteractableChangeSprite : ButtonInteractableChangeContent
{
    [Wired]
    private Image _target = null!;

    [Wired]
    private Sprite? _normalGrathic = null;

    [Wired]
    private Sprite? _disableGrathic = null;

    /// <summary>
    /// Either sprite may be null, and the target's sprite is then set to null in that state.
    /// </summary>
    protected override void OnInteractableChange(bool isInteractable) => _target.Sprite = isInteractable ? _normalGrathic : _disableGrathic;
}

public sealed class ButtonInteractableChangeTextColor : ButtonInteractableChangeContent
{
    /// <summary>The label that changes; if the template sets none, that of the button.</summary>
    [Wired]
    private Label? _target = null;

    [Wired]
    private Color _normalColor = Color.White;

    [Wired]
    private Color _disableColor = Color.White;

    protected override void OnInteractableChange(bool isInteractable)
    {
        // If the button is missing or has no label either, no colour is changed.
        if ((_target ?? Get<UIButton>()?.Label) is { } label)
            label.Color = isInteractable ? _normalColor : _disableColor;
    }
}
