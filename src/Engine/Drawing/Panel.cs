namespace Tovlin.Engine.Drawing;

/// <summary>A box drawn from a <see cref="PanelLook"/>: button, card, sheet, well, bar, pill or badge.</summary>
public class Panel : Graphic
{
    public PanelLook? Look { get; set => Set(ref field, value); }

    /// <summary>0 at rest, 1 fully pressed.</summary>
    public float Pressed { get; set => Set(ref field, Math.Clamp(value, 0, 1)); }

    public bool IsDisabled { get; set => Set(ref field, value); }

    protected internal override void Draw(in DrawContext context)
    {
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object?.Changed();
    }
}
