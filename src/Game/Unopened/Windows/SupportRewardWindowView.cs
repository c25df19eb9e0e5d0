/*
 * A text entry window that adds only its own view type to its base.
 */
namespace Tovlin.Unopened.Windows;

public sealed class SupportRewardWindowView : TextEntryView
{
    public override ViewType Type => TovlinViewType.SupportRewardWindowView;
}
