using R3;

namespace Tovlin.Screens.Work;

/// <summary>
/// The dialog about a job. It lists what the job requires, with a button that leads to each thing. The player can take the job here, or
/// skip months of the present one.
/// </summary>
public sealed class WorkConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<WorkConfirmDialogView>(context, api, ui)
{
    /// <summary>The most things to list that the job brings besides its salary. With more, the dialog could reach the top bar.</summary>
    private const int MostExtras = 2;

    /// <summary>
    /// When the player leaves for a market, the page with the jobs closes after this many milliseconds. By then, the market covers it.
    /// </summary>
    private const int PageHideDelayMs = 1000;

    private readonly RequirementTexts _texts = new(context);
    private readonly WorkExtras _extras = new(context);
    private readonly List<RequirementEntity> _requirements = [];
    private WorkPropertyPrototype _prototype = null!;
    private Action? _onAccept;
    private Action? _onSpeedUp;

    public override ViewType ViewType => TovlinViewType.WorkConfirmDialogView;

    public WorkConfirmDialogView View => _view;

    private WorkContainer.Dynamic Work => _dynamic.Work;

    private Services Services => _context.Services;

    private UiToolsHub Tools => _api.UiTools;

    private bool IsExperienceShort => Work.IsExperienceShort;

    private bool IsNext => _prototype.Level == Work.Level + 1;

    private bool IsCurrent => _prototype.Level == Work.Level;

    private bool CanSpeedUp => IsExperienceShort && (IsNext || IsCurrent);

    private int MonthsToSkip => Math.Min(_context.StaticData.GeneralSettings.SkipWorkMonthsByAd, _texts.MonthsLeft);

    private bool CanAccept => IsNext && !IsExperienceShort && Services.Requirements.Check(_prototype);

    private IEnumerable<WorkExtra> Extras => Bonus.Concat(IsNext ? _extras.ListOf(_prototype) : []).Take(MostExtras);

    /// <summary>What the hero's boosts add to the salary.</summary>
    private IEnumerable<WorkExtra> Bonus =>
        (IsNext || IsCurrent) && _extras.BonusOf(_prototype, Text("label_text_per_month")) is { Length: > 0 } bonus
            ? [new("icons/star", bonus)]
            : [];

    /// <param name="work">The job.</param>
    /// <param name="onAccept">Runs after the player has taken the job.</param>
    /// <param name="onSpeedUp">Runs after months were skipped.</param>
    public void Show(WorkPropertyPrototype work, Action? onAccept, Action? onSpeedUp)
    {
        if (IsViewActive)
            return;
        (_prototype, _onAccept, _onSpeedUp) = (work, onAccept, onSpeedUp);
        ShowAndPoint().Forget("showing a job");
    }

    public void ReFill()
    {
        ReFillButtons();
        ReFillRequirements();
    }

    /// <summary>Makes the line of a requirement pulse once, and returns it. Null if there is no such line.</summary>
    public RequirementView? HiglightRequirement(int index)
    {
        var view = _requirements.ByIndexOrDefault(index)?.View;
        Tools.HiglightRequirement(view);
        return view;
    }

    public void ShowFinger(RequirementView view, bool isShown)
    {
        view.Finger.Object.SetActive(isShown);
        view.Click.Object.SetActive(isShown);
    }

    protected override Task DoFill(WorkConfirmDialogView view)
    {
        Tools.DoSprite(_view.Image, _prototype.Key);
        _view.Title.Text = Text(_prototype.Title);
        _view.Description.Text = _prototype.Level > Work.Level + 1
            ? Text("work.dialog.later").Format(_prototype.Level - 1, Work.Level)
            : Text(_prototype.Description);
        _view.Expences.Text = $"<sprite name=Money> {_prototype.Monthly.ToReadableString()} {Text("label_text_per_month")}";
        _view.Raise.Text = IsNext ? _extras.RaiseOf(_prototype) : "";
        _view.Extras.Bind(Extras, (WorkExtra extra, WorkExtraView cell) => cell.Fill(extra));
        _view.SpeedUpRoom.SetActive(CanSpeedUp);
        if (CanSpeedUp)
            _view.Cancel.Object.SetParent(_view.SpeedUpRoom, keepWorld: false);
        ReFill();
        _view.Cancel.ReBind(Hide);
        _view.Accept.ReBind(Accept);
        _view.SpeedUp.ReBind(SpeedUpAd);
        _view.SpeedUpTicket.ReBind(SpeedUpTicket);
        _collector.Add(
            _context.Events.Work.OnWorkExpirienseChanged.Subscribe(_ => FollowExperience().Forget("showing new work experience")));
        return Task.CompletedTask;
    }

    private async Task ShowAndPoint()
    {
        if (await ShowAsyncInner())
            PointAtNextStep();
    }

    private void ReFillButtons()
    {
        _view.TicketCount.Text = _dynamic.Currency.Tickets.Value.ToReadableString();
        _view.SpeedUps.SetActive(CanSpeedUp);
        _view.Skipped.Text = Text("ui.speed_up.months", MonthsToSkip);
        _view.Cancel.Object.SetActive(!CanSpeedUp);
        _view.Accept.Object.SetActive(IsNext);
        Tools.ButtonText(_view.SpeedUp, Tools.AdText("ui.button.speed_up"));
        Tools.ButtonText(_view.SpeedUpTicket, Tools.TicketText("ui.button.ticket.now"));
        Tools.ButtonText(_view.Accept, Text("ui.button.accept"));
        Tools.ButtonText(_view.Cancel, Text("ui.button.cancel"));
        Services.WorkScreen.FillAlert(_view.SpeedUpAlert, _prototype);
        _view.AcceptAlert.SetState(CanAccept);
        if (CanAccept)
            Tools.ButtonBuy(_view.Accept);
        else
            Tools.ButtonDisabled(_view.Accept);
    }

    /// <summary>Lists what the job requires, including the months that the present job still needs.</summary>
    private void ReFillRequirements()
    {
        _requirements.Clear();
        foreach (var old in _view.RequirementContainer.Children.ToArray())
            old.Destroy();
        if (IsCurrent)
            return;
        IEnumerable<RequirementPrototype> asked = _prototype.Requirements;
        if (Work.Current is { } current)
            asked = asked.Append(new() { ID = current.ID, Type = PropertyType.Work, Value = current.Level });
        foreach (var one in asked)
            _requirements.Add(ShowRequirement(one));
    }

    private RequirementEntity ShowRequirement(RequirementPrototype prototype)
    {
        var view = _view.World.Views.Copy(_view.RequirementTemplate, _view.RequirementContainer);
        view.Object.SetActive(true);
        var entity = new RequirementEntity(view, prototype);
        _spriteService.SetCategorySprite(view.Icon, prototype.Type);
        FillText(entity);
        view.Go.ReBind(() => GoTo(prototype));
        ShowFinger(view, false);
        ShowWhetherMet(entity);
        return entity;
    }

    private void FillText(RequirementEntity entity) => entity.View.Text.Text = _texts.Describe(entity.Prototype);

    private void ShowWhetherMet(RequirementEntity entity)
    {
        entity.Done = Services.Requirements.Check(entity.Prototype);
        if (!entity.View.Exists())
            return;
        entity.View.Check.SetActive(entity.Done);
        entity.View.Cross.SetActive(!entity.Done);
        entity.View.Go.Dress(entity.Done ? "small-quiet" : "small");

        // Months in the present job lead nowhere but to the buttons that skip them.
        var (go, leadsOn) = (entity.View.Go.Object.GetOrAdd<Group>(), entity.Prototype.Type != PropertyType.Work || CanSpeedUp);
        (go.Alpha, go.Interactable) = (leadsOn ? 1 : 0, leadsOn);
    }

    private void Accept()
    {
        if (CanAccept)
            TakeWork().Forget("taking a job");
        else if (IsNext && !IsExperienceShort)
            PointAtNextStep();
    }

    /// <summary>
    /// Takes the job. The dialog closes first, so that a second tap does nothing. The page with the jobs stays open, except in the opening.
    /// </summary>
    private async Task TakeWork()
    {
        Hide();
        if (Services.WorkScreen.FtueEnabled)
            Services.WorkScreen.Hide();
        var taking = _api.BuyPropertyFromShop(_prototype, null);
        Services.WorkScreen.Celebrate(_prototype, taking);

        // The page must not wait for the hero's speech, which it covers.
        _onAccept?.Invoke();
        await taking;
    }

    private void SpeedUpAd() =>
        _api.Ad.ShowRewardedAd(AdRewardPlacement.work_cycle, () => AlertAndSpeedUp().Forget("skipping months of work"));

    private void SpeedUpTicket()
    {
        if (_api.Ad.UseTicket(AccountingType.work))
            AlertAndSpeedUp().Forget("skipping months of work");
        else
            Tools.GoToIapShopWithTicketAlert();
    }

    /// <summary>
    /// Tells the player how many months are skipped, and then skips them. That happens even if the game is closed meanwhile, because he has
    /// paid for it.
    /// </summary>
    private async Task AlertAndSpeedUp()
    {
        var skip = _api.Deliveries.Expect(_api.Work.SpeedUp);
        await _ui.ShowConfirmRaw(
            Text("alert_title_warning"), Text("ui.warning.work_skip_complete", MonthsToSkip), Text("ui.button.accept"));
        skip();
        _requirements.ForEach(ShowWhetherMet);
        _onSpeedUp?.Invoke();
    }

    /// <summary>
    /// Shows new experience step by step: what is met now, how many months are left and, if none are, the button that takes the job.
    /// </summary>
    private async Task FollowExperience()
    {
        ReFillButtons();
        if (_requirements.Find(row => row.Prototype.Type == PropertyType.Work) is not { } row)
            return;
        await Flow.Delay(200);
        if (!IsViewActive || !row.View.Exists())
            return;
        _requirements.ForEach(ShowWhetherMet);
        Tools.HiglightRequirement(row.View);
        await Flow.Delay(300);
        if (!IsViewActive || !row.View.Exists())
            return;
        FillText(row);
        if (IsExperienceShort)
            return;
        await Flow.Delay(300);
        if (IsViewActive)
            Pulse(_view.Accept);
    }

    /// <summary>Shows what to do next: the button that takes the job pulses or, if something is missing, the lines that say so.</summary>
    private void PointAtNextStep()
    {
        if (_requirements.TrueForAll(row => row.Done))
        {
            Pulse(_view.Accept);
            return;
        }

        if (_requirements.Exists(row => row is { Done: false, Prototype.Type: PropertyType.Work }))
            PointAtSpeedUp();
        foreach (var row in _requirements.Where(row => !row.Done))
            Tools.HiglightRequirement(row.View);
    }

    private void PointAtSpeedUp()
    {
        Pulse(_view.SpeedUp);
        Pulse(_view.SpeedUpTicket);
    }

    private static void Pulse(UIButton button)
    {
        if (button.Exists() && !button.Placement.IsAnimating())
            button.Placement.ScaleTo(1.12f, 0.3f).ThereAndBack();
    }

    private void GoTo(RequirementPrototype requirement)
    {
        if (requirement.Type == PropertyType.Work)
        {
            PointAtSpeedUp();
            return;
        }

        _api.GoToEnvironmentMarket(requirement.Type, requirement.Value).Forget("going to what a job asks for");
        Hide();
        Services.WorkScreen.Hide(PageHideDelayMs);
    }

    /// <summary>A requirement and its line in the dialog.</summary>
    private sealed class RequirementEntity(RequirementView view, RequirementPrototype prototype)
    {
        public RequirementView View { get; } = view;

        public RequirementPrototype Prototype { get; } = prototype;

        public bool Done { get; set; }
    }
}
