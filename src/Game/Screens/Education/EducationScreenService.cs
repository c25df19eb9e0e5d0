/*
 * Builds the list of courses as rows of data, with income offers and a separator above them, and
 * turns a row into a cell when the list asks for one. Show and ShowAsync store the course to
 * focus; DoFill then builds the rows, waits a frame and scrolls. The rows live in _dataList and
 * hold their cell only while it is shown, so recycling and ClearRows must detach them. A new day,
 * a changed duration and the dialog lead to ReFill, which redraws the visible cells from the
 * present state.
 */
using R3;

namespace Tovlin.Screens.Education;

/// <summary>The page on which the player chooses a course. The hero takes them in order, one at a time.</summary>
public sealed class EducationScreenService : BaseScreenService2<EducationWindowView>
{
    // The position on the screen of the row to which the list scrolls.
    private const float scrollerOffset = 0.49f;
    private const float cellOffset = 0.5f;
    private const int targetIndex = 6;

    private readonly IncomeOfferNodesService _incomeOfferNodes;
    private readonly List<EducationScreen.Entity> _dataList = [];
    private ScrollerData<EducationScreen.Entity>? _scrollerData;
    private string _focusLevel = "";

    public EducationScreenService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => _incomeOfferNodes = new(context);

    public override ViewType ViewType => TovlinViewType.EducationWindowView;

    private Services Services => _context.Services;

    private UiToolsHub Tools => _api.UiTools;

    private EducationDynamic? Current => _dynamic.Education.Current;

    /// <summary>
    /// The course being studied counts as well as a finished one. It is 0 before the first course,
    /// so level 1 is then the next one.
    /// </summary>
    private int CurrentLevel => Current?.Prototype.Level ?? 0;

    private bool IsStudying => Current is { MonthsLeft: > 0 };

    /// <summary>Opens the page when the queue of the main screen allows it.</summary>
    /// <param name="focusLevel">The id of the course to scroll to. If it is empty, the list scrolls to the next course.</param>
    public void Show(string focusLevel)
    {
        // The id goes through a field because the queued method takes no argument. It is read when
        // the list scrolls, so a later call before that replaces it.
        _focusLevel = focusLevel;
        _api.Executor.AddToQueueOnce(ShowAsyncInner);
    }

    public async Task ShowAsync(string focusLevel)
    {
        if (IsViewActive)
            return;
        _focusLevel = focusLevel;
        await ShowAsyncInner();
    }

    /// <summary>Redraws the visible cells. The list doesn't scroll.</summary>
    public void ReFill() => _scrollerData?.ReFresh();

    /// <summary>For developers: scrolls to the place that the fields of this service describe.</summary>
    public void _ScrollToIndex() => _view.OrNull()?.Scroller.JumpTo(targetIndex, scrollerOffset, cellOffset);

    public void ScrollToTarget() => _view.Scroller.JumpTo(GetScrollTargetIndex(), scrollerOffset, cellOffset);

    protected override async Task DoFill(EducationWindowView view)
    {
        ShowMainContent();
        // The jump comes a frame after the rows were loaded, and the entrance after the jump, so
        // that it plays at the final position.
        await Flow.NextFrame();
        ScrollToTarget();
        _view.Scroller.PlayEntrance();
        await Flow.NextFrame();
    }

    /// <summary>
    /// Ends the rows' subscriptions, which hang on each row's Collector and not on the page's
    /// _collector.
    /// </summary>
    protected override void DoRelease() => ClearRows();

    private void ShowMainContent()
    {
        FillIQ();
        FillRows();
        var events = _context.Events;
        _collector.Add(events.SubGames.OnIQChange.ThrottleLastFrame(1).Subscribe(_ => UpdateIQ()));
        _collector.Add(events.Education.OnEducationDurationChange.Subscribe(_ => ReFill()));
        _collector.Add(events.Cycle.DayDoneObservable.Subscribe(_ => OnDay()));
        // ReFill wouldn't be enough here, as the separator's text is translated when its row is
        // built.
        WhenLanguageChanges(FillRows);
    }

    private void FillIQ()
    {
        _view.IQContent.SetActive(_context.StaticData.Features.SubGameEducation);
        UpdateIQ();
    }

    private void UpdateIQ() => _view.IQ.Text = $"<sprite name=Education> IQ: {_dynamic.SubGames.EducationCleverness}";

    private void FillRows()
    {
        _view.Title.Text = Text(Services.Properies.GetPropertyName(PropertyType.Education));
        // Must come before the list is filled again: it detaches the old rows from their cells and
        // keeps the courses from appearing twice.
        ClearRows();
        _dataList.AddRange(_incomeOfferNodes.OffersOf(PropertyType.Education).Select(
            offer => new EducationScreen.Entity
            {
                CellType = offer.Iap.IsValid() ? EducationScreen.CellType.IapIncomeOffer : EducationScreen.CellType.SoftIncomeOffer,
                OfferData = offer,
            }));
        _dataList.Add(new() { CellType = EducationScreen.CellType.Separator, SeparatorText = Text("EDUCATIONS") });
        _dataList.AddRange(_context.StaticData.Education.Repository.List.Select(course => new EducationScreen.Entity
        {
            CellType = EducationScreen.CellType.Simple,
            Prototype = course,
        }));
        _scrollerData = new(_view.Scroller, _dataList, GetCellView, GetCellSize, OnRecicle);
        _scrollerData.Load();
    }

    private void ClearRows()
    {
        foreach (var row in _dataList)
            row.ForgetCell();
        _dataList.Clear();
    }

    /// <summary>The row to scroll to: the requested course, else the next one, else the current one.</summary>
    private int GetScrollTargetIndex()
    {
        if (_dataList.Count == 0)
        {
            Log.Error("WTF: NO EDUCATION LEVEL 1");
            return 0;
        }

        // Offers and the separator have no Prototype, so their level is null and matches no
        // number, not even 0. An unknown id falls through to the searches by level. With level 2
        // completed they find level 3; while level 2 is being studied, or if there is no level 3,
        // they find level 2. Without a match the last row is taken.
        var found = _focusLevel.IsValid() ? _dataList.FindIndex(row => row.Prototype?.ID == _focusLevel) : -1;
        if (found < 0 && _dynamic.Education.State is (EducationState.None or EducationState.Completed))
            found = _dataList.FindIndex(row => row.Prototype?.Level == CurrentLevel + 1);
        if (found < 0)
            found = _dataList.FindIndex(row => row.Prototype?.Level == CurrentLevel);
        return found < 0 ? _dataList.Count - 1 : found;
    }

    private float GetCellSize(EducationScreen.Entity row) => row.CellType switch
    {
        EducationScreen.CellType.SoftIncomeOffer => _view.SoftIncomeOfferTemplate.Height,
        EducationScreen.CellType.IapIncomeOffer => _view.IapIncomeOfferTemplate.Height,
        EducationScreen.CellType.Separator => _view.SeparatorTemplate.Height,
        _ => _view.EducationTemplate.Height,
    };

    private static void OnRecicle(EducationScreen.Entity? row) => row?.ForgetCell();

    private IListCell GetCellView(EducationScreen.Entity row)
    {
        // If a row is drawn again without being recycled, FillSoftOffer would otherwise add its
        // subscriptions a second time.
        row.Collector.Clear();
        return row.CellType switch
        {
            EducationScreen.CellType.SoftIncomeOffer => GetSoftOffer(row),
            EducationScreen.CellType.IapIncomeOffer => GetIapOffer(row),
            EducationScreen.CellType.Separator => GetSeparator(row),
            _ => GetEducation(row),
        };
    }

    private IncomeOfferView GetSoftOffer(EducationScreen.Entity row)
    {
        row.OfferView = _view.Scroller.TakeCell(_view.SoftIncomeOfferTemplate);
        _incomeOfferNodes.FillSoftOffer(row.OfferView, row.OfferData!, ReFill, GoToIapShop, row.Collector);
        return row.OfferView;
    }

    private IncomeOfferView GetIapOffer(EducationScreen.Entity row)
    {
        row.OfferView = _view.Scroller.TakeCell(_view.IapIncomeOfferTemplate);
        _incomeOfferNodes.FillIapOffer(row.OfferView, row.OfferData!, ReFill);
        return row.OfferView;
    }

    private ListSeparatorView GetSeparator(EducationScreen.Entity row)
    {
        row.SeparatorView = _view.Scroller.TakeCell(_view.SeparatorTemplate);
        row.SeparatorView.Text.Text = row.SeparatorText;
        return row.SeparatorView;
    }

    private EducationNodeView GetEducation(EducationScreen.Entity row)
    {
        row.EducationView = _view.Scroller.TakeCell(_view.EducationTemplate);
        // The closure holds the row, so FillState can see through EducationView whether the row
        // still has a cell. A cell taken for another row gets a new closure here.
        row.EducationView.OnRefresh = () => FillState(row);
        FillEntity(row);
        return row.EducationView;
    }

    private void FillEntity(EducationScreen.Entity row)
    {
        FillArt(row.EducationView!, row.Prototype!);
        FillState(row);
    }

    /// <summary>Redraws all of the card but its picture, which never changes.</summary>
    private void FillState(EducationScreen.Entity row)
    {
        // ForgetCell sets EducationView to null, so a refresh that arrives after recycling ends
        // here, as does one for a destroyed card.
        if (row is not { EducationView: { IsDestroyed: false } card, Prototype: { } course })
            return;
        FillTexts(card, course);
        FillCheckAndButton(card, course);
    }

    private void FillArt(EducationNodeView card, EducationPropertyPrototype course) => Tools.DoSprite(card.All, course.Key);

    private void FillTexts(EducationNodeView card, EducationPropertyPrototype course)
    {
        card.Object.Name = course.ID;
        card.Title.Text = Text(course.Title);
        card.Level.Text = Text("lvl", course.Level);
        // The current course shows the months that remain, the others their full modified
        // duration.
        var months = Current?.Prototype == course ? Current.MonthsLeft : Services.Education.GetModifiedDuration(course);
        var fee = Services.Properies.MonthlyCostOf(course);
        card.RewardPerMonth.Text = $"<sprite name=Money> {(-fee).ToReadableString()}{Text("label_text_per_month")} x{months}";
    }

    private void FillCheckAndButton(EducationNodeView card, EducationPropertyPrototype course)
    {
        var isCurrent = Current?.Prototype == course;
        var isRunning = isCurrent && IsStudying;
        // Nothing is next while a course runs. With level 2 finished, levels 1 and 2 are Done, 3
        // is Open and 4 is Locked; while level 2 runs, it is Current and 3 is Locked.
        var isNext = course.Level == CurrentLevel + 1 && !IsStudying;
        var isAhead = course.Level > CurrentLevel;
        card.Card.Look = isRunning ? CardLook.Current : isNext ? CardLook.Open : isAhead ? CardLook.Locked : CardLook.Done;
        card.Info.Text = isRunning ? "" : InfoOf(course, isNext, isAhead);
        card.Info.Object.SetActive(card.Info.Text.Length > 0);
        card.Alert.SetState((isNext || isRunning) && Services.Requirements.IsNowRequired(course, Services.Work.GetNextWork()));
        card.Check.SetActive(isCurrent && !IsStudying);
        card.Completed.SetActive(!isCurrent && !isAhead);
        card.TimeTextContainer.SetActive(isRunning);
        card.RewardPerMonth.Object.SetActive(isRunning || isAhead);
        if (isRunning)
            FillTimer(card, Current!);
        FillButton(card, course, isShown: isRunning || isAhead, isLit: isRunning || isNext, isRunning);
    }

    /// <summary>
    /// A course ahead that isn't next has a button that is shown but not lit. A tap on it still
    /// opens the dialog, where the accept button highlights the missing requirement.
    /// </summary>
    private void FillButton(EducationNodeView card, EducationPropertyPrototype course, bool isShown, bool isLit, bool isRunning)
    {
        card.SoftButton.Object.SetActive(isShown);
        Tools.ButtonText(card.SoftButton, Text(isRunning ? "ui.button.speed_up" : "ui.button.accept"));
        if (isLit)
            Tools.ButtonBuy(card.SoftButton);
        else
            Tools.ButtonDisabled(card.SoftButton);

        // A course that can't begin yet shows a lock instead of the button's text.
        card.Lock.SetActive(isShown && !isLit);
        card.SoftButton.Label!.Alpha = isLit ? 1 : 0;
        // Finished courses pass null in place of an action. The button and the card share one
        // action, so a tap on either opens the same dialog.
        Action? ask = isShown ? () => ShowDialog(course) : null;
        card.SoftButton.ReBind(ask);
        card.Card.BindTap(ask);
    }

    private void ShowDialog(EducationPropertyPrototype course) => Services.EducationConfirmDialog.Show(course, OnSpeedUp, ReFill);

    private void OnSpeedUp() => ReFill();

    private void OnDay() => ReFill();

    private void GoToIapShop() => Tools.GoToIapShopWithAlert();

    private void FillTimer(EducationNodeView card, EducationDynamic current)
    {
        var today = _dynamic.Cycle.CurrentDate;
        var duration = Services.Education.GetModifiedDuration(current.Prototype);
        card.TimeText.Text = RequirementTexts.InMonths(current.MonthsLeft);
        // MonthsLeft is a whole number, so the share of the present month is added to let the bar
        // move between months. With a duration of 12, 9 months left and a share of 0.5, the
        // fraction is (0.5 + 12 - 9) / 12, about 0.29.
        card.ProgressSlider.Fraction = (PlayerUtils.ShareOfMonth(today) + duration - current.MonthsLeft) / duration;
    }

    /// <summary>
    /// The first case that applies wins: done, previous course missing, wanted for the next job,
    /// fee above the salary, useful for a later job, and last the plain description.
    /// </summary>
    private string InfoOf(EducationPropertyPrototype course, bool isNext, bool isAhead)
    {
        if (!isAhead)
            return Text("education.card.done");
        // While level 2 runs, isNext is false for level 3, so its card names level 2. A course
        // with none directly below it goes on to the next cases.
        if (!isNext && _context.StaticData.Education.Repository.List.Find(other => other.Level == course.Level - 1) is { } first)
            return Text("ui.relation.need_previous", Text(first.Title));
        if (IsWanted(course))
            return $"{"Work".SpriteTag()} {Text("env.card.wanted").Format(Text(Services.Work.GetNextWork()!.Title))}";
        if (Services.Properies.MonthlyCostOf(course) > _dynamic.Work.ModifiedSalary)
            return Text("education.card.dear");
        // A pattern with parentheses fails on null, even with var, so the description appears if
        // there is no later job to name.
        return Services.Work.NextToWant(PropertyType.Education, course.Level) is var (later, _)
            ? $"{"Work".SpriteTag()} {Text("env.card.later", later.Level)}"
            : Text(course.Description);
    }

    /// <summary>Whether the hero needs this course for his next job. Courses that lead to the needed one count, too.</summary>
    private bool IsWanted(EducationPropertyPrototype course) =>
        Services.Work.NextWorkRequiredLevel(PropertyType.Education) >= course.Level && !Services.Education.IsCompleted(course.Level);
}
