using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>A switch that is on or off. It changes with each click on the button of the same object.</summary>
public sealed class Toggle : Behaviour
{
    private Button? button;

    /// <summary>Raised when the value changes, whether by the player or by code.</summary>
    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowMark();
            ValueChanged?.Invoke(value);
        }
    }

    public bool Interactable
    {
        get => Button.Interactable;
        set => Button.Interactable = value;
    }

    /// <summary>The object that is visible only while the toggle is on.</summary>
    public SceneObject? Mark
    {
        get => field.OrNull();
        set
        {
            field = value;
            ShowMark();
        }
    }

    private Button Button => button ??= Object.GetOrAdd<Button>();

    protected override void OnWake()
    {
        Button.SceneClicked += () => IsOn = !IsOn;
        ShowMark();
    }

    private void ShowMark() => Mark?.SetActive(IsOn);
}
