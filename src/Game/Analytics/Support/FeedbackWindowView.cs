/*
 * Adds a Discord button to the text entry window and sets its view type.
 */
namespace Tovlin.Analytics.Support;

public sealed class FeedbackWindowView : TextEntryView
{
    public UIButton Discord = null!;

    public override ViewType Type => TovlinViewType.FeedbackWindowView;
}
