using R3;

namespace Tovlin.App;

/// <summary>Shows the loaded game, lets it run, and saves it at intervals.</summary>
public sealed partial class GameApi
{
    private bool _isSaveLate;

    /// <summary>Runs one step of the services' set-up.</summary>
    public void LoadStep(int step)
    {
        Services.OnLoadStep(step);
        _events.Loading.OnLoadStep.OnNext(step);
    }

    /// <summary>Shows the saved life on the main screen and lets it go on. Called once, at the end of the start-up.</summary>
    public async Task Run()
    {
        StartupTrace.Mark("GameApi.Run");
        Audio.PlayGameMusics();
        var money = Services.RemoteAsset.LoadAsync<Sprite>(PictureKeys.AddressOf("Money02"));
        await StartupTrace.Traced("GameApi.LoadSave", Session.LoadSave);
        PersistentData.Subscribe();
        _events.Lifecycle.OnHalfMinuteTick.Subscribe(_ => SaveAtIntervals());
        using (StartupTrace.Scope("GameApi.BeforeGameStart"))
            _events.SaveLoad.BeforeGameStart?.Invoke();
        await money.Task;
        await StartupTrace.Traced("GameApi.MainScreen", () => Services.MainScreenService.Show());
        await StartupTrace.Traced("GameApi.Ftue", PrepareOpening);

        SaveGuard.Accept();
        Ui.HideLoadingView();
        await StartupTrace.Traced("GameApi.ShowEnvironment", ShowBelongings);

        await Flow.Delay(100);
        StartGame().Forget("starting the game");
        Services.Cycle.StartCycle();
        _events.Lifecycle.OnGameReady.Value = true;
        StartupTrace.Mark("GameApi.OnGameReady");
        StartupTrace.EndRun();
        MessageBus.Publish(new AppLaunchAnalyticMessage());
    }

    /// <summary>
    /// Starts the game loop, after the opening and the first dialogs. Called at the start of the game and of every new life. If something
    /// fails here, saving and the game loop start anyway. If the life ends during the dialogs, no loop starts here: the next life has its
    /// own.
    /// </summary>
    public async Task StartGame()
    {
        var life = _dynamicData.GameApi.Life;
        Input.EnableTouch();
        try
        {
            StartSecondTick();
            _events.SaveLoad.OnGameStart?.Invoke();
            Services.Tutorial.Setup();
            UnFadeMusic();
            _dynamicData.GameApi.Run();

            // No save holds the queue of windows, so the guest of the present job comes again until he is answered.
            if (_dynamicData.Work.Current is { } work)
                OnWorkApplied(work);
            await SaveGuard.TellWhatHappened();
            await Ftue.Run();
            DisableSave();
            await Services.OfflineIncome.CheckOfflineTime();
        }
        catch (Exception e)
        {
            Log.Exception(e, "starting the game");
        }

        EnableSave();
        if (life.IsCancellationRequested)
            return;
        GameCycle().Forget("the game loop");
    }

    public void HardSave() => PersistentData.HardSave();

    public void DisableSave() => _dynamicData.Save.SaveAllowed = false;

    public void EnableSave() => _dynamicData.Save.SaveAllowed = true;

    public void PlaySound(string path, float volume = 1) => Audio.Play(path, volume);

    public void FadeMusic(float level) => Services.Music.Fade(level).Forget();

    public void UnFadeMusic() => Services.Music.UnFade().Forget();

    public void ChangeLocalization(string language) => Services.Localization.ChangeLanguage(language);

    public void GotoDiscord() => World.Current.Links.Open(_static.GeneralSettings.DiscordChannelURl);

    public void GoToGoalTarget(GoalEntity goal) => Services.Goal.GoToGoalTarget(goal);

    public bool IsTutorialDone() => _dynamicData.GameTrigger.Events.ContainsKey(GameTriggers.TutorialCompleted.ID);

    /// <summary>Lets the time of an absence pass for timed offers and for relations.</summary>
    public void ApplyOfflineTime(double seconds)
    {
        Offers.ApplyOfflineTime(seconds);
        Relation?.ApplyOfflineInterval(seconds);
    }

    /// <summary>
    /// Called when the player returns after a long time: he can claim the daily reward and use the bank's deposits again.
    /// </summary>
    public void ResetComfortSessionIntervals()
    {
        if (!_dynamicData.DailyReward.CanClaim)
            Services.DailyReward.SetRewardReady();
        Bank.OnSessionStart();
    }

    /// <summary>Called when a warning appears: slows the calendar down to its normal speed.</summary>
    public void DangerousSituation()
    {
        Ad.IncreaseTimeToNextInterstitial();
        Services.TimeManagement.SetTimeSpeed(TimeState.Normal);
    }

    /// <summary>
    /// Saves every half minute, in case the game isn't closed properly. A save delivers flying rewards at once, so the player wouldn't see
    /// them arrive. Therefore it is left out while rewards fly, but never twice in a row.
    /// </summary>
    private void SaveAtIntervals()
    {
        if (!_dynamicData.GameApi.IsGameCycleActive)
            return;
        _isSaveLate = !_isSaveLate && Deliveries.Any();
        if (!_isSaveLate)
            PersistentData.Save();
    }

    private async Task PrepareOpening()
    {
        if (IsFtueCompleted())
            Ftue.OnFtueCompleted();
        else
            await Ftue.PrepareFtue();
    }

    private Task ShowBelongings() =>
        IsFtueCompleted() ? Services.MainScreenService.ShowAllEnvironment() : Services.MainScreenService.ShowDefaultScreen();

    private bool IsFtueCompleted() => Ftue.HaveState(State.Completed);
}
