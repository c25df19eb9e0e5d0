namespace Tovlin.Unopened.Widgets;

/// <summary>A button that is faded while it isn't interactable.</summary>
public sealed class ButtonInteractableContent : UIButton
{
    private const float FadeTime = 0.125f;

    [Wired]
    private float _fadeValue = 0.5f;

    /// <summary>The group that fades; if the template sets none, that of the button.</summary>
    [Wired]
    private Group? _canvasGroup;

    protected override void OnInteractableChange(bool isInteractable) =>
        (_canvasGroup ??= Object.GetOrAdd<Group>()).FadeTo(isInteractable ? 1 : _fadeValue, FadeTime);
}
