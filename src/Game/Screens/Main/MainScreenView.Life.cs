using System.Numerics;
using R3;

namespace Tovlin.Screens.Main;

/// <content>Who he is, what he does, and how far the month is.</content>
public sealed partial class MainScreenView
{
    private const float PaydayRise = 100;
    private const float PaydaySeconds = 2;

    /// <summary>February has 28 days, and each is paid as a thirtieth.</summary>
    private const double WholeMonth = 0.9;
    private const int PerMonthSize = 26;

    /// <summary>By then all dialogs have come up that a new month brings.</summary>
    private const int MonthTurnMs = 400;

    private DateTime _toldEndOfLife;
    private int _toldLostToHealth;
    private bool _hasToTellOfEnd;
    private LifeNotice? _notice;

    /// <summary>The player is seeing, or has yet to see, that his life got longer or shorter.</summary>
    public bool IsTellingOfEnd => _hasToTellOfEnd || _notice is { IsShown: true };

    private int MonthsMoved
    {
        get
        {
            var (before, now) = (_toldEndOfLife, _dynamicData.PlayerInfo.AgeDeathTime);
            return PlayerUtils.MonthsInYear * (now.Year - before.Year) + now.Month - before.Month;
        }
    }

    /// <summary>Months say little about a life; this is what they come to.</summary>
    private int OldestAge => _dynamicData.PlayerInfo.Age + _context.Services.PlayerInfo.YearsLeft;

    public void SetName(string name) => NameText.Text = name;

    private void FollowPerson()
    {
        var events = _events.PlayerInfo;
        _notice = World.Registry.Find<LifeNotice>(includeInactive: true);
        (_toldEndOfLife, _toldLostToHealth) = (_dynamicData.PlayerInfo.AgeDeathTime, _dynamicData.PlayerInfo.MonthsLostToHealth);
        Collector.Add(events.AgeChanged.Merge(events.AgeLeftChanged).Subscribe(_ =>
        {
            SetupCurrentAge();
            TellOfLostHealth();
            TellOfMovedEnd().Forget("telling how a life got longer or shorter");
        }));
        SetupCurrentAge();
        SetName(_dynamicData.PlayerInfo.Name);
        Collector.Add(events.OnNameChanged.Subscribe(SetName));
        NameContent.SetActive(false);
        Collector.Add(_context.Services.Trigger.Subscribe(GameTriggers.NameUnlocked, () => NameContent.Activate()));
    }

    /// <summary>The age, and the years that are left; in the last one the days.</summary>
    private void SetupCurrentAge()
    {
        var life = _context.Services.PlayerInfo;

        // A life ends with its month, which may be weeks after the last counted day.
        var left = life.YearsLeft >= 1 ? Text("label_format_status_life", life.YearsLeft)
            : life.DaysLeft >= 1 ? Text("id_day_name", life.DaysLeft) : Text("main_screen.last_days");
        CharacterAge.Text = $"{Text("counting_format_3", _dynamicData.PlayerInfo.Age)}\n{left}";
    }

    /// <summary>
    /// What neglect costs him is told on the day on which it does, whatever he is doing. Later he may be well again. Who collapses on that
    /// day has a window about it before him, and hears it when he is back in his room.
    /// </summary>
    private void TellOfLostHealth()
    {
        var (months, services) = (_toldLostToHealth - _dynamicData.PlayerInfo.MonthsLostToHealth, _context.Services);
        _toldLostToHealth = _dynamicData.PlayerInfo.MonthsLostToHealth;
        if (months == 0 || services.Health.IsCollapseNear || services.Joy.IsCollapseNear)
            return;
        _toldEndOfLife = _toldEndOfLife.AddMonths(months);
        ShowMovedEnd(months, Text("main_screen.low_health")).Forget("telling what bad health has cost");
    }

    /// <summary>
    /// A life that gets longer or shorter says by how much: the years beside the name are too coarse for that. What an answer or a purchase
    /// has done waits until nothing lies over it, and the warnings wait for it.
    /// </summary>
    private async Task TellOfMovedEnd()
    {
        if (_hasToTellOfEnd || MonthsMoved == 0)
            return;
        _hasToTellOfEnd = true;
        try
        {
            while (MonthsMoved != 0)
            {
                await Flow.Delay(MonthTurnMs);
                if (!await IsWatched())
                    return;
                var months = MonthsMoved;
                _toldEndOfLife = _dynamicData.PlayerInfo.AgeDeathTime;
                if (months != 0)
                    await ShowMovedEnd(months);
            }
        }
        finally
        {
            _hasToTellOfEnd = false;
        }
    }

    /// <summary>
    /// Waits until the player sees the main screen, and nobody is visiting, nothing being explained or told. False when it has gone first.
    /// </summary>
    private async Task<bool> IsWatched()
    {
        await Flow.Until(() => !this.Exists()
            || (_api.Ui.IsMainScreen && !_api.Persona.HasGuest && !_dynamicData.UI.IsExplaining && _notice is not { IsShown: true }));
        return this.Exists();
    }

    /// <param name="months">Less than nothing are lost.</param>
    /// <param name="reason">It is said when nothing else tells it.</param>
    private Task ShowMovedEnd(int months, string reason = "")
    {
        CharacterAge.Placement.ScaleTo(1.25f, 0.25f).ThereAndBack(4);
        if (months < 0)
        {
            _api.PlaySound(TVAudioPaths.UIGroup.HeartBeat, 0.6f);
            _context.Services.DaskAnimationService.Feel(MainSceneContent.Clothes, CharacterEmotionType.Fear);
        }

        var (text, _) = _api.UiTools.RewardText(new LifeTimeRewardInfo("reward.lifetime", "Health", months));
        return _notice?.Show(text, WhereLifeEnds(), reason, isLoss: months < 0) ?? Task.CompletedTask;
    }

    /// <summary>To the month, so that the loss of two can be seen. The age counts from January.</summary>
    private string WhereLifeEnds()
    {
        var months = _dynamicData.PlayerInfo.AgeDeathTime.Month - 1;
        return months > 0 ? Text("main_screen.reaches_months", OldestAge, months) : Text("main_screen.reaches", OldestAge);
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
        Collector.Add(_events.Work.OnWorkExpirienseChanged.Subscribe(_ => RefreshEnvironmentAlerts()));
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

    /// <summary>On the first day of a month the salary rises from the bar.</summary>
    public void UpdateWorkIncome()
    {
        ShowMonth();
        if (_dynamicData.Cycle.CurrentDate.Day == 1 && _dynamicData.Work.HasWork)
            ShowPayday(isFirst: _dynamicData.Cycle.MonthCount == 1);
    }

    private void ShowMonth()
    {
        var date = _dynamicData.Cycle.CurrentDate;
        var days = DateTime.DaysInMonth(date.Year, date.Month);
        WorkIncomeProgress.Object.SetActive(_dynamicData.Ftue.Completed);
        DayOfMonth.Text = $"{date.Day}/{days}";
        MonthText.Object.SetActive(_dynamicData.Work.HasWork);

        // A new month begins with an empty bar: it is never seen to run back.
        var share = date.Day / (float)days;
        if (share < WorkIncomeProgress.Slider?.Fraction)
            WorkIncomeProgress.SetValue(0);
        WorkIncomeProgress.SetValueAnimated(share);
    }

    private void ShowPayday(bool isFirst)
    {
        if (isFirst)
            CelebrateFirstPay().Forget("celebrating the first salary");
        if (WorkIncomeProgress.Text is { } text)
            RaiseSalary(text).Forget("telling what a month has paid");
    }

    /// <summary>It waits for the player and for the end of a visit, so that nobody misses it.</summary>
    private async Task CelebrateFirstPay()
    {
        if (!await IsWatched())
            return;
        var services = _context.Services;
        services.FxService.FirstSalaryFx(_dynamicData.Work.Salary, Vector3.Zero);
        services.DaskAnimationService.GoodThingHappen(PropertyType.Work, MainSceneContent.Clothes).Forget("the hero is glad");
        services.Character.OnSalary();
        _api.PlaySound("CashWin", 0.6f);
    }

    /// <summary>A guest or a window may come up before it meanwhile. It rises once more when they have gone.</summary>
    private async Task RaiseSalary(Label text)
    {
        var month = _dynamicData.Cycle.MonthCount;
        var (sum, words) = ($"+<sprite name=Money>{CurrencyUtils.Display(_dynamicData.Work.Salary)}", WhatWasPaid());
        do
        {
            (text.Text, PaidMonth.Text) = (sum, words);
            Rise(text);
            var end = Time.Elapsed + PaydaySeconds;
            await Flow.Until(() => Time.Elapsed >= end || _api.Persona.HasGuest || !_api.Ui.IsMainScreen);
            if (Time.Elapsed >= end || !this.Exists())
                return;
            foreach (var label in new[] { text, PaidMonth })
            {
                label.StopAnimations();
                label.Alpha = 0;
            }
        }
        while (await IsWatched() && _dynamicData.Cycle.MonthCount == month);
    }

    private void Rise(Label text)
    {
        text.Placement.CompleteAnimations();
        var home = text.Placement.LocalPosition;
        text.Placement.MoveLocalY(PaydayRise, PaydaySeconds).OnComplete(() => text.Placement.LocalPosition = home);
        foreach (var label in new[] { text, PaidMonth })
        {
            label.StopAnimations();
            label.Alpha = 1;
            label.FadeTo(0, PaydaySeconds / 2).After(PaydaySeconds / 2);
        }
    }

    /// <summary>
    /// Words for the salary that rises: all of it has come in day by day, so the sum alone would promise more. What boosts have added
    /// stands beside it. Who was paid less, because the job is new, reads what it pays from now on.
    /// </summary>
    private string WhatWasPaid()
    {
        var (money, months) = _dynamicData.Income.Pay;
        var bonus = Math.Round(money - (_dynamicData.Work.Salary * months));
        if (months < WholeMonth || bonus < 0)
            return Text("ui.income.total_per_month");
        var month = _dynamicData.Cycle.CurrentDate.AddDays(-1)
            .ToString("MMMM", _context.Services.Localization.CurrentLanguage.CurrentValue.Calendar);
        return bonus == 0 ? month : $"{month}\n{Text("ui.expenses.bonus")} +<sprite name=Money>{CurrencyUtils.Display(bonus)}";
    }
}
