using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>A button that stays on or off. The button on the same object does the pressing.</summary>
public sealed class Toggle : Behaviour
{
    private Button? button;

    /// <summary>Tells every real change, whether it came from the player or from code.</summary>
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

    /// <summary>Seen only while this is on.</summary>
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
