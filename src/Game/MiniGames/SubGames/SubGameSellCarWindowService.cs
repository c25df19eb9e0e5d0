namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// The game in which the player sells a car; only the developer window opens it. Buyers come one after another, each with another price. A
/// buyer who was rejected doesn't come back.
/// </summary>
public sealed class SubGameSellCarWindowService(Context context, GameApi api, UiService ui, EnvironmentService environmentService)
    : SubGameScreenService<SubGameSellCarWindowView>(context, api, ui)
{
    private const float OffStage = 701;

    /// <summary>The numbers of the stories whose characters can come as buyers.</summary>
    private static readonly int[] Customers = [1, 2, 4, 5, 6, 7, 9, 10, 11, 13, 14, 16, 17, 20, 21, 23, 26, 28];

    private bool _close;

    /// <summary>The player's answer to the present offer; null until he has given it.</summary>
    private bool? _sell;

    public override ViewType ViewType => TovlinViewType.SubGameSellCarWindowView;

    /// <summary>Ends when the window has closed.</summary>
    public async Task Show(SubGameSellCarWindowView.Data data)
    {
        var attempts = 0;
        if (await Play(data, Haggle, null))
            Context.Services.Analytic.SubGameSellCar(attempts);

        async Task<bool> Haggle()
        {
            await BeginSearch();
            while (!_close)
            {
                attempts++;
                var price = OfferPrice(data);
                if (!await Offer(price))
                    continue;
                Sell(data.CarData, price);
                return true;
            }

            return false;
        }
    }

    public double OfferPrice(SubGameSellCarWindowView.Data data) =>
        Chance.Shared.Between(0.7f, 1.7f) * environmentService.GetOwnedPropertySellCost(data.CarData);

    public void _Test() => Show(new(new(Context.StaticData.Environments.TransportPrototypes.Data["2"]))).Forget("selling a car");

    protected override Task Init()
    {
        (_close, _sell) = (false, null);
        _view.CustomerContainer.AnchoredPosition = new(OffStage, 0);
        _view.BalloonContainer.Alpha = _view.BottomContainer.Alpha = 0;
        _view.Time.Object.SetActive(false);
        _view.CloseButton.ReBind(() => _close = true);
        _view.SellButton.ReBind(() => _sell = true);
        _view.SkipButton.ReBind(() => _sell = false);
        _view.InitialSkipButton.ReBind(() => _sell = false);
        return Context.Services.Sprites.SetSprite(_view.Car, ((SubGameSellCarWindowView.Data)_view.ViewData!).CarData.Key);
    }

    private Task WaitForAnswer() => Until(() => _sell is not null || _close);

    private async Task BeginSearch()
    {
        await WaitForAnswer();
        var start = _view.InitialSkipButton.Object;
        _view.FindCarBuyer.FadeTo(0, 0.3f);
        start.GetOrAdd<Group>().FadeTo(0, 0.3f).OnComplete(() => start.SetActive(false));
    }

    /// <summary>
    /// Shows a buyer with his price. Returns whether the player accepts. He can reject a buyer who hasn't appeared yet, but not accept
    /// one.
    /// </summary>
    private async Task<bool> Offer(double price)
    {
        _sell = null;
        _view.Price.Text = Api.UiTools.MoneyText(price);
        Context.Services.Sprites.SetEventCharacterSprite(_view.Customer, $"action_event_{Customers.GetRandom()}").Forget("showing a buyer");
        await ShowTimer();
        if (_sell == true)
            _sell = null;
        AnimateShow();
        await WaitForAnswer();
        if (_sell == false)
            await AnimateHide();
        return _sell == true;
    }

    /// <summary>Takes the car and pays the price. Does nothing if the player doesn't own the car.</summary>
    private void Sell(EnvironmentDynamic car, double price)
    {
        if (!environmentService.GiveUpTransport(car))
            return;
        Api.Reward.ApplyMoneyReward(price, new MoneyOperationContext(AccountingType.environment, nameof(PropertyType.Transport), car.ID));
    }

    private async Task ShowTimer()
    {
        _view.Time.Object.SetActive(true);
        for (var beat = 0; beat < 6; beat++)
        {
            _view.Time.Text = new('.', beat % 3 + 1);
            await Wait(300);
        }

        _view.Time.Object.SetActive(false);
    }

    private void AnimateShow()
    {
        _view.CustomerContainer.MoveX(-30, 0.5f, Ease.OutBack);
        _view.BalloonContainer.FadeTo(1, 0.2f).After(0.2);
        _view.BottomContainer.FadeTo(1, 0.2f).After(0.4);
        _view.Car.Placement.MoveX(-228, 0.5f, Ease.OutBack);
        Api.Audio.PlaySwipeOn();
    }

    private Task AnimateHide()
    {
        _view.CustomerContainer.MoveX(OffStage, 0.3f, Ease.Flash);
        _view.BottomContainer.FadeTo(0, 0.2f);
        _view.BalloonContainer.FadeTo(0, 0.2f);
        _view.Car.Placement.MoveX(-34, 0.3f, Ease.Flash);
        return Wait(500);
    }
}
