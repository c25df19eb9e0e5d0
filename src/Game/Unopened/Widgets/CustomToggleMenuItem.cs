namespace Tovlin.Unopened.Widgets;

/// <summary>An item of a <see cref="CustomToggleMenu"/>. It has a picture and a colour for each of its two states.</summary>
public sealed class CustomToggleMenuItem : Behaviour
{
    [Wired]
    private Image _targetImage = null!;

    [Wired]
    private Sprite? _activeImage = null;

    [Wired]
    private Sprite? _disableImage = null;

    [Wired]
    private Image _targetBackground = null!;

    [Wired]
    private Color _activeColor = Color.White;

    [Wired]
    private Color _disableColor = Color.White;

    /// <summary>Fires when the item is switched on.</summary>
    public event Action<CustomToggleMenuItem>? OnStatusChanged;

    public int MenuId { get; set; }

    private Toggle Toggle => field ??= Object.GetOrAdd<Toggle>();

    public void ToggleStatus(bool isActive)
    {
        Toggle.IsOn = isActive;
        CheckTarget(isActive);
    }

    protected override void OnWake() => Toggle.ValueChanged += OnValueChanged;

    protected override void OnDestroyed() => Toggle.ValueChanged -= OnValueChanged;

    private void OnValueChanged(bool isActive)
    {
        if (isActive)
            OnStatusChanged?.Invoke(this);
        CheckTarget(isActive);
    }

    private void CheckTarget(bool isActive) =>
        (_targetImage.Sprite, _targetBackground.Color) = isActive ? (_activeImage, _activeColor) : (_disableImage, _disableColor);
}
