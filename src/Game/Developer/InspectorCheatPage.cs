/*
 * Draws the cheat page and turns clicks and typed commands into calls of the cheat methods. A
 * typed command goes through OnCheatInvoke, which splits it into a word and an argument, and
 * CheatFor, which maps the word to an action that takes text. WithNumber wraps the cheats that
 * need a number, so parsing and its error message are in one place. The buttons skip all this and
 * call their cheat directly with fixed values. Only the typed text is kept between draws.
 */
using System.Globalization;

namespace Tovlin.Developer;

/// <summary>Buttons and a command line that change the running life, each by an ordinary operation of the game.</summary>
public sealed partial class InspectorCheatPage : ITAVI
{
    private const string CommandField = "cheat";

    private string? _cheatCommand;

    public void Inspect()
    {
        Icon.Book.Click(() => OnCheatInvoke(_cheatCommand), "Run the command");
        // Must stand right before the edit field, because the name goes to the next field drawn.
        // The check for Return below relies on it.
        World.Current.Gui.NameNextField(CommandField);
        "Cheat Command Line".TaviLabel(300).Edit(ref _cheatCommand).Nl();
        // Return runs the command only while this field has the focus, so pressing it elsewhere
        // does nothing here.
        if (World.Current.Gui.WentDown(Key.Return) && World.Current.Gui.FocusedName == CommandField)
            OnCheatInvoke(_cheatCommand);
        "m 'x' - get 'x' Money".TaviLabel().Nl();
        "t 'x' - start x tutorial".TaviLabel().Nl();
        WritePrices(Services.AdService.Mediation);
        InspectLife();
        InspectTools();
    }

    private static void WritePrices(MediationAdImplementation adverts)
    {
        // An advert kind that is absent shows a price of 0 instead of failing.
        TwGeneral.F("nextInterstitialPrice: {0}", adverts.Interstitial?.NextPrice ?? 0).TaviLabel().Nl();
        TwGeneral.F("nextRewardedPrice: {0}", adverts.Rewarded?.NextPrice ?? 0).TaviLabel().Nl();
        TwGeneral.F("lastInterstitialPrice: {0}", adverts.Interstitial?.LastPaidPrice ?? 0).TaviLabel().Nl();
        TwGeneral.F("lastRewardedPrice: {0}", adverts.Rewarded?.LastPaidPrice ?? 0).TaviLabel().Nl();
    }

    private static void InspectLife()
    {
        Row(("Add money 1000", () => AddMoney(1000)), ("Remove money 100", () => SpentMoney(100)));
        "happiness".TaviLabel(tavi.Styles.BaldText).Nl();
        Row(("Add happiness 5", () => AddHappiness(5)), ("Remove happiness 5", () => AddHappiness(-5)));
        "health".TaviLabel(tavi.Styles.BaldText).Nl();
        Row(("Add health 5", () => AddHealth(5)), ("Remove health 5", () => AddHealth(-5)));
        "Time".TaviLabel().Nl();
        Row(("Skip month", Skip(30)), ("Skip month simulated", Skip(30, simulated: true)));
        Row(("Skip a year", Skip(365)));
        Row(("Skip 5 years", Skip(1825)));
        tavi.Click(ApplyNextWork).Nl();
        Row(("Increase age by 1", ApplyAge));

        // Returns an action, so time moves on a click and not while the row is drawn. Years are
        // plain days, 5 * 365 = 1825, without leap days.
        static Action Skip(int days, bool simulated = false) => () => SkipDateTime(TimeSpan.FromDays(days), simulated);
    }

    private static void InspectTools()
    {
        Action[] tools =
            [SignInToGamePlatform, ShowAchievement, GetAllCharacters, ShowAdsTestingView, SwitchDummyAd, UnlinkBalance, ApplyAllWorks];
        foreach (var tool in tools)
            tavi.Click(tool).Nl();
        Row(("Unload Unused Assets", UnloadUnusedAssets));
        Row(("Copy Dynamic Data", CopyDynamicData));
        Row(("ShowBanner", ShowAdBanner));
        Row(("OverflowTest", OverflowTest));
        Row(("MultyplyAddTest", MultyplyAddTest));
        Row(("RelationStats", RelationStats));
    }

    /// <summary>
    /// Puts all the given buttons on one line and ends the line after the last.
    /// </summary>
    private static void Row(params ReadOnlySpan<(string Caption, Action Cheat)> buttons)
    {
        foreach (var (caption, cheat) in buttons)
            caption.TaviLabel().Click(cheat);
        tavi.Nl();
    }

    private static void OnCheatInvoke(string? cheatCommand)
    {
        if (string.IsNullOrEmpty(cheatCommand))
        {
            Log.Error("There is no cheat command to run.");
            return;
        }

        // Splits at the first space only, so the argument may hold spaces itself: "s a b" gives
        // "s" and "a b".
        var parts = cheatCommand.Split(' ', 2);
        if (CheatFor(parts[0]) is not { } cheat)
            return;
        // Both "m" alone and "m" with nothing after its space end in the error.
        if (parts is [_, { Length: > 0 } argument])
            cheat(argument);
        else
            Log.Error($"The cheat \"{parts[0]}\" needs an argument.");
    }

    /// <summary>
    /// Words are matched exactly, with case. An unknown word gives null, on which OnCheatInvoke
    /// stops.
    /// </summary>
    private static Action<string>? CheatFor(string word) => word switch
    {
        "m" => WithNumber(ChangeMoney),
        "time" => WithNumber(ChangeTime),
        "d" => id => CrossPromoDeeplinkManager.DeepLinkId = id,
        "b" => ShowBoosterPack,
        "l" => SetLanguage,
        "o" => ShowDoubleOffer,
        "o1" => ShowSingleOffer,
        "t" => StartTutorial,
        "w" => ApplyWork,
        "s" => ShowStory,
        "r" => ApplyReward,
        _ => null,
    };

    /// <summary>
    /// Parses with the invariant culture, so "1.5" means the same on any machine and "1,5" is
    /// refused. "NaN" and "Infinity" do parse, and IsFinite keeps them away from the game's values.
    /// </summary>
    private static Action<string> WithNumber(Action<float> cheat) => text =>
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number))
            cheat(number);
        else
            Log.Error($"The cheat needs a number, and \"{text}\" is none.");
    };
}
