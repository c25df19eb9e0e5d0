namespace Tovlin.Features.Garages;

/// <summary>
/// The player's cars. The service also remembers all cars that were bought in this life, because jobs and chapters depend on them.
/// </summary>
public sealed class GarageService : IService
{
    /// <summary>How many different texts congratulate the player on a new car.</summary>
    private const int PraiseCount = 6;

    private readonly GarageContainer.Static _static;
    private readonly GarageContainer.Dynamic _dynamic;
    private readonly GarageContainer.Events _events;
    private readonly WorkContainer.Dynamic _work;
    private readonly GameApi _api;
    private readonly UiService _ui;

    public GarageService(Context context, GameApi api, UiService ui)
    {
        _static = context.StaticData.Garage;
        _dynamic = context.DynamicData.Garage;
        _events = context.Events.Garage;
        _work = context.DynamicData.Work;
        _api = api;
        _ui = ui;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnAfterDeath;
    }

    /// <summary>Buys a car. Does nothing if the player has too little money or owns the car already.</summary>
    public void Buy(GaragePrototype car)
    {
        if (IsBought(car) || !_api.SpentMoney(car.Cost, MoneyOperationContext.GarageBuy(car.ID), true))
            return;
        Add(car);
        _api.Services.Character.AddPhrases(PropertyType.Garage, car.ID);
        _api.Audio.Play("TransportBeep", 0.6f);
        Congratulate(car).Forget("congratulating on a car");
    }

    public void Add(GaragePrototype car)
    {
        if (IsBought(car))
            return;
        _dynamic.List.Add(new() { Id = car.ID, Prototype = car });
        if (!_dynamic.HistoryList.Contains(car.ID))
            _dynamic.HistoryList.Add(car.ID);
        _events.OnGarageBuy.OnNext(car);
    }

    /// <summary>Whether the player owns the car now.</summary>
    public bool IsBought(GaragePrototype car) => Find(car) is not null;

    public bool IsBought(string id) => _static.Repository.Data.TryGetValue(id, out var car) && IsBought(car);

    public bool Remove(GaragePrototype car) => _dynamic.List.RemoveAll(owned => owned.Prototype == car) > 0;

    public bool IsUpgraded(GaragePrototype car) => Find(car) is { Upgraded: true };

    /// <summary>Improves a car. No window of the garage offers this.</summary>
    public void Upgrade(string id)
    {
        if (_dynamic.List.Find(owned => owned.Id == id) is not { Upgraded: false } owned)
            return;
        owned.Upgraded = true;
        _events.OnGarageUpgrade.OnNext(default);
    }

    /// <summary>Whether the player's job is high enough for the car.</summary>
    public bool IsAvailable(GaragePrototype car) => IsAvailableImpl(car.WorkLevel);

    public bool IsAvailableImpl(int workLevel) => _work.Level >= workLevel;

    /// <summary>Whether the car was bought in this life, even if the player doesn't own it now.</summary>
    public bool WasBought(GaragePrototype? car) => car is not null && _dynamic.HistoryList.Contains(car.ID);

    /// <summary>Whether the car of the present job was bought; true if the job has none.</summary>
    public bool WasBoughtAfterWork(WorkContainer.Dynamic work) =>
        _static.Repository.List.Find(car => car.WorkLevel == work.Level) is not { } car || WasBought(car);

    /// <summary>Whether all cars of a chapter were bought, which opens the next chapter.</summary>
    public bool WasBoughtAll(WorkCategory category) =>
        _static.Repository.List.TrueForAll(car => car.WorkCategory != (int)category || WasBought(car));

    /// <summary>Finds the car of a job; failing that, the first one of the chapter; failing that, the first one of all.</summary>
    public GaragePrototype? FindCar(int category, int workLevel)
    {
        var cars = _static.Repository.List;
        return (workLevel == GarageHub.AnyLevel ? null : cars.Find(car => car.WorkLevel == workLevel))
            ?? (category == GarageHub.AllCategories ? null : cars.Find(car => car.WorkCategory == category))
            ?? cars.FirstOrDefault();
    }

    public void PlayYehaa() => _api.Audio.Play("Yeehaw", 0.6f);

    /// <summary>The text that congratulates on a car. Neighbouring cars have different ones.</summary>
    private string PraiseOf(GaragePrototype car)
    {
        var turn = _static.Repository.List.IndexOf(car) % PraiseCount;
        return Text(turn > 0 ? $"garage.buy.car.{turn}" : "garage.buy.car");
    }

    /// <summary>
    /// Congratulates on a new car. The dialog shows the car, because it covers the showroom. The back key does the same as the only
    /// button.
    /// </summary>
    private Task Congratulate(GaragePrototype car)
    {
        var dialog = new ConfirmDialogService.Data("", PraiseOf(car)) { Scene = place => NewCarView.Show(place, car, _api) };
        return _ui.ShowConfirm(dialog.CancelButton(Text("ui.button.ok"), PlayYehaa));
    }

    private GarageDymamic? Find(GaragePrototype car) => _dynamic.List.Find(owned => owned.Prototype == car);

    private void OnSave(PersistentData data) => data.Garage = new()
    {
        List = [.. _dynamic.List.Select(owned => new GaragePersistent { Id = owned.Id, Upgraded = owned.Upgraded })],
        HistoryList = [.. _dynamic.HistoryList],
    };

    private void OnLoad(PersistentData data)
    {
        _dynamic.List =
        [
            .. data.Garage.List.Select(saved =>
                new GarageDymamic { Id = saved.Id, Upgraded = saved.Upgraded, Prototype = _static.Repository.Get(saved.Id) }),
        ];
        _dynamic.HistoryList = [.. data.Garage.HistoryList.Distinct()];
    }

    private void OnAfterDeath(PersistentData data)
    {
        _dynamic.List = [];
        _dynamic.HistoryList = [];
    }
}
