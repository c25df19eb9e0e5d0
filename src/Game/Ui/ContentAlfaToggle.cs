namespace Tovlin.Ui;

/// <summary>Its content is pale while it is off.</summary>
public sealed class ContentAlfaToggle : ToggleReactiveBase
{
    [Wired]
    private Group _content = null!;

    [Wired]
    private float _disableAlfa = 0.5f;

    protected override void OnChanged(bool isOn) => _content.FadeTo(isOn ? 1 : _disableAlfa, 0.3f);
}
