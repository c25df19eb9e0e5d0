/*
 * Lists every car of the table and leads from a row to the showroom. The Show overloads settle on
 * a car, ShowAt remembers it and opens the window, and DoFill then builds the rows and scrolls to
 * it. Cells are filled by GetCellView when the scroller asks for them, and FillCell asks
 * GarageService about the car each time. A click ends in Open, which goes to the car or tells why
 * it is locked.
 */
namespace Tovlin.Features.Garages;

/// <summary>Shows all cars in the order of the career, and opens the showroom for each.</summary>
public sealed class GarageListScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<GarageListWindowView>(context, api, ui)
{
    private readonly List<Entity> _dataList = [];
    /// <summary>
    /// The car to scroll to. It may be null when FindCar finds none; the list then opens at its
    /// top.
    /// </summary>
    private GaragePrototype? _prototype;

    public override ViewType ViewType => TovlinViewType.GarageListWindowView;

    private List<GaragePrototype> Cars => _context.StaticData.Garage.Repository.List;

    private GarageService Garage => _context.Services.Garage;

    private UiToolsHub Tools => _api.UiTools;

    public void Show() => Show((int)_dynamic.Work.Category, GarageHub.AnyLevel);

    public void Show(int category, int workLevel) => ShowAt(Garage.FindCar(category, workLevel));

    public void Show(GaragePrototype car) => ShowAt(car);

    /// <summary>Goes to the jobs, where the cars of a chapter open the way to the next.</summary>
    [DeveloperEntry]
    public void GoToWorks()
    {
        _context.Services.WorkScreen.ShowCar();
        Hide(GarageHub.ChangeMs);
    }

    protected override Task DoFill(GarageListWindowView view)
    {
        ShowCount();
        _dataList.Clear();
        // Owned cars are matched by the same prototype object, not by id. An owned car whose
        // prototype is null therefore matches no row.
        _dataList.AddRange(Cars.Select(car => new Entity(car, _dynamic.Garage.List.Find(owned => owned.Prototype == car))));
        new ScrollerData<Entity>(_view.Scroller, _dataList, GetCellView, _ => _view.NodeTemplate.Height).Load();
        // FindIndex gives -1 if the car is null or not in the table, and Math.Max turns that into
        // row 0.
        _view.Scroller.JumpTo(Math.Max(0, _dataList.FindIndex(row => row.Prototype == _prototype)), 1, 1);
        _view.Scroller.PlayEntrance();
        WhenLanguageChanges(UpdateTexts);
        return Task.CompletedTask;
    }

    /// <summary>Updates all texts after a change of language.</summary>
    private void UpdateTexts()
    {
        ShowCount();
        _view.Scroller.ReloadInPlace();
    }

    /// <summary>
    /// Counts over the table and not over the player's list, so the first number can't exceed the
    /// second.
    /// </summary>
    private void ShowCount() => _view.Count.Text = Text("garage.list.count", Cars.Count(Garage.IsBought), Cars.Count);

    private void ShowAt(GaragePrototype? car)
    {
        // While the window is open, the request is dropped before the remembered car changes.
        if (IsViewActive)
            return;
        _prototype = car;
        ShowImpl();
    }

    private IListCell GetCellView(Entity row)
    {
        var cell = row.View = _view.Scroller.TakeCell(_view.NodeTemplate);
        cell.Object.Name = row.Prototype.ID;
        // The hook keeps the cell and its car together, so a refresh repeats the whole fill with
        // the ownership of that moment.
        cell.OnRefresh = () => FillCell(cell, row.Prototype);
        FillCell(cell, row.Prototype);
        return cell;
    }

    private void FillCell(GarageListNodeView cell, GaragePrototype car)
    {
        // Both answers drive the whole cell and give three cases: owned, for sale, or locked. An
        // owned car counts as owned whether or not it is also available, hence the order of the
        // tests below.
        var isOwned = Garage.IsBought(car);
        var isAvailable = Garage.IsAvailable(car);
        cell.Text.Text = Text(car.Name);
        cell.Info.Text = isOwned ? CarTexts.Description(car) : PriceOf(car, isAvailable);
        // Each part gets a computed flag instead of being switched on in one case only. A refill
        // after a purchase thus also turns off what no longer applies, such as the silhouette.
        cell.Image.Object.SetActive(isOwned);
        cell.ShadowImage.Object.SetActive(!isOwned);
        Tools.SetSprite(isOwned ? cell.Image : cell.ShadowImage, isOwned ? car.Image : car.ImageOff);
        cell.Light.SetActive(isOwned);
        FillShelf(cell, car, isOwned || isAvailable);
        cell.Lock.SetActive(!isOwned && !isAvailable);
        Tools.ButtonText(cell.Button, Text(isOwned ? "garage.button.to_garage" : "ui.button.get"));
        cell.Alert.SetState(!isOwned && isAvailable);
        if (isOwned)
            Tools.ButtonApply(cell.Button);
        else if (isAvailable)
            Tools.ButtonBuy(cell.Button);
        else
            Tools.ButtonDisabled(cell.Button);
        // Bound for a locked car too, although its button looks disabled: the click is what brings
        // up the explanation.
        cell.Button.ReBind(() => Open(car));
        cell.Whole.ReBind(() => Open(car));
    }

    /// <summary>The price; for a locked car also the job that it needs.</summary>
    private string PriceOf(GaragePrototype car, bool isAvailable) =>
        Tools.MoneyText(car.Cost) + (isAvailable ? "" : $" · {Text("work.card.car_later").Format(car.WorkLevel)}");

    /// <summary>
    /// Shows the items of the last jobs up to the one that unlocks the car. The shelf stays hidden while the car is locked.
    /// </summary>
    private void FillShelf(GarageListNodeView cell, GaragePrototype car, bool isReached)
    {
        cell.Shelf.SetActive(isReached);
        if (!isReached)
            return;
        // Sorted by level before the last ones are taken, so the job nearest to the car comes
        // last. With one job a level, a car at level 12 and three places, the shelf shows 10, 11
        // and 12.
        var jobs = _context.StaticData.Work.Repository.List.Where(job => job.Level <= car.WorkLevel).OrderBy(job => job.Level);
        foreach (var (place, job) in cell.Keepsakes.Zip(jobs.TakeLast(cell.Keepsakes.Count)))
            Tools.SetSprite(place, job.Key);
    }

    private void Open(GaragePrototype car)
    {
        // Decided at the click and not when the cell was filled, so a car that has become
        // available since then opens at once.
        if (Garage.IsBought(car) || Garage.IsAvailable(car))
            _api.Garage.GoToCar(car);
        else
            _ui.ShowConfirmRaw(Text("alert_title_warning"), CarTexts.WhyLocked(car), Text("ui.button.ok"))
                .Forget("telling why a car is locked");
    }

    /// <summary>
    /// The owned car is looked up once, when DoFill builds the rows. FillCell doesn't rely on it
    /// and asks GarageService again.
    /// </summary>
    private sealed class Entity(GaragePrototype prototype, GarageDymamic? owned) : ScrollerDataEntity
    {
        public GaragePrototype Prototype => prototype;

        /// <summary>The player's own car; null if he doesn't own it.</summary>
        public GarageDymamic? Dymamic => owned;

        public GarageListNodeView? View { get; set; }
    }
}
