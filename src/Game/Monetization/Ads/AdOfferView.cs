/*
 * Gives the advert offer dialog its labels, its two buttons and its view type, and returns false
 * for ClosesBeside.
 */
namespace Tovlin.Monetization.Ads;

/// <summary>The dialog that offers money for an advert.</summary>
public sealed class AdOfferView : BaseDialogView
{
    public Label Title = null!;
    public Label Info = null!;
    public Label Reward = null!;
    public UIButton AdButton = null!;
    public UIButton CloseButton = null!;

    public override ViewType Type => TovlinViewType.AdsOfferView;

    protected override bool ClosesBeside => false;
}
