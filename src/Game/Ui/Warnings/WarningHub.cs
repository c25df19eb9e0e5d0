namespace Tovlin.Ui.Warnings;

/// <summary>
/// Warns the player of dangers to the hero's life and offers help. The services of the rules raise the flags; this class decides what is
/// shown, one warning at a time.
/// </summary>
public sealed partial class WarningHub : IService
{
    /// <summary>The lowest job level at which the player gets advice about courses.</summary>
    private const int AdvisedJobLevel = 8;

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

    public WarningHub(Context context, GameApi api, UiService ui) =>
        (_context, _api, _ui, _dynamic) = (context, api, ui, context.DynamicData);

    private WarningContainer.Dynamic Flags => _dynamic.Warnings;

    private Services Services => _api.Services;

    /// <summary>Shows advice, if any is due. Returns whether any was.</summary>
    public async Task<bool> Update() => await TryShowEducationForWorkWarning() || await TryShowAgeDeathSoon();

    /// <summary>Shows the warnings that are due. Returns whether there were any, except for the one about money.</summary>
    public async Task<bool> UpdateDangerousWarnings()
    {
        if (Flags is { NeedCheckSoonBankrupt: true, SoonBankruptShowedInThisMonth: false })
        {
            Flags.NeedCheckSoonBankrupt = false;
            Flags.SoonBankruptShowedInThisMonth = await CheckSoonBankruptTips();
        }

        var isLoss = await TryShowLossEnvironmentWarning() || await TryShowLossWorkWarning();
        var isLow = await TryShowLowJoyHealthWarning(PropertyType.Health) || await TryShowLowJoyHealthWarning(PropertyType.Joy);
        if (isLoss || isLow)
            _api.DangerousSituation();
        return isLoss || isLow;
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
        var isJoy = marketType == PropertyType.Joy;
        VitalDynamic vital = isJoy ? _dynamic.Joy : _dynamic.Health;
        if (!vital.IsWarning)
            return Task.FromResult(false);
        vital.IsWarning = false;
        var text = Text((isJoy ? LowJoyTexts : LowHealthTexts)[vital.LastLowPoint]);
        ShowWarning(new()
        {
            Title = Text("alert_title_warning"),
            Info = text,
            Drawing = Messenger.Says(text, isJoy ? Messenger.Cat : Messenger.Dot, _context),
            OkText = Text(isJoy ? "button_title_increase_joy" : "button_title_increase_health"),
            OnOkAction = () => Services.HealthJoyScreen.Show(marketType),
            CloseButton = true,
        });
        return Task.FromResult(true);
    }

    public Task<bool> TryShowAgeDeathSoon()
    {
        if (Flags.AgeDeathSoonShowed || !Flags.NeedShowAgeDeathSoon)
            return Task.FromResult(false);
        Flags.AgeDeathSoonShowed = true;
        ShowWarning(new()
        {
            Title = Text("ui.warning.age.death.title"),
            Info = Text("ui.warning.age.death.desc").Format(PlayerUtils.GetYears(_dynamic.PlayerInfo.LifeTimeLeft)),
            SetArt = image => _api.UiTools.DoSprite(image, "moments_wish"),
            OkText = Text("ui.warning.age.shop_button"),
            OnOkAction = () => _ui.ShowShop(IapShopLotType.LifeTime),
            CloseButton = true,
        });
        return Task.FromResult(true);
    }

    public void TryShowAgeDeathSoonTest() => TryShowAgeDeathSoon().Forget("warning of old age");

    /// <summary>
    /// Advises the player to begin the course that a later job needs. Only some jobs come with such advice. If the hero has already begun
    /// or finished the course, the advice counts as given, and the result is also true.
    /// </summary>
    public async Task<bool> TryShowEducationForWorkWarning()
    {
        if (_dynamic.Work is not { Current: { } work, Level: >= AdvisedJobLevel, EducationAdviceCompleteForWork: var advised }
            || advised.Contains(work.ID)
            || !_context.StaticData.GeneralSettings.education_advice.TryGetValue(work.ID, out var level))
            return false;
        if (_dynamic.Education.CompletedLevel >= level
            || _dynamic.Education is { ActiveOrPaused: true, Current.Prototype.Level: var begun } && begun >= level
            || _context.StaticData.Education.Repository.List.Find(row => row.Level == level) is not { } course)
        {
            advised.Add(work.ID);
            return true;
        }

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
        });
        return true;
    }

    /// <summary>Shows a warning without waiting for its end. If another question is open, the warning is dropped.</summary>
    private void ShowWarning(WarningDialogView.WarningDialogData warning) => _ui.ShowConfirm(warning).Forget("warning the player");

    /// <summary>Waits until the common dialog is closed, then asks. While it is open, it would drop the question.</summary>
    private async Task WhenFree(Func<Task> ask)
    {
        while (Services.ConfirmDialog.IsViewActive)
            await Services.ConfirmDialog.WaitFor(ShowProcessType.Hidden);
        await ask();
    }
}
