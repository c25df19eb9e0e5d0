namespace Tovlin.Engine.Placing;

/// <summary>Children below each other, each as high as its content and as wide as the column.</summary>
public sealed class ColumnLayout : LayoutGroup
{
    public ColumnLayout() => AlignX = Alignment.Stretch;
}
