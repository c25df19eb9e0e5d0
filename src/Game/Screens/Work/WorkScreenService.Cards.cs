/*
 * Turns the rows of the jobs page into cells, fills them and handles taps on them. GetCellView
 * takes a cell for a row, stores it in that row and fills it; the fill methods then find their
 * card through the row. How a job looks follows from TypeOf, which compares its level with the
 * hero's, so a refill is enough to move the cards on after a new job. Job cards also follow the
 * days through subscriptions in the row's Collector. A tap on a job leads to the job dialog, one
 * on a car to the garage or to a warning.
 */
using R3;

namespace Tovlin.Screens.Work;

/// <content>What the cards of jobs and cars show, and what a tap on them does.</content>
public sealed partial class WorkScreenService
{
    /// <summary>How much the picture of the next job is dimmed.</summary>
    private const float FADE_IAGE_ALPHA = 0.82f;
    /// <summary>
    /// The opacity of a car that isn't bought yet. An owned car is drawn at 1.
    /// </summary>
    private const float CarOffAlpha = 0.5f;
    private const int RefillDelayMs = 300;
    private const string Secret = "???";

    /// <summary>Shows the mark on the next job if nothing but months in the present job is missing.</summary>
    public void FillAlert(AlertView alert, WorkPropertyPrototype work) =>
        alert.SetState(IsNext(work) && Services.Requirements.CheckOnlyEnvironment(work));

    private bool IsNext(WorkPropertyPrototype work) => work.Level == Work.Level + 1;

    /// <summary>
    /// The distance in levels decides. With the hero at level 4, job 3 gives -1 and is completed,
    /// job 4 gives 0 and is active, job 5 gives 1 and is next, and job 6 gives 2 and is a future
    /// one.
    /// </summary>
    private WorkScreen.WorkType TypeOf(int level) => (level - Work.Level) switch
    {
        < 0 => WorkScreen.WorkType.Completed,
        0 => WorkScreen.WorkType.Active,
        1 => WorkScreen.WorkType.Next,
        _ => WorkScreen.WorkType.Future,
    };

    /// <summary>
    /// The templates here must match those in GetCellView, or a row gets the height of a different
    /// cell. Job rows use the last arm, and so would a new cell type without an arm of its own.
    /// </summary>
    private float GetCellViewSize(WorkScreen.Entity row) => row.CellType switch
    {
        WorkScreen.CellType.Separator => _view.SeparatorTemplate.Height,
        WorkScreen.CellType.IapIncomeOffer => _view.IapIncomeOfferTemplate.Height,
        WorkScreen.CellType.SoftIncomeOffer => _view.SoftIncomeOfferTemplate.Height,
        WorkScreen.CellType.Garage => _view.GarageTemplate.Height,
        WorkScreen.CellType.NextChapter => _view.NextChapterButtonTemplate.Height,
        _ => _view.NodeTemplate.Height,
    };

    private IListCell GetCellView(WorkScreen.Entity row)
    {
        switch (row.CellType)
        {
            case WorkScreen.CellType.Separator:
                row.SeparatorView = _view.Scroller.TakeCell(_view.SeparatorTemplate);
                row.SeparatorView.Text.Text = row.SeparatorText;
                return row.SeparatorView;
            case WorkScreen.CellType.IapIncomeOffer:
                row.OfferView = _view.Scroller.TakeCell(_view.IapIncomeOfferTemplate);
                _incomeOfferNodes.FillIapOffer(row.OfferView, row.OfferData!, ReFill);
                return row.OfferView;
            case WorkScreen.CellType.SoftIncomeOffer:
                row.OfferView = _view.Scroller.TakeCell(_view.SoftIncomeOfferTemplate);
                _incomeOfferNodes.FillSoftOffer(row.OfferView, row.OfferData!, ReFill, () => Tools.GoToIapShopWithAlert(), row.Collector);
                return row.OfferView;
            case WorkScreen.CellType.Garage:
                row.GarageView = _view.Scroller.TakeCell(_view.GarageTemplate);
                // The refresh goes through the row, not the cell. Once ForgetCell has set the
                // row's field to null, FillGarage returns early.
                row.GarageView.OnRefresh = () => FillGarage(row);
                FillGarage(row);
                return row.GarageView;
            case WorkScreen.CellType.NextChapter:
                row.NextChapterButtonView = _view.Scroller.TakeCell(_view.NextChapterButtonTemplate);
                row.NextChapterButtonView.OnRefresh = () => FillNextButton(row.NextChapterButtonView);
                FillNextButton(row.NextChapterButtonView);
                return row.NextChapterButtonView;
            default:
                row.WorkView = _view.Scroller.TakeCell(_view.NodeTemplate);
                // A refresh sets the pictures with SetSpriteImmediate, the first fill with
                // DoSprite. FillArt takes the setter as a parameter for this reason.
                row.WorkView.OnRefresh = () =>
                {
                    FillCard(row);
                    FillArt(row, Tools.SetSpriteImmediate);
                };
                FillCard(row);
                FillArt(row, Tools.DoSprite);
                return row.WorkView;
        }
    }

    private void FillCard(WorkScreen.Entity row)
    {
        // FollowDays adds new subscriptions at the end of each fill. Without this step, a refresh
        // would leave the old ones running beside them. It comes before the check, so that a row
        // without a living cell loses its subscriptions too.
        row.Collector.Clear();
        if (row is not { WorkView: { IsDestroyed: false } card, WorkPrototype: { } work })
            return;
        var type = TypeOf(work.Level);
        var isSecret = type == WorkScreen.WorkType.Future;
        card.Object.Name = $"Work_{work.ID}";
        card.FadeContent.Alpha = 1;
        card.Card.Look = LookOf(type);
        card.Title.Text = isSecret ? Secret : Text(work.Title);
        card.Level.Text = Text("lvl", work.Level);
        card.RewardPerMonth.Text = isSecret ? Secret : work.Monthly.ToReadableString() + Text("label_text_per_month");
        card.Raise.Text = type == WorkScreen.WorkType.Next ? _extras.RaiseOf(work) : "";
        card.Extra.Text = ExtraOf(work);
        card.Completed.Object.SetActive(type == WorkScreen.WorkType.Completed);
        card.Check.SetActive(type == WorkScreen.WorkType.Active);
        card.Card.BindTap(() => ShowJobDialog(work));
        FillButton(card, work);
        FillAlert(card.Alert, work);
        FillRestXp(card, work.Level);
        FillNeed(card, work);
        FollowDays(row, card, work);
    }

    /// <summary>What the job brings besides its salary: a new feature if there is one, else the bonus.</summary>
    private string ExtraOf(WorkPropertyPrototype work) => TypeOf(work.Level) switch
    {
        WorkScreen.WorkType.Next when _extras.GiftOf(work) is { Length: > 0 } gift => gift,
        WorkScreen.WorkType.Next or WorkScreen.WorkType.Active => _extras.BonusOf(work),
        _ => "",
    };

    private static CardLook LookOf(WorkScreen.WorkType type) => type switch
    {
        WorkScreen.WorkType.Completed => CardLook.Done,
        WorkScreen.WorkType.Active => CardLook.Current,
        WorkScreen.WorkType.Next => CardLook.Open,
        _ => CardLook.Locked,
    };

    private void FillArt(WorkScreen.Entity row, Action<Image?, string, float> setSprite)
    {
        if (row is not { WorkView: { } card, WorkPrototype: { } work })
            return;
        var type = TypeOf(work.Level);
        var isSecret = type == WorkScreen.WorkType.Future;
        // The picture of a future job isn't set at all, because the secret sign and the lock stand
        // in for it.
        if (!isSecret)
            setSprite(card.Image, work.Key, 1);
        // The dimmed copy belongs to the next job alone. When the hero takes that job, its type
        // becomes Active and the next fill hides the copy.
        if (type == WorkScreen.WorkType.Next)
            setSprite(card.FadeImage, work.Key, FADE_IAGE_ALPHA);
        card.Image.Object.SetActive(!isSecret);
        card.FadeImage.Object.SetActive(type == WorkScreen.WorkType.Next);
        card.Secret.SetActive(isSecret);
        card.Lock.SetActive(isSecret);
    }

    private void FillButton(WorkScreenNodeView card, WorkPropertyPrototype work)
    {
        // The label depends on the experience, but the tap opens the dialog in both cases. The
        // dialog checks whether the job can be taken.
        card.Button.Object.SetActive(IsNext(work));
        Tools.ButtonText(card.Button, Text(IsExperienceShort ? "ui.button.speed_up" : "ui.button.accept"));
        Tools.ButtonBuy(card.Button);
        card.Button.ReBind(() => ShowJobDialog(work));
    }

    /// <summary>Shows how many months the hero still needs in this job, and the progress.</summary>
    private void FillRestXp(WorkScreenNodeView card, int level)
    {
        // The months and the share describe the hero's present job, whatever level the card has.
        // The text is therefore shown just on the card of that job, and while months are still
        // missing.
        card.TimeTextContainer.SetActive(level == Work.Level && IsExperienceShort);
        card.TimeText.Text = RequirementTexts.InMonths(_texts.MonthsLeft);
        card.ProgressSlider.Fraction = _texts.ShareOfPractice;
    }

    /// <summary>Shows what the hero needs for the next job. If nothing is missing, it shows a line about the job.</summary>
    private void FillNeed(WorkScreenNodeView card, WorkPropertyPrototype work)
    {
        // A job that isn't the next one gets an empty list, so its card shows the line from InfoOf
        // instead of a need.
        var missing = IsNext(work) ? Services.Requirements.MissingFor(work) : [];
        card.Need.SetActive(missing.Count > 0);
        card.Info.Text = missing.Count > 0 ? "" : InfoOf(work);
        card.Info.Object.SetActive(card.Info.Text.Length > 0);
        // The code below reads missing[0], which would throw on an empty list. The icon shows the
        // first missing thing, while the text is made from the whole list.
        if (missing.Count == 0)
            return;
        _spriteService.SetCategorySprite(card.NeedIcon, missing[0].Type);
        card.NeedText.Text = _texts.NeedOf(missing);
    }

    /// <summary>
    /// The active job gives an empty text while months are missing; FillNeed then hides the line,
    /// and FillRestXp shows the months. The arm with the condition must stand before the plain one
    /// for the next job. A future job at level 7 names level 6, the job that comes before it.
    /// </summary>
    private string InfoOf(WorkPropertyPrototype work) => TypeOf(work.Level) switch
    {
        WorkScreen.WorkType.Completed => Text("work.card.done"),
        WorkScreen.WorkType.Active => IsExperienceShort ? "" : Text("work.card.mastered"),
        WorkScreen.WorkType.Next when IsExperienceShort => Text("work.card.opens").Format(_texts.MonthsLeft),
        WorkScreen.WorkType.Next => PracticeOf(work),
        _ => Text("work.card.later").Format(work.Level - 1),
    };

    /// <summary>
    /// Zero months or fewer count as easy, one month has a text of its own, and from two on the
    /// number is put into the text.
    /// </summary>
    private static string PracticeOf(WorkPropertyPrototype work) => work.Experience switch
    {
        < 1 => Text("work.card.easy"),
        1 => Text("work.card.practice_month"),
        var months => Text("work.card.practice").Format(months),
    };

    /// <summary>
    /// The dialog runs the first callback after the job is taken and the second after months are
    /// skipped. If the dialog is already open, the call does nothing and these callbacks are
    /// dropped.
    /// </summary>
    private void ShowJobDialog(WorkPropertyPrototype work) => Services.WorkConfirmDialog.Show(work, ReFillOnAccept, ReFillOnSpeedUp);

    /// <summary>
    /// Keeps the card up to date every day. A bonus on the salary can end. The card of the next job also changes as requirements are met,
    /// that of the present job when the hero has worked long enough.
    /// </summary>
    private void FollowDays(WorkScreen.Entity row, WorkScreenNodeView card, WorkPropertyPrototype work)
    {
        // The type is read once, so the choice of subscriptions below fits the state at this fill.
        // After the hero changes jobs, the card must be filled again to get the right ones.
        var type = TypeOf(work.Level);
        row.Collector.Add(_context.Events.Cycle.DayObservable.Subscribe(_ => card.Extra.Text = ExtraOf(work)));
        if (type == WorkScreen.WorkType.Next)
        {
            row.Collector.Add(_context.Events.Cycle.DayObservable.Subscribe(_ =>
            {
                FillAlert(card.Alert, work);
                FillButton(card, work);
                FillNeed(card, work);
            }));
        }

        if (type == WorkScreen.WorkType.Active && IsExperienceShort)
        {
            // Take(1) ends this after the first day on which no months are missing. Without it,
            // each later day would start another refill.
            row.Collector.Add(_context.Events.Cycle.DayObservable.Where(_ => !IsExperienceShort).Take(1).Subscribe(_ =>
                ReFillSoon().Forget("showing that a job is mastered")));
        }
    }

    private async Task ReFillSoon()
    {
        // The page can close during the delay, so the check has to come after it.
        await Flow.Delay(RefillDelayMs);
        if (IsViewActive)
            ReFill();
    }

    private void FillNextButton(WorkNextChapterButtonView cell)
    {
        var target = _activeTab + 1;
        if (IsAvailable(target))
            Tools.ButtonBuy(cell.Button);
        else
            Tools.ButtonDisabled(cell.Button);
        // The tap is bound even if the button looks disabled, so OnTab has to deal with a chapter
        // that isn't available yet.
        cell.Button.ReBind(() => OnTab(target));
    }

    private void FillGarage(WorkScreen.Entity row)
    {
        if (row is not { GarageView: { IsDestroyed: false } card, GarageData.Prototype: { } car })
            return;
        var isOwned = Services.Garage.IsBought(car);
        var isAvailable = Services.Garage.IsAvailable(car);
        Tools.DoSprite(card.Image, isOwned ? car.Image : car.ImageOff, isOwned ? 1 : CarOffAlpha);
        card.Title.Text = Text(car.Name);
        card.Info.Object.SetActive(!isOwned);
        // An owned car gets this text too, but the line above has hidden its label. For the others
        // it gives a reason to buy or, if the car is locked, the job level that it needs.
        card.Info.Text = isAvailable ? Text(ReasonToBuy(car)) : Text("work.card.car_later").Format(car.WorkLevel);
        card.SalesGameObject.SetActive(!isOwned);
        card.Stars.SetActive(isOwned);
        card.SalesText.Text = Tools.MoneyText(car.Cost);
        FillGarageBuyButton(row.GarageData, card);
        Tools.ButtonText(card.GoButton, Text("garage.button.to_collection"));
        if (isAvailable)
            Tools.ButtonApply(card.GoButton);
        else
            Tools.ButtonDisabled(card.GoButton);
        card.GoButton.ReBind(() => OnCar(car));
    }

    private void OnCar(GaragePrototype car)
    {
        // An owned car opens the list even if it doesn't count as available. The warning is for a
        // car that is neither.
        if (!Services.Garage.IsBought(car) && !Services.Garage.IsAvailable(car))
            Tools.ShowWarning(WhyLocked(car)).Forget("telling why a car is locked");
        else
            _api.Garage.ShowList(car);
    }

    /// <summary>Why a car is locked. The last car of a chapter needs the whole chapter, the others need their job.</summary>
    private string WhyLocked(GaragePrototype car) => IsLastOfChapter(car)
        ? Capitals(Text("garage.list.warning")).Format(NameOf((WorkCategory)car.WorkCategory).ColoredTag(LockedColor), car.WorkLevel)
        : Capitals(Text("garage.list.work_warning")).Format(Text(Services.Work.GetWorkPrototype(car.WorkLevel)?.Title));

    /// <summary>
    /// The key of a text that tells what the car unlocks. If that is unlocked already, the text only says that the car is missing.
    /// </summary>
    private string ReasonToBuy(GaragePrototype car)
    {
        var ahead = _context.StaticData.Work.Repository.List.FindAll(work => work.Level > Work.Level);
        // A job names the car it requires by the car's work level. A job without such a
        // requirement yields null, which equals no level.
        if (ahead.Exists(work => work.GroupedRequirement.GetValueOrDefault(PropertyType.Garage)?.Value == car.WorkLevel))
            return "work.card.car_job";
        // For a car of chapter 1, this holds while the hero is in chapter 1 or earlier and a job
        // of a later chapter lies ahead. Once he works in chapter 2, the car is merely missing.
        var isChapterAhead = car.WorkCategory >= (int)Work.Category && ahead.Exists(work => (int)work.Category > car.WorkCategory);
        return isChapterAhead ? "work.card.car" : "work.card.car_missing";
    }

    /// <summary>
    /// The last entry in the order of the list counts, not the highest work level, so reordering
    /// the list can change which warning a car gets.
    /// </summary>
    private bool IsLastOfChapter(GaragePrototype car) =>
        _context.StaticData.Garage.Repository.List.FindLast(other => other.WorkCategory == car.WorkCategory) == car;
}
