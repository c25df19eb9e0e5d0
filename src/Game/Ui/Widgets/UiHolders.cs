namespace Tovlin.Ui.Widgets;

/// <summary>Names the picture or panel that is the visible part of a widget.</summary>
public sealed class UIImage : Component
{
    public Graphic? Image;
}

/// <summary>Names the label of a widget.</summary>
public sealed class UIText : Component
{
    public Label? Text;
}
