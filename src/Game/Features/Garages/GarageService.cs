namespace Tovlin.Features.Garages;

/// <summary>
/// The player's cars. What was once bought in a life is remembered even when the car is gone: jobs and chapters ask for it.
/// </summary>
public sealed class GarageService : IService
{
    /// <summary>Words for a new car.</summary>
    private const int Praises = 6;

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

    /// <summary>Pays for a car and drives it home. Without enough money nothing happens.</summary>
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

    /// <summary>The player owns it now.</summary>
    public bool IsBought(GaragePrototype car) => Find(car) is not null;

    public bool IsBought(string id) => _static.Repository.Data.TryGetValue(id, out var car) && IsBought(car);

    public bool Remove(GaragePrototype car) => _dynamic.List.RemoveAll(owned => owned.Prototype == car) > 0;

    public bool IsUpgraded(GaragePrototype car) => Find(car) is { Upgraded: true };

    /// <summary>No window of the garage offers it.</summary>
    public void Upgrade(string id)
    {
        if (_dynamic.List.Find(owned => owned.Id == id) is not { Upgraded: false } owned)
            return;
        owned.Upgraded = true;
        _events.OnGarageUpgrade.OnNext(default);
    }

    /// <summary>The career has come far enough for it.</summary>
    public bool IsAvailable(GaragePrototype car) => IsAvailableImpl(car.WorkLevel);

    public bool IsAvailableImpl(int workLevel) => _work.Level >= workLevel;

    /// <summary>It was bought in this life, whether it is still there or not.</summary>
    public bool WasBought(GaragePrototype? car) => car is not null && _dynamic.HistoryList.Contains(car.ID);

    /// <summary>The car of that job was bought, if there is one.</summary>
    public bool WasBoughtAfterWork(WorkContainer.Dynamic work) =>
        _static.Repository.List.Find(car => car.WorkLevel == work.Level) is not { } car || WasBought(car);

    /// <summary>Every car of a chapter was bought, which opens the next one.</summary>
    public bool WasBoughtAll(WorkCategory category) =>
        _static.Repository.List.TrueForAll(car => car.WorkCategory != (int)category || WasBought(car));

    /// <summary>The car of a job; without one, the first of the chapter, or else the first of all.</summary>
    public GaragePrototype? FindCar(int category, int workLevel)
    {
        var cars = _static.Repository.List;
        return (workLevel == GarageHub.AnyLevel ? null : cars.Find(car => car.WorkLevel == workLevel))
            ?? (category == GarageHub.AllCategories ? null : cars.Find(car => car.WorkCategory == category))
            ?? cars.FirstOrDefault();
    }

    public void PlayYehaa() => _api.Audio.Play("Yeehaw", 0.6f);

    /// <summary>Cars that stand side by side in the showroom are never praised in the same words.</summary>
    private string PraiseOf(GaragePrototype car)
    {
        var turn = _static.Repository.List.IndexOf(car) % Praises;
        return Text(turn > 0 ? $"garage.buy.car.{turn}" : "garage.buy.car");
    }

    /// <summary>The dialog covers the showroom, so it shows the car itself. The back key does what its one button does.</summary>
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
