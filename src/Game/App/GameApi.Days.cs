namespace Tovlin.App;

/// <summary>What a new day, month or year brings.</summary>
public sealed partial class GameApi
{
    /// <summary>A day's share of the income of a month.</summary>
    private const float DayOfMonth = 0.033333335f;

    /// <summary>
    /// When the last day passed, as <see cref="Time.RealElapsed"/>. At first minus infinity, so that the first day passes at once.
    /// </summary>
    private double _lastCycleTick = double.NegativeInfinity;

    /// <summary>Sets how many real seconds a day of the game takes.</summary>
    public void ChangeDaySpan(float time)
    {
        if (time > 0)
            _dynamicData.Cycle.DayInSeconds = time;
    }

    /// <summary>How many real seconds a day takes; the greatest number while time stands still.</summary>
    public float GetDayDuration()
    {
        var speed = _dynamicData.TimeManagement.TimeModifier;
        return speed > 0 ? _dynamicData.Cycle.DayInSeconds / speed : float.MaxValue;
    }

    public bool DayDone() => Time.RealElapsed - _lastCycleTick >= GetDayDuration();

    /// <summary>Lets one day pass, with the month and the year that may begin with it. Opens no window by itself.</summary>
    internal void PassDay()
    {
        Services.Cycle.CycleProcess();
        try
        {
            Services.Features.CheckFeaturesToUnlock();
            var cycle = _dynamicData.Cycle;

            // Rewards of the old month that still fly to their counters must count in that month.
            if (cycle.IsNewMonth)
                Deliveries.DeliverAll();
            if (cycle.IsNewDay)
                NewDay(cycle);
            if (cycle.IsNewMonth)
                NewMonth(cycle);
            if (cycle.IsNewYear)
                NewYear(cycle);
        }
        finally
        {
            // The date has changed, so the next day comes a whole day later, even if something failed in this one.
            _lastCycleTick = Time.RealElapsed;
        }

        Services.Cycle.DayDone();
    }

    /// <summary>Called when the hero is a year older.</summary>
    public void OnBirthday(int age) => Services.Character.OnBirthDay(age);

    private void NewDay(CycleContainer.Dynamic cycle)
    {
        if (!IsSystemPaused("Joy"))
            Services.Joy.CheckPenalties();
        if (_static.Features.WorkAutoIncome)
            Income.Update(DayOfMonth);
        cycle.IsNewDay = false;
        PlayerLife.UpdateDay();
    }

    private void NewMonth(CycleContainer.Dynamic cycle)
    {
        Services.Work.UpdateExperience();
        Services.Education.UpdateExperience();
        PlayerLife.UpdateMonth();
        if (!IsSystemPaused("Joy"))
            Services.Joy.Update();
        if (!IsSystemPaused("Health"))
            Services.Health.Update();
        cycle.IsNewMonth = false;
        Relation?.UpdateMonth();
        _dynamicData.Warnings.NeedCheckSoonBankrupt = true;
        _dynamicData.Warnings.SoonBankruptShowedInThisMonth = false;
    }

    /// <summary>Makes the hero a year older, always on the first of January.</summary>
    private void NewYear(CycleContainer.Dynamic cycle)
    {
        Services.PlayerInfo.UpdateYear();
        Relation?.UpdateYear();
        cycle.IsNewYear = false;
    }

    private bool IsSystemPaused(string system) => _dynamicData.GamePause.IsSystemPaused(system);
}
