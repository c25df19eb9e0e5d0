namespace Tovlin.Engine.Placing;

/// <summary>Children side by side, each as wide as its content, centred in height.</summary>
public sealed class RowLayout : LayoutGroup
{
    public RowLayout() => AlignY = Alignment.Center;
}
