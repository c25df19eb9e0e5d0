using R3;

namespace Tovlin.Screens.Education;

/// <summary>The dialog about a course. The player can begin it here, or skip months of it.</summary>
public sealed class EducationConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<EducationConfirmDialogView>(context, api, ui)
{
    private const int CelebrateMs = 400;

    private EducationPropertyPrototype _prototype = null!;
    private Action? _onSpeedUp;
    private Action? _onStartEdu;

    public override ViewType ViewType => TovlinViewType.EducationConfirmDialogView;

    private EducationService Education => _context.Services.Education;

    private UiToolsHub Tools => _api.UiTools;

    private EducationDynamic? Current => _dynamic.Education.Current;

    private bool IsStudying => Current is { MonthsLeft: > 0 };

    private int MonthsToSkip => Math.Min(_context.StaticData.GeneralSettings.SkipEduMonthsByAd, Current?.MonthsLeft ?? 0);

    /// <summary>Whether the hero has already finished this course.</summary>
    private bool IsFinished =>
        Current?.Prototype.Level is { } level && (_prototype.Level < level || (_prototype.Level == level && !IsStudying));

    /// <summary>Whether the course would last longer than the hero lives.</summary>
    private bool IsTooLate => Current?.Prototype != _prototype && !_context.Services.Requirements.WillSeeTheEndOf(_prototype);

    /// <param name="course">The course.</param>
    /// <param name="onSpeedUp">Runs after months were skipped.</param>
    /// <param name="onStartEdu">Runs after the course has begun.</param>
    public void Show(EducationPropertyPrototype course, Action? onSpeedUp, Action? onStartEdu)
    {
        if (IsViewActive)
            return;
        (_prototype, _onSpeedUp, _onStartEdu) = (course, onSpeedUp, onStartEdu);
        ShowImpl();
    }

    protected override Task DoFill(EducationConfirmDialogView view)
    {
        if (IsFinished)
            return Task.CompletedTask;
        Tools.DoSprite(_view.Image, _prototype.Key);
        _view.Title.Text = Text(_prototype.Title);
        _view.Description.Text = Text(_prototype.Description);
        if (IsTooLate)
            ShowTimeLeft();
        else
            ShowJob(_context.Services.Work.NextToWant(PropertyType.Education, _prototype.Level)?.Work);
        var fee = _context.Services.Properies.MonthlyCostOf(_prototype);
        _view.Expences.Text = $"<sprite name=Money> {fee.ToReadableString()} {Text("label_text_per_month")}"
            + $" x{Education.GetModifiedDuration(_prototype)}";
        _view.TicketCount.Text = CurrencyUtils.Display(_dynamic.Currency.Tickets.Value, 2);
        FillButtons();
        ShowRequired();

        _collector.Add(_context.Events.Education.OnEducationDurationChange.Where(_ => !IsFinished).Subscribe(_ => ShowMonthsToSkip()));

        // A course that has ended has no months left to skip.
        _collector.Add(_context.Events.Education.OnEducationChange.Where(_ => IsFinished).Subscribe(_ => Hide()));
        return Task.CompletedTask;
    }

    /// <summary>Shows how many days the hero has left. He can begin the course all the same.</summary>
    private void ShowTimeLeft()
    {
        var colour = World.Current.Views.Theme.Colors["red-edge"].ToHex();
        _view.Wanted.Object.SetActive(true);
        _view.Wanted.Text = Text("id_day_name", _context.Services.PlayerInfo.DaysLeft).ColoredTag(colour);
    }

    private void ShowJob(WorkPropertyPrototype? job)
    {
        _view.Wanted.Object.SetActive(job is not null);
        _view.Wanted.Text = job is null ? "" : $"{"Work".SpriteTag()} {Text("education.dialog.wanted").Format(Text(job.Title))}";
    }

    private void FillButtons()
    {
        var isRunning = IsStudying && Current!.Prototype == _prototype;
        var canStart = Education.IsNext(_prototype.Level) && !IsStudying;
        _view.SpeedUps.SetActive(isRunning);
        ShowMonthsToSkip();
        _view.Start.Object.SetActive(!isRunning);
        Tools.ButtonText(_view.SpeedUp, Tools.AdText("ui.button.speed_up"));
        Tools.ButtonText(_view.SpeedUpTicket, Tools.TicketText("ui.button.ticket.now"));
        Tools.ButtonText(_view.Start, Text("ui.button.accept"));
        Tools.ButtonText(_view.Cancel, Text("ui.button.cancel"));
        if (canStart)
            Tools.ButtonBuy(_view.Start);
        else
            Tools.ButtonDisabled(_view.Start);
        _view.SpeedUp.ReBind(SpeedUpAd);
        _view.SpeedUpTicket.ReBind(SpeedUpTicket);
        _view.Start.ReBind(canStart ? Accept : HighlighRequirement);
        _view.Cancel.ReBind(Hide);
    }

    private void ShowMonthsToSkip() => _view.Skipped.Text = Text("ui.speed_up.months", MonthsToSkip);

    /// <summary>The course before this one; null for the first.</summary>
    private EducationPropertyPrototype? PreviousWork() =>
        _context.StaticData.Education.Repository.List.Find(course => course.Level == _prototype.Level - 1);

    private void ShowRequired()
    {
        var previous = PreviousWork();
        _view.RequirementsContainer.SetActive(previous is not null);
        ShowRequiredTitle(previous);
        ShowCross(previous);
    }

    private void ShowRequiredTitle(EducationPropertyPrototype? course) =>
        _view.PreviousWorkText.Text = course is null ? "" : Text(course.Title);

    private void ShowCross(EducationPropertyPrototype? course)
    {
        var isCompleted = course is null || Education.IsCompleted(course.Level);
        _view.RequirementsCheck.SetActive(isCompleted);
        _view.RequirementsCross.SetActive(!isCompleted);
    }

    private void Accept()
    {
        Education.StartEducation(_prototype);
        _api.Audio.PlaySoundSuccess();
        Hide();
        _onStartEdu?.Invoke();
    }

    private void HighlighRequirement() => Tools.HiglightRequirement(_view.RequirementsContainer.Get<Panel>());

    private void SpeedUpAd()
    {
        Hide();
        _api.Ad.ShowRewardedAd(AdRewardPlacement.education_cycle, () => AlertAndAdSpeedUp().Forget("skipping months of school"));
    }

    private void SpeedUpTicket()
    {
        if (!_api.Ad.UseTicket(AccountingType.education_skip))
        {
            Tools.GoToIapShopWithTicketAlert(Hide);
            return;
        }

        Hide();
        WarningAndAdSpeedUp().Forget("skipping months of school");
    }

    /// <summary>Skips months after the player has watched an advert.</summary>
    public Task AlertAndAdSpeedUp() => DoSpeedUp();

    /// <summary>Skips months after the player has used a ticket.</summary>
    public Task WarningAndAdSpeedUp() => DoSpeedUp();

    /// <summary>
    /// Tells the player how many months are skipped, and then skips them. That happens even if the game is closed meanwhile, because he has
    /// paid for it.
    /// </summary>
    private async Task DoSpeedUp()
    {
        var skip = _api.Deliveries.Expect(() => Education.SpeedUp(_context.StaticData.GeneralSettings.SkipEduMonthsByAd));
        await _ui.ShowConfirmRaw(
            Text("alert_title_warning"), Text("ui.warning.education_skip_complete", MonthsToSkip), Text("ui.button.accept"));
        skip();
        if (_dynamic.Education.State != EducationState.Completed)
            await Flow.Delay(CelebrateMs);
        _onSpeedUp?.Invoke();
    }
}
