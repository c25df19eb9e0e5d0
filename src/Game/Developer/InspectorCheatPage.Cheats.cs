/*
 * Carries out the page's cheats, either through the running game's Api and services or by writing
 * straight into its DynamicData. The buttons and typed commands of the page call these methods;
 * small ones are chained, as when ApplyNextWork picks a level, ApplyWorkOfLevel finds a job of it
 * and ApplyWork applies its id. The game is read from ApplicationRoot.Context at each call, so
 * nothing is held between calls, but cheats that touch the game need a context to exist. Cheats
 * that take an id mostly look it up first and leave the state alone when it is unknown.
 */
using System.Globalization;

namespace Tovlin.Developer;

/// <content>What the cheats on the page do.</content>
public sealed partial class InspectorCheatPage
{
    private static Context Game => ApplicationRoot.Context!;

    private static GameApi Api => Game.Api;

    private static Services Services => Game.Services;

    private static DynamicData State => Game.DynamicData;

    /// <summary>
    /// Builds a new context at each use, so that money from cheats is booked under its own
    /// accounting type.
    /// </summary>
    private static MoneyOperationContext Cheated => new(AccountingType.cheats);

    private static void ChangeMoney(float count)
    {
        // Both branches pass on an amount without a minus sign: -250 becomes SpentMoney(250). Zero
        // takes the second branch.
        if (count > 0)
            AddMoney(count);
        else
            SpentMoney(-count);
    }

    private static void AddMoney(float count) => Api.Reward.ApplyMoneyReward(count, Cheated);

    private static void SpentMoney(float count) => Api.SpentMoney(count, Cheated, notify: true);

    private static void AddHappiness(int count) => Services.Joy.AddValue(count);

    private static void AddHealth(int count)
    {
        // Update comes second, so that it runs after the change. A negative count lowers health.
        Services.Health.AddValue(count);
        Services.Health.Update();
    }

    private static void ChangeTime(float secondsOfADay) => Api.ChangeDaySpan(secondsOfADay);

    private static void SkipDateTime(TimeSpan span, bool simulated)
    {
        // Only the simulated way hands the span to the cycle service. The other just moves the
        // date, so this method triggers no processing of the days between.
        if (simulated)
            Services.Cycle.SimulateInterval(span);
        else
            State.Cycle.CurrentDate += span;
    }

    private static void ApplyAge()
    {
        Services.Cycle.AddYear();
        Services.Cycle.CycleProcess();
        Services.PlayerInfo.UpdateMonth();
    }

    private static void ApplyWork(string id) => Api.Work.ApplyWork(id);

    /// <summary>
    /// Without a current job the level counts as 0, so level 1 is looked for; from level 3 it is
    /// level 4. Past the highest level no job matches and nothing happens.
    /// </summary>
    private static void ApplyNextWork() => ApplyWorkOfLevel((State.Work.Current?.Level ?? 0) + 1);

    /// <summary>
    /// Applies a single job, the first one found at the highest level. Max throws if there are no
    /// jobs at all.
    /// </summary>
    private static void ApplyAllWorks() => ApplyWorkOfLevel(State.Work.All.Values.Max(work => work.Level));

    private static void ApplyWorkOfLevel(int level)
    {
        // When no job matches, FirstOrDefault gives an empty pair whose Key is null, and the
        // pattern rejects it.
        if (State.Work.All.FirstOrDefault(job => job.Value.Level == level).Key is { } id)
            ApplyWork(id);
    }

    private static void ApplyReward(string rewards) => Api.Reward.ApplyRewardCheat(rewards);

    private static void SignInToGamePlatform() => Services.PlatformManager.SignIn();

    private static void ShowAchievement() => Services.PlatformManager.ShowAchievementUI();

    /// <summary>
    /// Updates a file with all letters and signs of the texts. It lies with the player's files, because the game's folder may not be
    /// writable.
    /// </summary>
    private static void GetAllCharacters()
    {
        const string list = "AllCharacters.txt";
        var world = World.Current;
        // A world without a path has no real folder, and the update below needs a full path to
        // write to.
        if (world.Files.Path is null)
        {
            Log.Warn($"This game runs in memory and has no place for {list}.");
            return;
        }

        // Creates an empty file the first time, so that the update gets the path of a file that
        // exists.
        if (!world.Files.Exists(list))
            world.Files.WriteText(list, "");
        var texts = Path.Combine(world.Options.AssetsFolder, "PrototypesJson", "localization_basic.json");
        LocalizationCharactersManager.UpdateAllCharacterTable(texts, world.Files.FullPath(list));
    }

    private static void ShowAdsTestingView() => tavi.FullWindow.Open(Services.AdService.Mediation.DescribeUnits(), "Adverts");

    private static void SwitchDummyAd() => State.Ad.IsDummyWatch = !State.Ad.IsDummyWatch;

    /// <summary>Does nothing. <see cref="StaticDataService.UnlinkBalance"/> is the request to the game server.</summary>
    private static void UnlinkBalance()
    {
    }

    private static void UnloadUnusedAssets() => World.Current.Sprites.UnloadUnused();

    private static void CopyDynamicData() => tavi.CopyPasteBuffer = StateJson.Write(State);

    private static void ShowAdBanner() => Api.Ad.ShowBanner();

    private static void OverflowTest() => Api.Reward.ApplyMoneyReward(double.MaxValue, Cheated);

    /// <summary>Pays dozens of rewards that all arrive in the same frame.</summary>
    private static void MultyplyAddTest()
    {
        // Next excludes its upper bound and is asked again before each pass, so there are at least
        // 30 passes and at most 79.
        for (var i = 0; i < Chance.Shared.Next(30, 80); i++)
            MultiplyTaskTest();
    }

    /// <summary>
    /// Forget lets the loop go on without waiting, so all tasks are started before the first one
    /// pays.
    /// </summary>
    private static void MultiplyTaskTest() => MultiplyTaskInner1().Forget("one of many grants");

    private static async Task MultiplyTaskInner1()
    {
        // Together with the wait in MultiplyTaskInner2 this puts the payment two frames after the
        // click.
        await Flow.NextFrame();
        await MultiplyTaskInner2();
    }

    private static async Task MultiplyTaskInner2()
    {
        await Flow.NextFrame();
        // About half of the payments are silent, so both kinds are mixed within one frame.
        Api.Reward.ApplyMoneyReward(100, Cheated, silent: Chance.Shared.NextDouble() > 0.5);
    }

    private static void RelationStats()
    {
        foreach (var relation in State.Relation.Relations)
            (relation.Joy, relation.Affinity, relation.Energy) = (100, 100, 100);
    }

    private static void ShowBoosterPack(string id)
    {
        if (Game.StaticData.Offers.Repository.Get(id) is not { } offer)
            return;
        // Each running offer is kept in a slot for its type. Without a slot the pack can't become
        // the current offer, so it isn't shown either.
        if (State.Offers.GetByType(offer.Type) is not { } slot)
        {
            Log.Error($"The offer {id} is of the type {offer.Type}, which has no place among the running offers.");
            return;
        }

        // Replaces whatever offer the slot held, before the window opens, so the state already
        // names this pack while it is on show.
        slot.Current = new() { Prototype = offer };
        Api.Ui.Show(TovlinViewType.StarterPackOfferWindowView, new BoosterPackViewData(offer)).Forget("showing a pack");
    }

    private static void ShowDoubleOffer(string id)
    {
        if (RunningOffer(id) is { } offer)
            Api.Ui.ShowDoubleOffer(new(offer, new(), Game.StaticData.IAP)).Forget("showing a double offer");
    }

    private static void ShowSingleOffer(string id)
    {
        if (RunningOffer(id) is { } offer)
            Api.Ui.ShowSingleOffer(new(offer, new(), Game.StaticData.IAP)).Forget("showing an offer");
    }

    /// <summary>
    /// Makes a fresh offer with four hours of cooldown for the window alone; it isn't stored in the
    /// running offers. An unknown id gives null, and the callers then show nothing.
    /// </summary>
    private static OffersDynamicInfo? RunningOffer(string id) =>
        Game.StaticData.Offers.Repository.Get(id) is { } offer ? new() { Prototype = offer, Cooldown = TimeSpan.FromHours(4) } : null;

    private static void StartTutorial(string id)
    {
        // Checked before anything is changed, so a mistyped id leaves the list of finished
        // tutorials as it was.
        if (Game.StaticData.Tutorial.GetTutorialPrototype(id) is null)
            return;
        // A finished tutorial is taken off the list first, so that it no longer counts as done
        // when it is started again.
        State.Tutorial.TutorialsDone.Remove(id);
        Services.Tutorial.CheatAddTutorial(id);
        Services.Tutorial.StartTutorial(id);
    }

    private static void SetLanguage(string language)
    {
        // The language is changed before it is stored. A name that is no culture throws here, and
        // the early return keeps it out of the preferences.
        try
        {
            Services.Localization.ChangeLanguage(language);
        }
        catch (CultureNotFoundException)
        {
            Log.Error($"\"{language}\" is not the name of a culture.");
            return;
        }

        World.Current.Preferences.SetText("current_language", language);
        World.Current.Preferences.Flush();
    }

    private static void ShowStory(string id)
    {
        // The order matters: completing all stories could mark this one as well, so its id is
        // removed only afterwards and then queued.
        Services.Story.CompleteAllStories();
        State.StoryEvents.CompletedStories.Remove(id);
        Services.Story.PushToQueue(id);
        Api.MainScreen.NextStoryWithoutTimer = true;
    }
}
