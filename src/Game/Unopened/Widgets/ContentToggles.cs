namespace Tovlin.Unopened.Widgets;

/// <summary>A toggle that is faded while it is off.</summary>
public class ContentAlfaToggle : ToggleReactiveBase
{
    private const float FadeTime = 0.3f;

    /// <summary>The group that fades; if the template sets none, that of the toggle.</summary>
    [Wired]
    private Group? _content;

    [Wired]
    private float _disableAlfa = 0.5f;

    private Tween? _tween;

    protected override void OnChanged(bool isOn)
    {
        _tween?.Kill();
        _tween = (_content ??= Object.GetOrAdd<Group>()).FadeTo(isOn ? 1 : _disableAlfa, FadeTime);
    }
}

/// <summary>A toggle that shows one object while it is on, and another one while it is off.</summary>
public class ContentSwitchToggle : ToggleReactiveBase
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
