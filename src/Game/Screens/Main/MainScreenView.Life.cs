/*
 * Writes the hero's name, age, remaining life, job and salary into their labels and moves the
 * progress bar of the month. Setup calls FollowPerson and FollowWork, which fill the labels once
 * and then subscribe to the events that change them. Each finished day leads to UpdateWorkIncome
 * and CelebrateFirstPay, which do something extra on the first day of a month. Apart from a
 * changed name, the handlers ignore what the event carries and read the current state.
 */
using System.Numerics;
using R3;

namespace Tovlin.Screens.Main;

/// <content>The hero's name, age and job, and the progress of the month.</content>
public sealed partial class MainScreenView
{
    private const float PaydayRise = 100;
    private const int PerMonthSize = 26;

    public void SetName(string name) => NameText.Text = name;

    private void FollowPerson()
    {
        var events = _events.PlayerInfo;
        // The age and the time left share one label, so a change of either rewrites both lines.
        Collector.Add(events.AgeChanged.Merge(events.AgeLeftChanged).Subscribe(_ => SetupCurrentAge()));
        SetupCurrentAge();
        SetName(_dynamicData.PlayerInfo.Name);
        Collector.Add(events.OnNameChanged.Subscribe(SetName));
        // Hidden before the subscription, so that hiding can't undo an activation by the trigger.
        NameContent.SetActive(false);
        Collector.Add(_context.Services.Trigger.Subscribe(GameTriggers.NameUnlocked, () => NameContent.Activate()));
    }

    /// <summary>Shows the hero's age and the years that he has left. In the last year it shows the days.</summary>
    private void SetupCurrentAge()
    {
        // The elixir is checked first and shows "∞" whatever is left. Otherwise 2 years left show
        // as 2, no full year but 40 days show as 40 days, and neither gives the text for the last
        // days.
        var life = _context.Services.PlayerInfo;

        // A life ends at the end of a month, so it can go on for weeks when no day is left.
        var left = _dynamicData.Modifiers.Have(ModifierType.Elixir) ? Text("label_format_status_life", "∞")
            : life.YearsLeft >= 1 ? Text("label_format_status_life", life.YearsLeft)
            : life.DaysLeft >= 1 ? Text("id_day_name", life.DaysLeft) : Text("main_screen.last_days");
        CharacterAge.Text = $"{Text("counting_format_3", _dynamicData.PlayerInfo.Age)}\n{left}";
    }

    private void FollowWork()
    {
        RefreshAdRewardText();
        Collector.Add(_events.Work.OnWorkChanged.Subscribe(_ =>
        {
            RefreshAdRewardText();
            RefreshEnvironmentAlerts();
            ShowJob();
        }));
        Collector.Add(_events.Work.OnSalaryUpdated.Subscribe(_ => ShowJob()));
        Collector.Add(_events.Environment.OnChanged.Subscribe(_ => RefreshEnvironmentAlerts()));
        Collector.Add(_events.Work.OnWorkReadyChanged.Subscribe(_ => RefreshEnvironmentAlerts()));
        ShowJob();
    }

    private void ShowJob()
    {
        var work = _dynamicData.Work;
        JobTitle.Text = Text(work.Current?.Title ?? "main_screen.no_job");
        SalaryText.Text = work.HasWork
            ? $"+<sprite name=Money>{work.ModifiedSalary.ToReadableString()}{Text("label_text_per_month").SizeTag(PerMonthSize)}"
            : "";
    }

    /// <summary>Updates the progress of the month. On its first day, the salary rises from the bar.</summary>
    public void UpdateWorkIncome()
    {
        // A progress bar without a label skips the rising salary but still gets its new value.
        if (_dynamicData.Cycle.CurrentDate.Day == 1 && WorkIncomeProgress.Text is { } text)
            RaiseSalary(text);
        ShowMonth();
    }

    private void ShowMonth()
    {
        var date = _dynamicData.Cycle.CurrentDate;
        DayOfMonth.Text = $"{date.Day}/{DateTime.DaysInMonth(date.Year, date.Month)}";
        WorkIncomeProgress.SetValueAnimated(PlayerUtils.ShareOfMonth(date));
    }

    private void CelebrateFirstPay()
    {
        // Both have to match: the first day of a month with MonthCount 1. The first day of a month
        // with MonthCount 2 brings no celebration.
        if (_dynamicData.Cycle is not { CurrentDate.Day: 1, MonthCount: 1 })
            return;
        var services = _context.Services;
        services.FxService.FirstSalaryFx(_dynamicData.Work.Salary, Vector3.Zero);
        services.DaskAnimationService.GoodThingHappen(PropertyType.Work, MainSceneContent.Clothes).Forget("the hero is glad");
        _api.PlaySound("CashWin", 0.6f);
    }

    private void RaiseSalary(Label text)
    {
        // An earlier rise has to be finished before the position is read as home. A position read
        // halfway would become the new resting place, and the label would end higher than it
        // began.
        text.Placement.CompleteAnimations();
        text.StopAnimations();
        var home = text.Placement.LocalPosition;
        text.Text = $"+<sprite name=Money>{CurrencyUtils.Display(_dynamicData.Work.Salary)}";
        text.Alpha = 1;
        // One second of waiting and one of fading end together with the two seconds of the rise,
        // so the label is invisible when it jumps back home.
        text.FadeTo(0, 1).After(1);
        text.Placement.MoveLocalY(PaydayRise, 2).OnComplete(() => text.Placement.LocalPosition = home);
    }
}
