/*
 * Draws inspector controls for trying out the transition: both buttons pass no action, so they
 * show only the cover and its fade.
 */
namespace Tarnwick.Graphics.Covers;

public partial class UI_BlurTransitionSimple : ITAVI
{
    public void Inspect()
    {
        tavi.Edit_IfNull(ref _blurImage!, Object).Nl();
        "Transition speed".TaviLabel(120).Edit(ref _transitionSpeed).Nl();
        "Transition mode".TaviLabel(140).Edit_Enum(ref mode).Nl();
        "Transition + BG".TaviLabel().Click(() => Transition(null, updateBackground: true));
        "Transition".TaviLabel().Click(() => Transition(null)).Nl();
    }
}
