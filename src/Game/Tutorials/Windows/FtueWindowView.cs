namespace Tovlin.Tutorials.Windows;

/// <summary>The window of the first scenes, with the hero's money, the bad news and the title card.</summary>
public sealed class FtueWindowView : OverlayWindowView
{
    public UiTapArea TapArea = null!;
    public Placement MoneyBar = null!;
    public Label MoneyText = null!;
    public Panel MoneyBarBg = null!;
    public PanelLook? BgGreen;
    public PanelLook? BgRed;
    public Color Green;
    public Color Red;
    public Group RedFrame = null!;
    public Placement FailText = null!;
    public Group RepossedText = null!;
    public Group RepossedText2 = null!;
    public Graphic ZeroShadow = null!;
    public Group ZeroToHero = null!;

    public override ViewType Type => TovlinViewType.FtueWindowView;
}
