/*
 * Turns on while a mega bonus is ready but hasn't been shown.
 */
namespace Tovlin.Progression.MegaBonuses;

public sealed class MegaBonusAlert : YesNoAlert
{
    protected override bool IsOn() => Data.MegaBonus is { IsMegaBonusReady: true, IsMegaBonusShowed: false };
}
