using R3;

namespace Tovlin.Ui.Widgets;

/// <summary>A button that is on or off, and tells both changes and taps.</summary>
public class ToggleReactiveBase : GameBehaviour
{
    [Wired]
    protected bool _isOn;

    /// <summary>A tap also switches it off; else it only switches on.</summary>
    public bool CanChange { get; set; }

    /// <summary>What is tapped; the button beside it when the template names none.</summary>
    [Wired]
    private Button? _toggle;

    [Wired]
    private bool _autoBindClick = true;

    /// <summary>Tells real changes, and its state to whoever subscribes.</summary>
    public ReactiveProperty<bool> IsOnReactive { get; } = new();

    /// <summary>Tells every <see cref="Change"/>, also to the state it has.</summary>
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
