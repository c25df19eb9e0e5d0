/*
 * Runs the scripted opening as one chain of awaited steps. FtueSteps starts a chapter only when
 * the one before it has ended, so an exception in one of them skips the rest, and OnFtueCompleted
 * with them. The two chapters here are chains of speech, animation and pauses, and several steps
 * end only when the player taps. They also depend on each other: the street and the sad mood that
 * FtueIntro leaves behind last until FtueZeroToHero clears them.
 */
namespace Tovlin.Tutorials;

/// <content>The order of the chapters, and the first two of them: how the hero loses everything, and how he meets Dot.</content>
public sealed partial class FtueHub
{
    /// <summary>
    /// The sum that the overlay shows at the start. It isn't put into the player's real currency
    /// here.
    /// </summary>
    private const float StartingMoney = 1_500_000;

    /// <summary>Plays the chapters of the opening one after another.</summary>
    /// <param name="config">Not used.</param>
    public async Task FtueSteps(FtueConfig? config)
    {
        _ = config;
        UnlockTriggers();
        await FtueIntro();
        await FtueZeroToHero();
        await FtueTapTapMoney();
        await FtueTapTapClothes();
        await FtueTapTapFood();
        await FtueTapTapHomeExplore();
        await FtueTapTapHome();
        await FtueTapTapWork();
        await FtueUnlockIncome();
        await FtueNextWork();
        await ShowPanel();
        await GuestTells("ftue.end.01", "ftue.end.02");
        await HideGuest();
        OnFtueCompleted();
    }

    /// <summary>The first chapter: the hero is rich, buys still more, and then loses everything.</summary>
    public async Task FtueIntro()
    {
        // The same purse goes to all three purchases below, so a new purchase has to use it too.
        var money = new FtueMoney { Money = StartingMoney };
        ApplyState(State.FtueStarted);
        Feel(Emotion.Happy);
        await SwitchClothes("clothes_stat_modifier_11");
        await _services.FtueWindow.ShowMoney(money.Money);
        await ChangeProperty(PropertyType.Relations, "ftue_11", withScale: true);
        await RelationSayFtue("emoji_kiss", "");
        await Wait(200);

        await BuyWish(PropertyType.Home, "Home", money);
        await Wait(200);
        LogState("intro_home_bought");
        await BuyWish(PropertyType.Transport, "Transport", money);
        await Wait(200);
        LogState("intro_car_bought");
        await BuyWish(PropertyType.Food, "emoji_wine", money);
        LogState("intro_food_bought");
        await Wait(500);

        await ShowBankruptcy();
        await LoseCarAndHome();
        await LosePartner();
        await LoseMoney();
        await ChangeProperty(PropertyType.Clothes, "ftue_poor", withScale: true);
        await Wait(1000);
        LogState("intro_completed");
    }

    /// <summary>The second chapter: Dot finds the hero and promises to help him.</summary>
    public async Task FtueZeroToHero()
    {
        await ShowGuest();
        await GuestTells("ftue.zth.01");
        await HeroTells("ftue.zth.02");
        await SwitchClothes("clothes_stat_modifier_0");
        await HeroTells("ftue.zth.03", "ftue.zth.04");
        await GuestTells("ftue.zth.05");
        Feel(Emotion.Neutral);
        await GuestTells("ftue.zth.06");
        _services.FtueFlyersWindow.HideStreet();
        await _services.FtueWindow.ShowZeroToHero();
        await WaitForTap();
        await _services.FtueWindow.HideZeroToHero();
        LogState("zth_completed");
    }

    /// <summary>
    /// The wish is the picture in the partner's bubble, not its text: for the home, the hero asks
    /// "?" beside a heart and the partner answers "!" beside "Home". Both bubbles wait for a tap,
    /// so buying starts after the second one.
    /// </summary>
    private async Task BuyWish(PropertyType type, string wish, FtueMoney money)
    {
        await DaskSayFtue("emoji_heart", "?");
        await RelationSayFtue(wish, "!");
        await BuyProperty(type, "ftue_11", "ftue_12", money);
        Feel(Emotion.Happy, CharacterEmotionType.Pride);
    }

    private async Task ShowBankruptcy()
    {
        var overlay = _services.FtueWindow;
        Feel(Emotion.Neutral, CharacterEmotionType.Anxiety);
        await overlay.HighlightMoney();
        await Wait(100);
        _api.Audio.PlaySoundFail();
        // Replaces the anxious look just before the failure appears; this mood stays after the
        // single shock reaction is over.
        Feel(Emotion.Sad, CharacterEmotionType.Shock);
        await overlay.ShowFail();
        await WaitForTap();
        await overlay.HideFail();
    }

    /// <summary>
    /// Takes the car after the first notice and the home after the second. No tap is needed; the
    /// pauses alone add up to 300 + 150 + 250 + 800 = 1500 ms.
    /// </summary>
    private async Task LoseCarAndHome()
    {
        var overlay = _services.FtueWindow;
        await overlay.ShowRepossessed();
        await Wait(300);
        overlay.HideRepossessed(0);
        await ChangeProperty(PropertyType.Transport, "", withScale: true);
        await Wait(150);

        await overlay.ShowRepossessed2();
        await Wait(250);
        overlay.HideRepossessed2(100);
        _services.FtueFlyersWindow.ShowStreet();
        await _services.MainScreenService.SwitchHomeForward("house_stat_modifier_ftue");
        await Wait(800);
    }

    private async Task LosePartner()
    {
        // The overload with a duration, so this bubble goes after 800 ms without a tap, unlike the
        // partner's earlier ones.
        await RelationSayFtue("", Text("ftue.intro.looser"), 800);
        await ChangeProperty(PropertyType.Relations, "", withScale: true);
        await Wait(600);
    }

    /// <summary>Counts the hero's money down to zero while it moves to the place of the real counter.</summary>
    private async Task LoseMoney()
    {
        var overlay = _services.FtueWindow;
        // Not awaited, so that the sum falls while the counter moves.
        overlay.DoMoney(0, withScale: false).Forget("counting the money down to 0");
        await overlay.MoveMoneyTo(View.Money.Placement);
        View.TopBarBg.Activate();
        // Transparent first, or the bar would appear at once instead of fading in during the next
        // move.
        View.TopBarBg.Alpha = 0;
        View.TopBarBg.FadeTo(1, 0.3f);
        await overlay.MoveMoneyTo(View.Money.Placement);
        await Wait(200);

        // Set before the real counter is shown, so that it doesn't appear with an old sum when the
        // overlay's counter fades out over it.
        _services.Currency.Set(CurrencyType.Money, 0);
        View.Money.SetActive(true);
        await overlay.DoMoneyFadeOut();
        await Wait(500);
    }
}
