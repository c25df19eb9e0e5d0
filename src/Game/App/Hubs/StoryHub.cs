using System.Threading;
using R3;

namespace Tovlin.App.Hubs;

/// <summary>Plays stories: the guest comes, the player answers, a small game may decide, and the outcome is carried out.</summary>
public sealed class StoryHub : IHub, IService
{
    private const int PauseBeforeSecondTryMs = 500;
    private const int UntilTapped = -1;

    private Context _context = null!;
    private Services _services = null!;
    private GameApi _api = null!;
    private StoryDynamicContainer _storyDynamic = null!;

    /// <summary>Whether a story is on the screen.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Whether answers that cost an advert still ask for one.</summary>
    public bool HaveAd => !_storyDynamic.RemoveAds && !_context.DynamicData.Ad.NoAdsType.IsNoRewards();

    private CancellationToken Life => _context.DynamicData.GameApi.Life;

    private StoryService Stories => _services.Story;

    private bool IsLessonRunning => _context.DynamicData.Tutorial is { IsTutorialRun: true, IsTellingStory: false };

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    private FeatureContainer.StaticData? Features => _context.StaticData.Features;

    public void Init(Context context)
    {
        _context = context;
        _api = context.Api;
        _services = context.Services;
        _storyDynamic = context.DynamicData.StoryEvents;
        context.Events.Work.OnWorkChanged.Where(work => work is not null).Subscribe(work => OnWorkLevelUpdated(work!.Level));
    }

    /// <summary>Shows the next story. Returns false if there is none, or if one is showing already.</summary>
    /// <param name="hardShow">Has no effect.</param>
    public async Task<bool> TryShow(bool hardShow = false)
    {
        _ = hardShow;
        if (IsShowing)
            return false;
        Stories.TryPushAutoStory();
        if (Stories.TakeNext() is not { } story)
            return false;
        CountForPack();
        var life = Life;
        do
            await _api.Ftue.WaitMainScreen();
        while (IsLessonRunning);
        await WelcomeGuest(story);
        life.ThrowIfCancellationRequested();
        await Show(story, HaveAd);
        await _api.Persona.HideGuest();
        return true;
    }

    /// <summary>Shows this story; the others are dropped from the queue.</summary>
    public Task Show(string id, bool haveAd)
    {
        Stories.Push(id, saveOther: false);
        if (_storyDynamic.ShowQueue.TryDequeue(out var story))
            return Show(story, haveAd);
        Log.Error($"Story with id {id} cant show");
        return Task.CompletedTask;
    }

    /// <summary>Shows this story as soon as the screen for stories is free and no introduction runs.</summary>
    public async Task Show(StoryEvent story, bool haveAd)
    {
        var life = Life;
        while (IsShowing || IsLessonRunning)
            await Flow.NextFrame(life);
        IsShowing = true;
        try
        {
            while (await Play(story, haveAd))
            {
                // The second try needs no advert.
                haveAd = false;
                await Flow.Delay(PauseBeforeSecondTryMs);
            }
        }
        finally
        {
            IsShowing = false;
        }
    }

    /// <summary>Goes to the main screen and shows this story, unless others wait in the queue.</summary>
    public async Task HardShow(string story)
    {
        await _api.Ui.ReturnToMainView();
        if (_storyDynamic.ShowQueue.Count == 0)
            await Show(story, HaveAd);
    }

    /// <summary>Shows the story that can fire this trigger. Unused by the game.</summary>
    public async Task ShowUnlockBranchStory(string triggerId)
    {
        if (Stories.GetPrototypeByTrigger(triggerId) is not { ID.Length: > 0 } story)
            return;
        await _api.Ui.ReturnToMainView();
        await Show(story.ID, HaveAd);
    }

    public async Task ShowStoryGuest(StoryEvent story)
    {
        var prototype = story.Prototype;
        if (prototype.InteractStart?.Contains("Relations") == true)
        {
            if (prototype.InteractStart.Split(':') is not [_, var partner, ..])
                return;
            await _api.Persona.ShowStoryGuest(partner.Trim(), isRelation: true);
        }
        else
        {
            _api.Persona.IsNextGuestSerious = story.IsBadNews;
            _api.Persona.IsNextGuestOnDuty = StoryOutcomes.Loaded.OnDuty.Contains(prototype.ID);
            _api.Persona.NextGuestChange = StoryOutcomes.Loaded.Changes.GetValueOrDefault(prototype.ID, "");
            await _api.Persona.ShowStoryGuest(prototype.Key, isRelation: false);
        }

        if (prototype.RightCharacterSpeech.IsValid())
            await _api.Persona.GuestSay(Text(prototype.RightCharacterSpeech), UntilTapped);
    }

    /// <summary>Plays the small game that belongs to the answer. Returns whether the player has won it; true if there is no game.</summary>
    public async Task<bool> PlaySubGame(StoryEvent story, StoryActionPrototype action)
    {
        if (Features is not { SubGameEvents: true } || SubGame(story, action) is not { } play)
            return true;
        await _services.StoryScreenService.HideContent();
        return await play();
    }

    /// <summary>Queues a story, even if it was played before.</summary>
    public void PushToQueue(string storyId)
    {
        if (!_context.StaticData.StoryEventPrototype.Data.TryGetValue(storyId, out var prototype))
            return;
        _storyDynamic.CompletedStories.Remove(storyId);
        if (!_storyDynamic.ShowQueue.Any(story => story.Id == storyId))
            Stories.PushToQueue(Stories.CreateStory(prototype));
    }

    public void PushAutoStory() => Stories.TryPushAutoStory();

    /// <summary>Does nothing: a story's conditions are built together with the story.</summary>
    public void GenerateConditions(StoryEventPrototype prototype) => _ = prototype;

    /// <inheritdoc cref="StoryScreenService.TestShow"/>
    public void TestShow(string storyId) => _services.StoryScreenService.TestShow(storyId);

    public void RemoveAds() => _storyDynamic.RemoveAds = true;

    public void OnWorkLevelUpdated(int level) => Stories.RemoveOldStories(level);

    /// <summary>
    /// Whether a story may come now. Stories come in packs: a pack that has begun goes on, the next one begins after a rest.
    /// </summary>
    public bool CanShowEventBasedOnLimits() =>
        _storyDynamic.CurrentConsecutiveShownEvents > 0
        || (GameClock.Now - _storyDynamic.LastEventPackEndTime).TotalSeconds >= Settings.DelayBetweenEventPacks;

    private void CountForPack()
    {
        if (++_storyDynamic.CurrentConsecutiveShownEvents < Settings.MaxConsecutiveEventsToShow)
            return;
        _storyDynamic.LastEventPackEndTime = GameClock.Now;
        _storyDynamic.CurrentConsecutiveShownEvents = 0;
    }

    private async Task WelcomeGuest(StoryEvent story)
    {
        _api.PlaySound("Knock", 0.7f);
        _api.Input.DisableTouch();
        try
        {
            await ShowStoryGuest(story);
        }
        finally
        {
            _api.Input.EnableTouch();
        }
    }

    /// <summary>Plays the story to its end. Returns whether the player wants another try.</summary>
    private async Task<bool> Play(StoryEvent story, bool haveAd)
    {
        var screen = _services.StoryScreenService;
        if (await screen.Show(story, haveAd) is not { } action)
            return false;
        if (!await PlaySubGame(story, action))
            action = story.Actions.ElementAtOrDefault(action.SubGameFailAction) ?? action;

        // If the life ends during the game, the window closes. The next life must not get the outcome.
        if (!screen.IsViewActive)
            return false;

        var result = Stories.GenerateReward(story, action);
        var haveReroll = _storyDynamic.HaveReroll && !story.Manual;
        var choice = action.Type == OptionType.empty
            ? StoryScreenResult.Closed
            : await screen.DoShowResult(result, !_storyDynamic.RemoveAds, haveReroll);

        // The triggers of this answer fire even if the player tries again.
        if (choice == StoryScreenResult.ReRoll)
            Stories.CompleteWorkBranchesReward(result);
        if (choice != StoryScreenResult.None)
            await screen.HideAsync();
        if (choice == StoryScreenResult.ReRoll)
            return true;
        Complete(result);
        return false;
    }

    private void Complete(StoryResult result)
    {
        Stories.Complete(result);
        var next = result.Story.Prototype.RunStoryInTheEnd;
        if (next.IsNullOrEmpty())
            return;
        Stories.Push(next, saveOther: false);
        _storyDynamic.RemoveTimerForNext = true;
    }

    private Func<Task<bool>>? SubGame(StoryEvent story, StoryActionPrototype action)
    {
        var enemy = story.Key.IsValid() ? story.Key : story.Id;
        return action.SubGame switch
        {
            "fight" => () => _services.SubGameFightWindow.Show(story.Prototype.DaskEmotion, enemy, ShowContent),
            "slider" => () => _services.SubGameSliderWindow.Show(ShowContent, action.Id),
            "slider2" => () => _services.SubGameSlider2Window.Show(ShowContent, action.Id),
            "slider3" => () => _services.SubGameSlider3Window.Show(ShowContent, action.Id),
            "flapper" => () => _services.SubGameFlapperWindow.Show(ShowContent),
            _ => null,
        };
    }

    private void ShowContent() => _services.StoryScreenService.ShowContent().Forget("showing the story again after a game");
}
