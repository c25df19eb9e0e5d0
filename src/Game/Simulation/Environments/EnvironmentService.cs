using R3;

namespace Tovlin.Simulation.Environments;

/// <summary>
/// The home, clothes, transport, food and partner of a life: what is in use, what is owned, and what it gives and costs. All
/// timers run on the game's clock.
/// </summary>
public sealed partial class EnvironmentService : IService
{
    private readonly Context _context;
    private readonly EnvironmentContainer.Static _static;
    private readonly EnvironmentContainer.Dynamic _dynamic;
    private readonly WorkContainer.Dynamic _work;
    private readonly Events _events;
    private readonly HomeUpgrades _homes;
    private readonly TenantRent _rent;
    private readonly FoodUpgrades _food;
    private readonly FoodSearch _search;
    private readonly EnvironmentOffers _offers;

    public EnvironmentService(Context context, GameApi api)
    {
        _context = context;
        _static = context.StaticData.Environments;
        _dynamic = context.DynamicData.Environment;
        _work = context.DynamicData.Work;
        _events = context.Events;
        _homes = new(context);
        _rent = new(api, _homes);
        _food = new(context);
        _search = new(context, _food);
        _offers = new(context);
        _events.SaveLoad.OnGameStart += OnGameStart;
        _events.SaveLoad.AfterDataLoaded += data => OnLoad(data, isNewLife: false);
        _events.SaveLoad.LoadAfterDeath += data => OnLoad(data, isNewLife: true);
        _events.SaveLoad.BeforeDataSave += OnSave;
        _events.Work.OnWorkChanged.Subscribe(_ => OnWorkChanged());
        _events.Lifecycle.OnSecondTick.Subscribe(_ => _homes.Update());
    }

    /// <summary>Puts an item to use and returns it. An id that the kind doesn't have leaves the character with nothing of it.</summary>
    public EnvironmentDynamic ChangeProperty(PropertyType type, string id)
    {
        var data = _dynamic[type];
        var oldId = data.Current.ID;
        if (data.All.Find(item => item.ID == id) is not { } item)
            return LooseCurrent(type);

        SetCurrent(type, item);
        if (SupportsOwnedRegularProgress(type))
        {
            MarkOwnedRegular(type, id);
            SanitizeOwnedRegular(type, GetRequiredRegularPropertyLevel(type));
        }

        if (type == PropertyType.Home)
            _homes.EnsureHouseOwnedState(id);
        if (type == PropertyType.Food && id != oldId)
            _food.SyncFoodProgressToCurrent();
        if (item.IsPremium)
            data.OwnedPremiumEnv.Add(id);
        _events.Environment.OnChanged.OnNext(data);
        JoyExpensive(type, item);
        HealthExpensive(type, item);
        return item;
    }

    /// <summary>Leaves the character with nothing of the kind.</summary>
    public void Loose(PropertyType type) => ChangeProperty(type, "");

    /// <summary>What stands for having nothing of a kind.</summary>
    public EnvironmentDynamic GetDefault(PropertyType type) => EnvironmentDynamic.None(type);

    public void SetCurrent(PropertyType type, EnvironmentDynamic? item)
    {
        item ??= GetDefault(type);
        var data = _dynamic[type];
        data.Current = item;
        data.Level = item.Level;
        data.CurrentID.Value = item.ID;
    }

    public bool IsPremiumBought(EnvironmentDynamic item) => _dynamic[item.Type].OwnedPremiumEnv.Contains(item.ID);

    /// <summary>The level of what is in use of the item's kind.</summary>
    public int CurrentLevel(EnvironmentDynamic item) => _dynamic[item.Type].Current.Level;

    public bool IsCurrent(EnvironmentDynamic item) => _dynamic[item.Type].Current.ID == item.ID;

    /// <summary>The hero parts with a vehicle, and walks if he was using it. False when it isn't his.</summary>
    public bool GiveUpTransport(EnvironmentDynamic car)
    {
        var wasOwned = GetOwnedRegularIds(PropertyType.Transport).Remove(car.ID);
        if (!IsCurrent(car))
            return wasOwned;
        Loose(PropertyType.Transport);
        _events.Properties.OnAnyPropertyChanged.OnNext(new("", PropertyType.Transport));
        return true;
    }

    /// <summary>Offers a thing for a while.</summary>
    public EnvOfferReward? CreateEnvOfferReward(string id) => _offers.Create(id);

    /// <summary>The offer was taken: the thing is in use from now on. No screen lets him take one.</summary>
    public bool ActivateEnvOfferReward(string id)
    {
        if (_static.GetById(id) is not { } prototype)
            return false;
        ChangeProperty(prototype.Type, id);
        _offers.Remove(id);
        return true;
    }

    public List<EnvOfferReward> GetActiveOffers() => [.. _dynamic.ActiveOffers];

    public EnvOfferReward? GetActiveOffer(PropertyType type, string id) => _offers.Find(id);

    /// <summary>Also true for one that has run out and was not swept away yet.</summary>
    public bool HasActiveOffer(string id) => _offers.Find(id) is not null;

    public void CheckExpiredOffers() => _offers.RemoveExpired();

    private EnvironmentDynamic LooseCurrent(PropertyType type)
    {
        var data = _dynamic[type];
        var nothing = GetDefault(type);
        JoyExpensive(type, nothing);
        HealthExpensive(type, nothing);
        data.Current = nothing;
        data.Level = 0;

        // Told even when there was nothing before: whoever shows the kind must draw it again.
        data.CurrentID.OnNext("");
        if (type == PropertyType.Food)
            _food.SyncFoodProgressToCurrent();
        _events.Environment.OnChanged.OnNext(data);
        return nothing;
    }

    private void JoyExpensive(PropertyType type, EnvironmentDynamic item) =>
        ApplyBonus(_context.Services.Joy, type, item, PropertyType.Joy);

    private void HealthExpensive(PropertyType type, EnvironmentDynamic item) =>
        ApplyBonus(_context.Services.Health, type, item, PropertyType.Health);

    /// <summary>The item's monthly effect takes the place of the one before it, also when it has none.</summary>
    private static void ApplyBonus(VitalService vital, PropertyType type, EnvironmentDynamic item, PropertyType bonusType)
    {
        if (item.MonthlyBonus.Find(bonus => bonus.Type == bonusType) is { } bonus)
            vital.AddAdditionalExpenses(type, bonus.Value);
        else
            vital.RemoveAdditionalExpenses(type);
        vital.UpdateExpenses();
    }

    private void OnGameStart()
    {
        foreach (var (type, data) in _dynamic.Map)
            JoyExpensive(type, data.Current);
        CheckExpiredOffers();
    }
}
