/*
 * Copies the belongings of each kind, the food and home progress and the offers into the save, and
 * rebuilds them from it. OnSave runs before data is saved; OnLoad runs after loading and also
 * after a death, when a flag leaves out what the hero owned and its progress. OnLoad empties each
 * kind before filling it, and has the home and food maps put in order once the kinds are complete.
 */
namespace Tovlin.Simulation.Environments;

/// <content>Saves and loads the hero's belongings.</content>
public sealed partial class EnvironmentService
{
    private void OnSave(PersistentData data)
    {
        foreach (var (type, kind) in _dynamic.Map)
        {
            // The collections are copied, so play that goes on doesn't change what is being saved.
            data.Environment.Environments[type] = new()
            {
                CurrentId = kind.CurrentID.Value,
                OwnedPremiumEnv = [.. kind.OwnedPremiumEnv],
                OwnedRegularTransport = type == PropertyType.Transport ? [.. kind.OwnedRegularTransport] : null,
                OwnedRegularClothes = type == PropertyType.Clothes ? [.. kind.OwnedRegularClothes] : null,
                FoodUpgrades = kind.FoodUpgrades.ToDictionary(food => food.Key, food => food.Value.ToSaved()),
                HouseRents = kind.HouseRents.ToDictionary(house => house.Key, house => house.Value.ToSaved()),
            };
        }

        data.Environment.ActiveOffers =
        [
            .. _dynamic.ActiveOffers.Select(offer => new EnvOfferRewardPersistent
            {
                EnvironmentType = offer.Prototype.Type,
                EnvironmentId = offer.Prototype.ID,
                ExpirationTime = offer.ExpirationTime,
            }),
        ];
    }

    private void OnLoad(PersistentData data, bool isNewLife)
    {
        _dynamic.ActiveOffers.Clear();

        // Read from the save, because the work service loads its own state later.
        var work = string.IsNullOrEmpty(data.Work.Id) ? null : _context.StaticData.Work.Repository.Get(data.Work.Id);
        foreach (var (type, kind) in _dynamic.Map)
        {
            Forget(kind);
            // Must come before LoadKind, which looks up the saved id in this list.
            kind.All = [.. _static.GetByType(type)!.Select(prototype => new EnvironmentDynamic(prototype))];
            if (data.Environment.Environments.TryGetValue(type, out var saved))
                LoadKind(type, kind, saved, isNewLife, RequiredLevel(work, type));
            else
                SetCurrent(type, null);
        }

        // Waits for the whole loop, as it reads the current home, the premium homes and the saved
        // rents.
        _homes.BootstrapHouseStates();
        _food.ValidateFoodUpgradeMap(work?.Level ?? 0);
        LoadOffers(data.Environment.ActiveOffers);
    }

    private static void Forget(EnvironmentData kind)
    {
        kind.OwnedPremiumEnv = [];
        kind.OwnedRegularTransport = [];
        kind.OwnedRegularClothes = [];
        kind.FoodUpgrades = [];
        kind.HouseRents = [];
    }

    private void LoadKind(PropertyType type, EnvironmentData kind, EnvironmentPersistentData saved, bool isNewLife, int requiredLevel)
    {
        // An id that isn't among the kind's items gives null, which SetCurrent replaces by the
        // item for nothing.
        SetCurrent(type, kind.All.Find(item => item.ID == saved.CurrentId));
        // After a death the collections stay empty, as Forget left them.
        if (!isNewLife)
        {
            kind.OwnedPremiumEnv = [.. saved.OwnedPremiumEnv ?? []];
            if (SupportsOwnedRegularProgress(type))
                RestoreOwnedRegular(type, saved, requiredLevel);
            kind.FoodUpgrades = saved.FoodUpgrades?.ToDictionary(food => food.Key, food => food.Value.ToDynamic()) ?? [];
            kind.HouseRents = saved.HouseRents?.ToDictionary(house => house.Key, house => house.Value.ToDynamic()) ?? [];
        }

        // SetCurrent doesn't touch health or joy, so the monthly effects of the item in use are
        // entered here.
        foreach (var bonus in kind.Current.MonthlyBonus)
        {
            if (bonus.Type == PropertyType.Health)
                _context.Services.Health.AddAdditionalExpenses(type, bonus.Value);
            if (bonus.Type == PropertyType.Joy)
                _context.Services.Joy.AddAdditionalExpenses(type, bonus.Value);
        }
    }

    private void LoadOffers(List<EnvOfferRewardPersistent> saved)
    {
        foreach (var offer in saved)
        {
            // Drops offers whose thing is unknown or whose time has run out, even one ending
            // exactly now. No event is sent for those restored.
            if (_static.GetBy(offer.EnvironmentType, offer.EnvironmentId) is { } prototype && offer.ExpirationTime > GameClock.Now)
                _dynamic.ActiveOffers.Add(new(prototype, offer.ExpirationTime));
        }
    }
}
