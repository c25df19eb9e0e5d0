namespace Tovlin.Unopened.Widgets;

/// <summary>A button that pales while it is switched off.</summary>
public sealed class ButtonInteractableContent : UIButton
{
    private const float FadeTime = 0.125f;

    [Wired]
    private float _fadeValue = 0.5f;

    /// <summary>What pales; the whole button when the template names nothing.</summary>
    [Wired]
    private Group? _canvasGroup;

    protected override void OnInteractableChange(bool isInteractable) =>
        (_canvasGroup ??= Object.GetOrAdd<Group>()).FadeTo(isInteractable ? 1 : _fadeValue, FadeTime);
}
