/*
 * Behaves as its base dialog and differs only in its view type.
 */
namespace Tovlin.Unopened.Windows;

public sealed class CrossPromoHDDialogView : CrossPromoDialogView
{
    public override ViewType Type => TovlinViewType.CrossPromoHDDialogView;
}
