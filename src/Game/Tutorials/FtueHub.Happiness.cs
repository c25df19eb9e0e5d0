using System.Numerics;

namespace Tovlin.Tutorials;

/// <content>The later chapter about health and joy. The game loop stops during it, so the chapter moves the calendar itself.</content>
public sealed partial class FtueHub
{
    private const int MicroDayMs = 1500;
    private const int FullVitals = 100;

    /// <summary>The position of the health effect, so that it doesn't cover the one for joy.</summary>
    private static readonly Vector3 AboveJoy = new(0, 1.5f, 0);

    private bool _microGameCycleWork;

    /// <summary>Whether this chapter moves the calendar in place of the game loop.</summary>
    public bool IsSmallCalendarRunning => _microGameCycleWork;

    public async Task FtueHappiness()
    {
        await Flow.While(() => _dynamic.Tutorial.IsTutorialRun, Life);
        _services.HealthJoyScreen.DisableUpdate = true;
        StartMicroGameCycle();
        try
        {
            await ShowVitals();
            _services.HealthJoyStore.RemoveAllCooldowns();

            // The player may skip the tutorial, and then nothing leads him to the page.
            await Until(() => _ui.Current.Equals(TovlinViewType.HealthJoyScreenView) || !_dynamic.Tutorial.IsTutorialRun);
            SayRemarks().Forget("the hero's thoughts about his health");
            await Until(() => _tutorial.TutorialIsCompleted("happiness") || !_dynamic.Tutorial.IsTutorialRun);
            await WaitMainScreen();
            RestoreVitals();
        }
        finally
        {
            _services.HealthJoyScreen.DisableUpdate = false;
            StopMicroGameCycle();
        }
    }

    /// <summary>Starts the calendar at the present date, because the hero's age depends on it.</summary>
    public void StartMicroGameCycle()
    {
        _microGameCycleWork = true;
        _dynamic.Cycle.IsNewMonth = false;
        MicroGameCycle().Forget("the small calendar");
    }

    public void StopMicroGameCycle() => _microGameCycleWork = false;

    private async Task ShowVitals()
    {
        _api.Input.DisableTouch();
        try
        {
            SetVitals(90);
            await UnlockStats();
            _tutorial.StartTutorial("happiness");
            Move("backache");
        }
        finally
        {
            _api.Input.EnableTouch();
        }
    }

    /// <summary>Lets the hero say two remarks. Only one of them can be waiting at a time.</summary>
    private async Task SayRemarks()
    {
        _services.Character.AddCustomPhrase("ftue.happiness.01");
        await Until(() => !_dynamic.Character.NextCharacterMainMenuDialog.ContainsKey(PhraseType.Custom));
        _services.Character.AddCustomPhrase("ftue.happiness.02");
    }

    /// <summary>Restores the hero's health and joy at the end of the chapter, with the usual effects.</summary>
    private void RestoreVitals()
    {
        var (health, joy) = (FullVitals - (int)_dynamic.Health.Value.Value, FullVitals - (int)_dynamic.Joy.Value.Value);
        SetVitals(FullVitals);
        if (health > 0)
            _services.FxService.HealthFx(health, AboveJoy, null);
        if (joy > 0)
            _services.FxService.JoyFx(joy, null);
    }

    private void SetVitals(float value) => _dynamic.Health.Value.Value = _dynamic.Joy.Value.Value = value;

    private async Task MicroGameCycle()
    {
        while (_microGameCycleWork)
        {
            if (!_dynamic.Ad.IsAdShows && _dynamic.TimeManagement.CurrentState != TimeState.Pause)
                PassMicroDay(_dynamic.Cycle);
            await Flow.Delay(MicroDayMs);
        }
    }

    /// <summary>
    /// Does only a part of what the game loop does in a day. So during this chapter the hero doesn't have a birthday, go bankrupt or get
    /// visitors.
    /// </summary>
    private void PassMicroDay(CycleContainer.Dynamic cycle)
    {
        _services.Cycle.CycleProcess();
        _services.Education.Update();
        _services.Cycle.DayDone();
        _api.Income.Update(1f / 30);
        cycle.IsNewDay = false;
        if (!cycle.IsNewMonth)
            return;
        _services.Work.UpdateExperience();
        _services.Joy.Update();
        _services.Health.Update();
        _api.PlayerLife.Update();
        cycle.IsNewMonth = false;
    }
}
