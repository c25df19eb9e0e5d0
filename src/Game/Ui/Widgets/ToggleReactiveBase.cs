using R3;

namespace Tovlin.Ui.Widgets;

/// <summary>A button that is on or off. It reports changes and taps.</summary>
public class ToggleReactiveBase : GameBehaviour
{
    [Wired]
    protected bool _isOn;

    /// <summary>Whether a tap can also switch it off. Otherwise it only switches on.</summary>
    public bool CanChange { get; set; }

    /// <summary>The button to tap. If the template names none, it is the button of this object.</summary>
    [Wired]
    private Button? _toggle;

    [Wired]
    private bool _autoBindClick = true;

    /// <summary>The state. Subscribers get it at once, and then only when it changes.</summary>
    public ReactiveProperty<bool> IsOnReactive { get; } = new();

    /// <summary>Reports every call of <see cref="Change"/>, also if the state stays the same.</summary>
    public Subject<bool> OnValueChanged { get; } = new();

    public bool IsOn => _isOn;

    public Button? Toggle => _toggle = _toggle.OrNull() ?? Get<Button>();

    public void Change(bool value)
    {
        _isOn = value;
        IsOnReactive.Value = value;
        OnValueChanged.OnNext(value);
    }

    protected override void OnWake()
    {
        IsOnReactive.Value = _isOn;
        if (_autoBindClick)
            BindToggle();
        Collector.Add(IsOnReactive.Subscribe(OnChanged));
    }

    protected virtual void OnChanged(bool isOn)
    {
    }

    private void BindToggle()
    {
        if (Toggle is { } button)
            button.SceneClicked += () => Change(!CanChange || !IsOnReactive.Value);
        else
            Log.Error("Toggle is NUll", this);
    }
}
