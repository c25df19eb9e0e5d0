using System.Numerics;

namespace Tovlin.Tutorials;

/// <content>The late chapter about health and joy. The game loop waits for it, so it brings a small calendar of its own.</content>
public sealed partial class FtueHub
{
    private const int MicroDayMs = 1500;
    private const int Full = 100;

    /// <summary>Both are gained at once, and are read one below the other.</summary>
    private static readonly Vector3 AboveJoy = new(0, 1.5f, 0);

    private bool _microGameCycleWork;

    /// <summary>Days pass though the game loop waits.</summary>
    public bool IsSmallCalendarRunning => _microGameCycleWork;

    public async Task FtueHappiness()
    {
        await Flow.While(() => _dynamic.Tutorial.IsTutorialRun, Life);
        _services.HealthJoyScreen.DisableUpdate = true;
        StartMicroGameCycle();
        try
        {
            await BringInVitals();
            _services.HealthJoyStore.RemoveAllCooldowns();

            // The tutorial can be skipped, and then nobody leads to the page.
            await Until(() => _ui.Current.Equals(TovlinViewType.HealthJoyScreenView) || !_dynamic.Tutorial.IsTutorialRun);
            ThinkAloud().Forget("the hero's thoughts about his health");
            await Until(() => _tutorial.TutorialIsCompleted("happiness") || !_dynamic.Tutorial.IsTutorialRun);
            await WaitMainScreen();
            Recover();
        }
        finally
        {
            _services.HealthJoyScreen.DisableUpdate = false;
            StopMicroGameCycle();
        }
    }

    /// <summary>Days go on from the life's own date, because his age and the years that are left hang on it.</summary>
    public void StartMicroGameCycle()
    {
        _microGameCycleWork = true;
        _dynamic.Cycle.IsNewMonth = false;
        MicroGameCycle().Forget("the small calendar");
    }

    public void StopMicroGameCycle() => _microGameCycleWork = false;

    private async Task BringInVitals()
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

    /// <summary>He keeps one phrase of a kind in mind, so the second waits until the first is out.</summary>
    private async Task ThinkAloud()
    {
        _services.Character.AddCustomPhrase("ftue.happiness.01");
        await Until(() => !_dynamic.Character.NextCharacterMainMenuDialog.ContainsKey(PhraseType.Custom));
        _services.Character.AddCustomPhrase("ftue.happiness.02");
    }

    /// <summary>He has learnt how to look after himself, and what that is good for flies to its counters as any gain does.</summary>
    private void Recover()
    {
        var (health, joy) = (Full - (int)_dynamic.Health.Value.Value, Full - (int)_dynamic.Joy.Value.Value);
        SetVitals(Full);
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
            PassMicroDay(_dynamic.Cycle);
            await Flow.Delay(MicroDayMs);
        }
    }

    /// <summary>
    /// Shorter than the days of the game: while health is explained nobody has a birthday, goes bankrupt or is asked things.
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
