/*
 * Holds the message and the two buttons, both of which RateUsDialogService binds to an answer.
 */
namespace Tovlin.Progression.RateUs;

public sealed class RateUsDialogView : BaseDialogView
{
    public UIButton RateButton = null!;
    public UIButton CloseButton = null!;
    public Label RateMessage = null!;

    public override ViewType Type => TovlinViewType.RateUsDialog;

    protected override bool ClosesBeside => false;
}
