namespace Tovlin.Unopened.Widgets;

/// <summary>Stores whether the button beside it was interactable when it was created.</summary>
public sealed class UiInteractable : Behaviour
{
    [Wired]
    private bool _alwaysInteractable = false;

    [Wired]
    private bool _cachedInteractable = true;

    public bool AlwaysInteractable => _alwaysInteractable;

    public bool Interactable => _cachedInteractable;

    protected override void OnWake() => _cachedInteractable = Get<Button>()?.Interactable ?? _cachedInteractable;
}
