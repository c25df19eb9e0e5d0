/*
 * Presents a single car, lets the player turn to its neighbours in the table and buy it. Show
 * picks the car and opens the window, and DoFill binds the buttons and draws. The current car is
 * held in one field that Show and Turn set and the other methods read, so it must be set before
 * anything is drawn. Texts and picture are filled separately, because Turn and Buy change the
 * texts at once and the picture later, within an animation.
 */
using R3;

namespace Tovlin.Features.Garages;

/// <summary>The showroom, which shows one car at a time and sells it.</summary>
public sealed class GarageScreenService(Context context, GameApi api, UiService ui) : BaseScreenService2<GarageWindowView>(context, api, ui)
{
    private const float OffScreenX = 900;
    private const float SmallScale = 0.7f;
    private const float DriveTime = 0.2f;
    private const float ScaleTime = 0.1f;
    private const float NewCarTime = 0.8f;

    private static readonly TimeSpan MoneySettleTime = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Null until Show(GaragePrototype) sets it just before ShowImpl; DoFill relies on that order.
    /// </summary>
    private GaragePrototype _prototype = null!;

    public override ViewType ViewType => TovlinViewType.GarageWindowView;

    private List<GaragePrototype> Cars => _context.StaticData.Garage.Repository.List;

    private GarageService Garage => _context.Services.Garage;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>
    /// Money plays no part here: a car that the player can't afford is still for sale, and its
    /// button only looks disabled.
    /// </summary>
    private bool IsForSale => Garage.IsAvailable(_prototype) && !Garage.IsBought(_prototype);

    /// <summary>Opens at the chapter of the car that was bought last.</summary>
    public void Show()
    {
        // With no purchase in this life the search finds nothing and the first car of the table is
        // taken. If the table is empty as well, the chapter falls back to AllCategories.
        var last = Cars.Find(car => car.ID == _dynamic.Garage.HistoryList.LastOrDefault()) ?? Cars.FirstOrDefault();
        Show(last?.WorkCategory ?? GarageHub.AllCategories, GarageHub.AnyLevel);
    }

    public void Show(int category, int workLevel)
    {
        // If no car fits, the window doesn't open.
        if (Garage.FindCar(category, workLevel) is { } car)
            Show(car);
    }

    public void Show(GaragePrototype car)
    {
        if (IsViewActive)
            return;
        _prototype = car;
        ShowImpl();
    }

    protected override Task DoFill(GarageWindowView view)
    {
        // The field is read at the click, so after some turns the list opens at the car shown last
        // and not at the one the window was opened with.
        _view.CloseButton.ReBind(() => _api.Garage.GoToList(_prototype));
        _view.Left.ReBind(() => Turn(-1).Forget("showing the car before"));
        _view.Right.ReBind(() => Turn(1).Forget("showing the next car"));
        _view.Info.Buy.ReBind(() => Buy().Forget("buying a car"));
        _view.Info.Sell.ReBind(() => Buy().Forget("buying a car"));
        ReFill();
        // Debounce waits until money has been still for a second. Changes at 0, 0.4 and 0.9
        // seconds cause a single update at about 1.9 seconds.
        _collector.Add(_context.Events.Currency.OnCurrencyUpdated
            .Where(change => change.Type == CurrencyType.Money)
            .Debounce(MoneySettleTime)
            .Subscribe(_ => _view.Info.Buy.Object.SetActive(IsForSale)));
        WhenLanguageChanges(FillData);
        return Task.CompletedTask;
    }

    private void ReFill()
    {
        FillData();
        FillPicture();
    }

    private void FillData()
    {
        var info = _view.Info;
        var isLocked = !Garage.IsAvailable(_prototype);
        info.Title.Text = Text(_prototype.Name);
        info.Description.Text = CarTexts.Description(_prototype);
        info.Check.SetActive(Garage.IsBought(_prototype));
        info.Alert.SetState(IsForSale);
        foreach (var part in info.LockContent)
            part.SetActive(isLocked);
        foreach (var part in info.OpentContent)
            part.SetActive(!isLocked);
        info.Sell.Object.SetActive(false);
        info.Upgrade.Object.SetActive(false);
        info.LockedWarning.Object.SetActive(isLocked);
        info.LockedWarning.Text = isLocked ? CarTexts.WhyLocked(_prototype) : "";
        // The price comes first in Lines, so the first label shows it and the features follow. Zip
        // stops at the shorter side: two labels and the params "a;b" show the price and a.
        foreach (var (label, line) in info.Params.Zip(CarTexts.Lines(_prototype, Garage.IsUpgraded(_prototype))))
            label.Text = line;
        FillBuy();

        // Counts from 0, the text from 1. Of 5 cars, index 0 gives "1/5" without a left arrow, and
        // index 4 gives "5/5" without a right one.
        var index = Cars.IndexOf(_prototype);
        _view.Place.Text = $"{index + 1}/{Cars.Count}";
        _view.Left.Object.SetActive(index > 0);
        _view.Right.Object.SetActive(index < Cars.Count - 1);
    }

    private void FillBuy()
    {
        var buy = _view.Info.Buy;
        buy.Object.SetActive(IsForSale);
        if (!IsForSale)
            return;
        Tools.ButtonText(buy, $"{Text("ui.button.get")} {Tools.MoneyText(_prototype.Cost)}");
        // The disabled look doesn't unbind the button; a click without enough money leads through
        // Buy to the shop.
        if (_api.IsEnoughMoney(_prototype.Cost))
            Tools.ButtonBuy(buy);
        else
            Tools.ButtonDisabled(buy);
    }

    private void FillPicture()
    {
        var isOwned = Garage.IsBought(_prototype);
        var info = _view.Info;
        info.Image.Object.SetActive(isOwned);
        info.Shadow.Object.SetActive(!isOwned);
        Tools.SetSprite(isOwned ? info.Image : info.Shadow, isOwned ? _prototype.Image : _prototype.ImageOff);
    }

    /// <param name="way">-1 for the previous car, 1 for the next one.</param>
    private async Task Turn(int way)
    {
        // Stops at both ends of the table, where there is no neighbour, and leaves the current car
        // as it is.
        if (Cars.ByIndexOrDefault(Cars.IndexOf(_prototype) + way) is not { } next)
            return;
        _prototype = next;
        FillData();

        var place = _view.Info.TransportContainer;
        // An earlier turn may still be running. Its animations are stopped and the place is put
        // back to the middle at full size, so that each turn starts from the same state.
        place.StopAnimations();
        place.AnchoredPosition = place.AnchoredPosition with { X = 0 };
        place.LocalScale = new(1);
        place.ScaleTo(SmallScale, ScaleTime, Ease.Linear).After(ScaleTime);
        // The old car leaves against the direction of the turn: for way 1 it goes to -900, and the
        // next one comes in from 900.
        await place.MoveX(-way * OffScreenX, DriveTime, Ease.Linear).Ended;

        // The player has turned on to another car meanwhile, or the window has closed.
        if (!IsViewActive || _prototype != next || !place.Object.Exists())
            return;
        // Only now, while the place is off screen, so the player doesn't see the picture change.
        FillPicture();
        place.AnchoredPosition = place.AnchoredPosition with { X = way * OffScreenX };
        place.ScaleTo(1, ScaleTime, Ease.Linear);
        place.MoveX(0, DriveTime, Ease.Linear);
    }

    private async Task Buy()
    {
        if (_api.IsEnoughMoney(_prototype.Cost))
        {
            Garage.Buy(_prototype);
            // Updates the texts and hides the buy button, but not the picture, which ShowNewCar
            // brings in.
            FillData();
            ShowNewCar();
            return;
        }

        await Tools.GoToIapShopWithAlertAsync();
        // The player may have left the showroom during the wait. The car isn't bought by itself
        // afterwards; he has to press the button again.
        if (IsViewActive)
            ReFill();
    }

    /// <summary>Replaces the silhouette by the picture of the car that was just bought.</summary>
    private void ShowNewCar()
    {
        var info = _view.Info;
        info.Image.Object.SetActive(true);
        Tools.DoSprite(info.Image, _prototype.Image);
        info.TransportContainer.CompleteAnimations();
        info.TransportContainer.PunchScale(0.1f, NewCarTime, 2, 0.4f);
        // For 0.2 seconds the picture and the silhouette are both active, then FillPicture hides
        // the silhouette. It asks whether the car is owned, so the purchase has to be booked
        // before this method runs.
        Tween.Later(ScaleTime * 2, FillPicture).BoundTo(info);
    }
}
