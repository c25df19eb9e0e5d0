namespace Tovlin.Ui.Warnings;

/// <summary>What the player is to be warned of. None of the flags is saved: a new start warns anew.</summary>
public static class WarningContainer
{
    public sealed class Dynamic
    {
        private const string AdviceKey = "declined_advice";

        public bool NeedCheckSoonBankrupt;
        public bool SoonBankruptShowedInThisMonth;
        public bool NeedShowAgeDeathSoon;
        public bool AgeDeathSoonShowed;

        /// <summary>
        /// By how much the month fell short when the player was told of it, below nothing. None while the pay covers the month.
        /// </summary>
        public float? ToldShortfall;

        /// <summary>
        /// The job at which the player closed the advice about school; empty without one. He has still heard it after a restart.
        /// </summary>
        public string DeclinedAdvice
        {
            get => World.Current.Preferences.GetText(AdviceKey);
            set => World.Current.Preferences.SetText(AdviceKey, value);
        }

        /// <summary>How the last life stood says nothing about the next one.</summary>
        public void Forget()
        {
            NeedCheckSoonBankrupt = SoonBankruptShowedInThisMonth = NeedShowAgeDeathSoon = AgeDeathSoonShowed = false;
            (ToldShortfall, DeclinedAdvice) = (null, "");
        }
    }
}
