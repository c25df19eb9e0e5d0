namespace Tovlin.Ui.Warnings;

/// <summary>What the player is to be warned of. It is never saved: a new start warns anew.</summary>
public static class WarningContainer
{
    public sealed class Dynamic
    {
        public bool NeedCheckSoonBankrupt;
        public bool SoonBankruptShowedInThisMonth;
        public bool NeedShowAgeDeathSoon;
        public bool AgeDeathSoonShowed;

        /// <summary>How the last life stood says nothing about the next one.</summary>
        public void Forget() =>
            NeedCheckSoonBankrupt = SoonBankruptShowedInThisMonth = NeedShowAgeDeathSoon = AgeDeathSoonShowed = false;
    }
}
