/*
 * Gives the text entry window for support codes its own view type.
 */
namespace Tovlin.Analytics.Support;

public sealed class SupportRewardWindowView : TextEntryView
{
    public override ViewType Type => TovlinViewType.SupportRewardWindowView;
}
