using R3;

namespace Tovlin.Ui.Warnings;

/// <summary>
/// Tells the player in time what threatens his life, and what would help. The services of the life raise the flags; this decides
/// what is said, one thing at a time, and when: mostly he has stood on the main screen for a moment.
/// </summary>
public sealed partial class WarningHub : IService
{
    /// <summary>The story in which it comes true.</summary>
    private const string LastWish = "story_last_wish";

    /// <summary>Below this job nobody needs advice about school.</summary>
    private const int AdvisedJobLevel = 8;

    private const int LastWeeks = 60;

    /// <summary>Who has just come back may only be on his way to another door.</summary>
    private const double CalmSeconds = 3;

    /// <summary>So many days of a month he has to see by himself how he is. After them there is little time left to do something.</summary>
    private const int DaysToNotice = 6;

    /// <summary>So long he remembers that he is falling: the fall alone takes nothing, and the bar shows where it ends.</summary>
    private const int MonthsToRemember = 2;

    /// <summary>By then a poor man has looked at all that would help him.</summary>
    private const double LongestChoice = 15;

    private static readonly Dictionary<WorkLossStatus, string> WorkLossTexts = new()
    {
        [WorkLossStatus.FirstNotify] = "job_stat_requirements_invalid_warning_2",
        [WorkLossStatus.SecondNotify] = "job_stat_requirements_invalid_warning_1",
        [WorkLossStatus.NotifyAndLoss] = "job_stat_requirements_invalid",
    };

    private static readonly Dictionary<PropertyType, string> EnvironmentLossTexts = new()
    {
        [PropertyType.Education] = "character_stat_education_deprivation",
        [PropertyType.Home] = "character_stat_home_deprivation",
        [PropertyType.Clothes] = "character_stat_clothes_deprivation",
        [PropertyType.Food] = "character_stat_food_deprivation",
        [PropertyType.Transport] = "character_stat_transport_deprivation",
        [PropertyType.Relations] = "character_stat_relations_deprivation",
    };

    private static readonly Dictionary<int, string> LowHealthTexts = new()
    {
        [1] = "character_stat_health_changed_1",
        [10] = "character_stat_health_changed_10",
        [30] = "character_stat_health_changed_50",
        [50] = "character_stat_health_changed_50",
    };

    private static readonly Dictionary<int, string> LowJoyTexts = new()
    {
        [1] = "character_stat_joy_changed_1",
        [10] = "character_stat_joy_changed_10",
        [30] = "character_stat_joy_changed_25",
        [50] = "character_stat_joy_changed_50",
    };

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly UiService _ui;
    private readonly DynamicData _dynamic;
    private readonly EnvironmentButtons _market;

    /// <summary>When the player was last seen with something else on his mind.</summary>
    private double _busyAt = double.NegativeInfinity;

    public WarningHub(Context context, GameApi api, UiService ui)
    {
        (_context, _api, _ui, _dynamic, _market) = (context, api, ui, context.DynamicData, new(context));
        _dynamic.UI.ClosedViewStream.Subscribe(_ => _busyAt = Time.RealElapsed);
    }

    /// <summary>
    /// Days are seconds, so advice that was closed would be back before the player has turned round. Instead of the window the door to
    /// school reminds of it, for as long as the job lasts.
    /// </summary>
    public bool IsSchoolAdvised => _dynamic.Work.Current is { } work && Flags.DeclinedAdvice == work.ID && AdvisedCourse(work) is not null;

    private WarningContainer.Dynamic Flags => _dynamic.Warnings;

    /// <summary>He stands on the main screen, and nothing new comes onto it that he would rather look at.</summary>
    private bool IsOnHisOwn =>
        _ui.IsMainScreen && !_dynamic.Character.HasNews
        && _dynamic.MainScreen.View.OrNull() is not { IsTellingOfEnd: true };

    private DateTime Today => _dynamic.Cycle.CurrentDate;

    private bool IsMonthUnderWay => Today.Day > DaysToNotice;

    /// <summary>What the end of the month takes from his life can't wait until he has left his page, but for a game or a guest.</summary>
    private bool IsMonthPressing =>
        IsMonthUnderWay && !_api.Story.HasVisitor && (_ui.CanLeavePages || IsOnHisOwn);

    private bool IsLeftAlone => World.Current.IsInCorner && !Services.ConfirmDialog.IsViewActive;

    private Services Services => _api.Services;

    /// <summary>Gives advice. Returns whether there was some.</summary>
    public async Task<bool> Update() => await TryShowEducationForWorkWarning() || await TryShowAgeDeathSoon();

    /// <summary>
    /// Warns of what threatens the life. Returns whether there was something; money alone doesn't count. Whatever comes up while the player
    /// is busy waits, and is looked at anew then, but for the health that the end of the month is about to take. Who has left the game
    /// alone on some page finds the warning there, and time stands still.
    /// </summary>
    public async Task<bool> UpdateDangerousWarnings()
    {
        // Who is buying himself a treat knows how he feels, and in his last weeks nobody is told to look after himself.
        if ((Services.HealthJoyScreen.IsViewActive && !IsLeftAlone) || _dynamic.PlayerInfo.LifeTimeLeft.TotalDays < LastWeeks)
            _dynamic.Health.IsWarning = _dynamic.Joy.IsWarning = false;
        if (!IsOnHisOwn)
            _busyAt = Time.RealElapsed;
        var isCalm = Time.RealElapsed - _busyAt >= CalmSeconds;
        if (!isCalm && !IsLeftAlone)
        {
            var isForetold = IsMonthPressing
                && (TryForetell(PropertyType.Health) || (Services.Joy.IsMonthDear && TryForetell(PropertyType.Joy)));
            if (isForetold)
                _api.DangerousSituation();
            return isForetold;
        }

        if (isCalm && Flags is { NeedCheckSoonBankrupt: true, SoonBankruptShowedInThisMonth: false })
        {
            Flags.NeedCheckSoonBankrupt = false;
            Flags.SoonBankruptShowedInThisMonth = IsMoneyNews() && await CheckSoonBankruptTips();

            // The shop or a market may be opening. All else waits until he is back.
            if (Flags.SoonBankruptShowedInThisMonth)
                return false;
        }

        var isLoss = await TryShowLossEnvironmentWarning() || await TryShowLossWorkWarning();
        var isLow = (!HearsLater(PropertyType.Health) && await TryShowLowJoyHealthWarning(PropertyType.Health))
            || (!HearsLater(PropertyType.Joy) && await TryShowLowJoyHealthWarning(PropertyType.Joy))
            || TryForetell(PropertyType.Health) || TryForetell(PropertyType.Joy);
        if (isLoss || isLow)
            _api.DangerousSituation();
        return isLoss || isLow;
    }

    /// <summary>The month doesn't end while somebody who has just been warned of it looks for what helps.</summary>
    public Task WhileHeChoosesCare()
    {
        var end = Time.RealElapsed + LongestChoice;
        return Flow.While(() => Time.RealElapsed < end && Services.HealthJoyScreen.IsViewActive
            && (IsThreatened(Services.Health) || IsThreatened(Services.Joy)));
    }

    public async Task<bool> TryShowLossEnvironmentWarning()
    {
        if (!_dynamic.Properties.IsLossEnvironment || Services.Properies.PullLossProperties() is not [var first, ..] lost)
            return false;
        await ShowAdShopWarning(Text(EnvironmentLossTexts[first]));
        await _api.OnLooseProperty(lost);
        return true;
    }

    public async Task<bool> TryShowLossWorkWarning()
    {
        if (!_dynamic.Work.IsLossWarning || Services.Work.PullWorkLossData() is not { } loss)
            return false;
        var missing = loss.RequirementPrototypes.Select(requirement => Text(Services.Properies.GetPropertyName(requirement.Type))).ToList();
        var text = Text(WorkLossTexts[loss.WorkLossStatus]);
        await ShowAdShopWarning(missing.Count > 0 ? text.Replace("{string}", string.Join(", ", missing)) : text);
        _dynamic.Work.IsLossWork = false;
        return true;
    }

    /// <param name="marketType">Health or joy.</param>
    public Task<bool> TryShowLowJoyHealthWarning(PropertyType marketType)
    {
        var (vital, service) = VitalOf(marketType);

        // Nobody wants to hear of a danger that is over.
        if (!vital.IsWarning || vital.Value.Value > vital.LastLowPoint)
            return Task.FromResult(false);
        if (service.IsMonthDear)
            vital.PriceForetold = Today;
        TellOfLow(marketType, vital.LastLowPoint);
        return Task.FromResult(true);
    }

    private static bool IsThreatened(VitalService vital) => vital.IsFallingLow || vital.IsMonthDear;

    /// <summary>
    /// He knew that the month would bring him down, and has its first days to do something without being told again. If it is about to
    /// throw him down, he hears that instead.
    /// </summary>
    private bool HearsLater(PropertyType marketType)
    {
        var (vital, service) = VitalOf(marketType);
        return service.IsCollapseNear || (!IsMonthUnderWay && MonthsSince(vital.FallForetold) == 1);
    }

    private (VitalDynamic Vital, VitalService Service) VitalOf(PropertyType marketType) =>
        marketType == PropertyType.Joy ? (_dynamic.Joy, Services.Joy) : (_dynamic.Health, Services.Health);

    private void TellOfLow(PropertyType marketType, int point)
    {
        VitalOf(marketType).Vital.IsWarning = false;
        OfferCare(marketType, Text(
            InOtherWords((marketType == PropertyType.Joy ? LowJoyTexts : LowHealthTexts)[point]),
            _context.StaticData.GeneralSettings.LifetimeLowHealthBorder));
    }

    /// <summary>
    /// Says what the end of the month will do to him, while there is still time for a treat. Who is buying himself one, or has only weeks
    /// left, needn't be told, and who answers another question wouldn't see it.
    /// </summary>
    private bool TryForetell(PropertyType marketType) =>
        !Services.HealthJoyScreen.IsViewActive && !Services.ConfirmDialog.IsViewActive
        && _dynamic.PlayerInfo.LifeTimeLeft.TotalDays >= LastWeeks
        && (TryForetellPrice(marketType) || TryForetellFall(marketType));

    /// <summary>Each month that costs him time to live, or throws him down, is told of in that month.</summary>
    private bool TryForetellPrice(PropertyType marketType)
    {
        var (vital, service) = VitalOf(marketType);
        if (!service.IsMonthDear || !IsMonthUnderWay || MonthsSince(vital.PriceForetold) < 1)
            return false;
        vital.PriceForetold = Today;
        var point = vital.Value.Value > 10 ? 30 : 10;
        TellOfLow(marketType, service.IsCollapseNear ? 1 : point);
        return true;
    }

    /// <summary>The next month is too much for him, but takes nothing else yet.</summary>
    private bool TryForetellFall(PropertyType marketType)
    {
        var (vital, service) = VitalOf(marketType);
        if (!service.IsFallingLow || Math.Min(MonthsSince(vital.FallForetold), MonthsSince(vital.PriceForetold)) < MonthsToRemember)
            return false;
        vital.FallForetold = Today;
        OfferCare(marketType, Text(
            InOtherWords(marketType == PropertyType.Joy ? "warning.soon.joy" : "warning.soon.health"),
            Math.Floor(service.GetNextValue()),
            _context.StaticData.GeneralSettings.LifetimeLowHealthBorder));
        return true;
    }

    private int MonthsSince(DateTime? day) =>
        day is { } told ? (PlayerUtils.MonthsInYear * (Today.Year - told.Year)) + Today.Month - told.Month : int.MaxValue;

    /// <summary>The same danger comes again and again. The phrases have a row for those texts that would be known by then.</summary>
    private string InOtherWords(string key) => Services.Character.GetLine(key) ?? key;

    private void OfferCare(PropertyType marketType, string text)
    {
        var isJoy = marketType == PropertyType.Joy;
        Tell(new()
        {
            Title = Text("alert_title_warning"),
            Info = text,
            Drawing = Messenger.Says(text, isJoy ? Messenger.Cat : Messenger.Dot, _context),
            OkText = Text(isJoy ? "button_title_increase_joy" : "button_title_increase_health"),
            OnOkAction = () => OpenMarket(marketType),
            CloseButton = true,
        });
    }

    /// <summary>Whoever has had his last wish knows how things stand.</summary>
    public Task<bool> TryShowAgeDeathSoon()
    {
        if (Flags.AgeDeathSoonShowed || !Flags.NeedShowAgeDeathSoon || _dynamic.StoryEvents.CompletedStories.Contains(LastWish))
            return Task.FromResult(false);
        Flags.AgeDeathSoonShowed = true;
        Tell(new()
        {
            Title = Text("ui.warning.age.death.title"),
            Info = Text("ui.warning.age.death.desc").Format(PlayerUtils.GetYears(_dynamic.PlayerInfo.LifeTimeLeft)),
            SetArt = image => _api.UiTools.DoSprite(image, "moments_wish"),
            OkText = Text("ui.warning.age.wish"),
            OnOkAction = () => OfferLastWish(),
            CancelText = Text("ui.warning.age.shop_button"),
            OnCancelAction = () =>
            {
                _ui.ShowShop(IapShopLotType.LifeTime);
                OfferLastWish(unless: () => !Services.PlayerInfo.IsEndNear);
            },
            CloseButton = true,
        });
        return Task.FromResult(true);
    }

    /// <param name="unless">Asked when he is at home again: who has got more years meanwhile has time for other wishes.</param>
    private void OfferLastWish(Func<bool>? unless = null) => _api.Executor.AddToQueue(
        () => unless?.Invoke() == true || _dynamic.StoryEvents.CompletedStories.Contains(LastWish)
            ? Task.CompletedTask
            : _api.Story.Show(LastWish, haveAd: false));

    public void TryShowAgeDeathSoonTest() => TryShowAgeDeathSoon().Forget("warning of old age");

    /// <summary>
    /// Some jobs are a good time to begin the course that a later one asks for. Also true when he has begun or finished it by himself;
    /// such a job is done with then, so that other news of the day get their turn.
    /// </summary>
    public async Task<bool> TryShowEducationForWorkWarning()
    {
        if (_dynamic.Work is not { Current: { } work, Level: >= AdvisedJobLevel, EducationAdviceCompleteForWork: var advised }
            || advised.Contains(work.ID) || Flags.DeclinedAdvice == work.ID
            || !_context.StaticData.GeneralSettings.education_advice.ContainsKey(work.ID))
            return false;
        if (AdvisedCourse(work) is not { } course)
        {
            advised.Add(work.ID);
            return true;
        }

        if (!Services.Requirements.WillSeeTheEndOf(course))
            return false;
        await _ui.ShowConfirm(new()
        {
            Title = Text("alert_title_warning"),
            Info = Text("ui.education.tips.message").Format(Text(course.Title)),
            SetArt = image => _api.UiTools.SetSprite(image, course.Key),
            OkText = Text("ui.education.tips.accept"),
            OnOkAction = () =>
            {
                Services.EducationScreen.Show(course.ID);
                advised.Add(work.ID);
            },
            CloseButton = true,
            OnCloseButtonAction = () => Flags.DeclinedAdvice = work.ID,
        });
        return true;
    }

    /// <summary>None when the course was begun already.</summary>
    private EducationPropertyPrototype? AdvisedCourse(WorkPropertyPrototype work)
    {
        var level = _context.StaticData.GeneralSettings.education_advice.GetValueOrDefault(work.ID);
        return _dynamic.Education.CompletedLevel >= level
            || _dynamic.Education is { ActiveOrPaused: true, Current.Prototype.Level: var begun } && begun >= level
            ? null
            : _context.StaticData.Education.Repository.List.Find(row => row.Level == level);
    }

    /// <summary>It would come up behind the shop and behind dialogs.</summary>
    private void OpenMarket(PropertyType type)
    {
        foreach (var window in Services.List.OfType<IWindowService>().Where(window => window != Services.ConfirmDialog))
            window.MakeWayForPages();
        Services.HealthJoyScreen.Show(type);
    }

    /// <summary>The life goes on meanwhile. A player who is answering another question is not told.</summary>
    private void Tell(WarningDialogView.WarningDialogData warning) => _ui.ShowConfirm(warning).Forget("warning the player");

    /// <summary>There is one dialog for all questions. Asking while it is busy would ask nothing.</summary>
    private async Task WhenFree(Func<Task> ask)
    {
        while (Services.ConfirmDialog.IsViewActive)
            await Services.ConfirmDialog.WaitFor(ShowProcessType.Hidden);
        await ask();
    }
}
