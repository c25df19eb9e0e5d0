namespace Tovlin.Ui;

/// <summary>Shows one thing while it is on and another while it is off.</summary>
public sealed class ContentSwitchToggle : ToggleReactiveBase
{
    [Wired]
    private SceneObject _onContent = null!;

    [Wired]
    private SceneObject _offContent = null!;

    protected override void OnChanged(bool isOn)
    {
        _onContent.SetActive(isOn);
        _offContent.SetActive(!isOn);
    }
}
