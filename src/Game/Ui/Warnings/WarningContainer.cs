namespace Tovlin.Ui.Warnings;

/// <summary>Which warnings are due and which were shown. None of this is saved, so warnings can come again after a restart.</summary>
public static class WarningContainer
{
    public sealed class Dynamic
    {
        public bool NeedCheckSoonBankrupt;
        public bool SoonBankruptShowedInThisMonth;
        public bool NeedShowAgeDeathSoon;
        public bool AgeDeathSoonShowed;

        /// <summary>Resets all flags, because the next life begins without warnings.</summary>
        public void Forget() =>
            NeedCheckSoonBankrupt = SoonBankruptShowedInThisMonth = NeedShowAgeDeathSoon = AgeDeathSoonShowed = false;
    }
}
