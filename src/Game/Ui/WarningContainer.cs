/*
 * Groups three plain flags about warnings, which start as false and carry no logic.
 */
namespace Tovlin.Ui;

/// <summary>The data of warnings.</summary>
[Pending("warnings")]
public sealed class WarningContainer
{
    public sealed class Dynamic
    {
        public bool NeedCheckSoonBankrupt;
        public bool SoonBankruptShowedInThisMonth;
        public bool NeedShowAgeDeathSoon;
    }
}
