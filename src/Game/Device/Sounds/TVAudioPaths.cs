/*
 * Gives the names of music tracks and interface sounds as constants, so that callers needn't
 * repeat the strings. A name passed to SoundService.Play goes unchanged to its clip provider.
 * SoundAssetReferences compares it with the keys of its table, case included, and takes it as the
 * name of a clip if no entry matches. Changing a value therefore also means changing the key or
 * the clip that bears it.
 */
namespace Tovlin.Device.Sounds;

/// <summary>The names of the music and the sounds.</summary>
public static class TVAudioPaths
{
    public static class MusicGroup
    {
        /// <summary>
        /// The values here are in lower case and have no underscore, so a search for the constant's
        /// name doesn't find the clip.
        /// </summary>
        public const string Track_1 = "track1";
        public const string Track_2 = "track2";
        public const string Track_3 = "track3";
        public const string Track_4 = "track4";
    }

    /// <summary>
    /// SoundService keeps its repeat limit by name, so two different names of this group can start
    /// together, while the same name has to wait 0.05 seconds.
    /// </summary>
    public static class UIGroup
    {
        public const string PopupOpen = "PopupOpen";
        public const string PopupOpenClose = "PopupOpenClose";
        public const string SecondaryPopupOpen = "SecondaryPopupOpen";
        public const string ForbiddenAction = "ForbiddenAction";
        /// <summary>
        /// DigEventDepthProgressManager passes the literal "Success" instead of this constant, so a
        /// new value here wouldn't reach it.
        /// </summary>
        public const string Success = "Success";
        public const string Fail = "Fail";
        public const string CasinoChipAdd = "CasinoChipAdd";
        public const string CasinoChipSelect = "CasinoChipSelect";
        public const string CasinoSpin = "CasinoSpin";
        public const string CasinoSpinFull = "CasinoSpinFull";
        public const string Click = "Click";
        public const string AdClick = "AdClick";
        public const string MiniGameLose = "MiniGameLose";
        public const string MiniGameWin = "MiniGameWin";
        public const string NewMessage = "NewMessage";
        public const string BlaBlaBla = "BlaBlaBla";
        public const string PurchaseSuccess = "PurchaseSuccess";
        public const string SwipeOn = "SwipeOn";
        public const string SwipeOff = "SwipeOff";
        public const string TransportBeep = "TransportBeep";
        public const string CashWin = "CashWin";
        public const string Hm = "Hm";
        public const string Food = "Food";
        public const string IapSuccess = "IapSuccess";
        public const string HeartBeat = "HeartBeat";
        public const string ShopOpen = "ShopOpen";
        public const string CashSwipe = "CashSwipe";
        public const string CashMultiplier = "CashMultiplier";
        public const string Notify = "Notify";
        public const string CarMechanicFail = "CarMechanicFail";
        public const string CarMechanicSuccess = "CarMechanicSuccess";
        public const string LevelUp = "LevelUp";
        public const string SwitchHome = "SwitchHome";
        public const string OhMy = "OhMy";
        public const string Yeehaw = "Yeehaw";
        public const string Bed = "Bed";
        public const string Process = "Process";
        public const string Upgrade = "Upgrade";
        public const string WorkUpgrade = "WorkUpgrade";
        public const string BuyCelebration = "BuyCelebration";
        public const string SlotsSpin = "SlotsSpin";
        public const string SlotsStart = "SlotsStart";
        public const string SlotsWin = "SlotsWin";
        public const string SlotsJackpot = "SlotsJackpot";
        /// <summary>
        /// The values of the three stops lack the prefix "Slots": SlotsStop1 asks for "Stop1".
        /// </summary>
        public const string SlotsStop1 = "Stop1";
        public const string SlotsStop2 = "Stop2";
        public const string SlotsStop3 = "Stop3";
    }
}
