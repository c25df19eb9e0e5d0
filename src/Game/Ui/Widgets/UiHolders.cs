namespace Tovlin.Ui.Widgets;

/// <summary>Names the picture or the box of a widget.</summary>
public sealed class UIImage : Component
{
    public Graphic? Image;
}

/// <summary>Names the words of a widget.</summary>
public sealed class UIText : Component
{
    public Label? Text;
}
