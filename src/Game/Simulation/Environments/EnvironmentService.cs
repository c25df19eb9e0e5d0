using R3;

namespace Tovlin.Simulation.Environments;

/// <summary>
/// The home, clothes, transport, food and partner of a life: which of them the hero uses and owns, and what they give and cost. All timers
/// run on the game's clock.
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

    /// <summary>
    /// Puts a belonging to use and returns it. If the kind has none with this id, the hero is left with nothing of that kind.
    /// </summary>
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

    /// <summary>Leaves the hero with nothing of the kind.</summary>
    public void Loose(PropertyType type) => ChangeProperty(type, "");

    /// <summary>An item that stands for having nothing of the kind.</summary>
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

    /// <summary>The level of the belonging in use of the same kind as the item.</summary>
    public int CurrentLevel(EnvironmentDynamic item) => _dynamic[item.Type].Current.Level;

    public bool IsCurrent(EnvironmentDynamic item) => _dynamic[item.Type].Current.ID == item.ID;

    /// <summary>
    /// Takes a sold vehicle away from the hero; if he was using it, he walks from then on. Returns false if he doesn't own it.
    /// </summary>
    public bool GiveUpTransport(EnvironmentDynamic car)
    {
        var wasOwned = GetOwnedRegularIds(PropertyType.Transport).Remove(car.ID);
        if (!IsCurrent(car))
            return wasOwned;
        Loose(PropertyType.Transport);

        // Without a type, because tasks would count the sale as a new vehicle.
        _events.Properties.OnAnyPropertyChanged.OnNext(new("", PropertyType.None));
        return true;
    }

    /// <summary>Offers a belonging for a limited time.</summary>
    public EnvOfferReward? CreateEnvOfferReward(string id) => _offers.Create(id);

    /// <summary>Gives the hero a belonging that was offered, and ends the offer. Nothing calls this yet.</summary>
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

    /// <summary>Whether the belonging is offered. Also true for an offer that has run out but was not removed yet.</summary>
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

        // Sent even if there was nothing of the kind before, because the views that show it must redraw.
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

    /// <summary>
    /// Replaces the monthly effect of the kind's last item on health or joy by that of this item, or removes it if the item has none.
    /// </summary>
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
