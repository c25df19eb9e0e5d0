using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>
/// Gives its object the size of its content: a text, picture, row, column or grid. Has no effect inside a layout, which does this anyway.
/// </summary>
public sealed class FitContent : Component
{
    public bool Width { get; set => Set(ref field, value); }

    public bool Height { get; set => Set(ref field, value); } = true;

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        Object?.LayoutChanged();
    }
}
