namespace Tovlin.Simulation.Money;

/// <summary>The player's money, stars and tickets. All changes of them go through this service, which tells the views.</summary>
public sealed class CurrencyService : IService
{
    private readonly CurrencyContainer.Dynamic _dynamic;
    private readonly CurrencyEvents _events;
    private readonly StaticData _staticData;

    public CurrencyService(Context context)
    {
        _dynamic = context.DynamicData.Currency;
        _events = context.Events.Currency;
        _staticData = context.StaticData;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>Adds to a currency. The event is sent even if the amount was refused.</summary>
    public void Add(CurrencyType type, double value, bool notify)
    {
        var current = _dynamic.Of(type)?.Add(value) ?? 0;
        if (type == CurrencyType.Money)
            _dynamic.MaxMoney = Math.Max(_dynamic.MaxMoney, current);
        if (notify)
            _events.OnCurrencyUpdated.OnNext(new(type, value, current));
    }

    /// <summary>Takes an amount if the player has enough, and returns whether he had.</summary>
    public bool Spent(CurrencyType type, double value, bool notify)
    {
        if (_dynamic.Of(type) is not { } currency || !currency.IsEnough(value))
            return false;
        var current = currency.Spent(value);
        if (notify)
            _events.OnCurrencyUpdated.OnNext(new(type, value, current));
        return true;
    }

    public bool IsEnough(CurrencyType type, double value) => _dynamic.Of(type)?.IsEnough(value) ?? false;

    /// <summary>Sets a currency to an amount. The record of the most money stays as it is.</summary>
    public void Set(CurrencyType type, double value) =>
        _events.OnCurrencyUpdated.OnNext(new(type, value, _dynamic.Of(type)?.Set(value) ?? 0));

    private void OnLoad(PersistentData data)
    {
        data.Currency ??= new() { Currencies = StartAmounts() };
        foreach (var (type, amount) in data.Currency.Currencies)
        {
            switch (type)
            {
                case CurrencyType.Money:
                    _dynamic.Money = new(amount);
                    break;
                case CurrencyType.Star:
                    _dynamic.Stars = new(amount);
                    break;
                case CurrencyType.Ticket:
                    _dynamic.Tickets = new(amount);
                    break;
            }
        }

        _dynamic.MaxMoney = data.Currency.MaxMoney;
    }

    private Dictionary<CurrencyType, double> StartAmounts() => new()
    {
        [CurrencyType.Money] = 0,
        [CurrencyType.Star] = 0,
        [CurrencyType.Ticket] = int.TryParse(_staticData.Ftue.Map.GetValueOrDefault("tickets"), out var tickets) ? tickets : 0,
    };

    private void OnSave(PersistentData data) => data.Currency = new()
    {
        Currencies = new()
        {
            [CurrencyType.Money] = _dynamic.Money.Value,
            [CurrencyType.Star] = _dynamic.Stars.Value,
            [CurrencyType.Ticket] = _dynamic.Tickets.Value,
        },
        MaxMoney = _dynamic.MaxMoney,
    };
}
