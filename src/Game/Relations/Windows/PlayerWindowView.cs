/*
 * Carries the parts of the hero's window, which PlayerScreenService fills before the window
 * appears, and the colours for its amounts.
 */
namespace Tovlin.Relations.Windows;

public sealed class PlayerWindowView : BaseScreenWindowView
{
    public ExpensiveColumn Money = null!;
    public ExpensiveColumn Joy = null!;
    public ExpensiveColumn Health = null!;
    public CharacterBannerWithBubble CharacterBannerWithBubble = null!;
    public UIButton Close = null!;

    // Panels for the totals. Not used, because the columns have their own.
    public PanelLook? PositiveBgSprite { get; set; }

    public PanelLook? NegativeBgSprite { get; set; }

    public Color PositiveTextColor { get; set; }

    /// <summary>
    /// Also used for an amount that rounds to zero.
    /// </summary>
    public Color NegativeTextColor { get; set; }

    public override ViewType Type => TovlinViewType.PlayerWindowView;
}
