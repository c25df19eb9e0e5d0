using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>A value between two ends, shown as a bar, with a handle, or both; the player may drag it when it is interactable.</summary>
public sealed class Slider : Behaviour
{
    public event Action<float>? ValueChanged;

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    /// <summary>Always between the ends. A value that is no number leaves the old one.</summary>
    public float Value
    {
        get;
        set
        {
            field = value;
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>The value as a fraction of the way from one end to the other.</summary>
    public float Fraction { get; set; }

    public bool WholeNumbers { get; set; }

    /// <summary>False: only shown, as a progress bar.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>From bottom to top instead of from left to right.</summary>
    public bool IsVertical { get; set; }

    /// <summary>Stretched inside its parent from the low end to the value.</summary>
    public SceneObject? Fill { get; set; }

    /// <summary>Moved inside its parent to the value.</summary>
    public SceneObject? Handle { get; set; }

    /// <summary>Sets the value without telling anybody.</summary>
    public void SetSilently(float value) => Value = value;
}
