/*
 * Keeps this alert off, because its check returns false unconditionally.
 */
namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker")]
public sealed class CrossPromoAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
