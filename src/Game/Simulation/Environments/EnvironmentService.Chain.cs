namespace Tovlin.Simulation.Environments;

/// <summary>
/// Regular clothes and transport: the hero buys them one after another and keeps them as long as they are good enough for his job. Premium
/// and hidden things are no part of this chain.
/// </summary>
public sealed partial class EnvironmentService
{
    public bool IsRegularTransportOwned(EnvironmentDynamic? item) => item is not null && IsRegularTransportOwned(item.ID);

    public bool IsRegularTransportOwned(string id) => GetOwnedRegularIds(PropertyType.Transport).Contains(id);

    public bool IsRegularClothesOwned(EnvironmentDynamic? item) => item is not null && IsRegularClothesOwned(item.ID);

    public bool IsRegularClothesOwned(string id) => GetOwnedRegularIds(PropertyType.Clothes).Contains(id);

    /// <summary>Whether the item is the next one that the hero may buy. How much money he has doesn't matter.</summary>
    /// <param name="previousRequired">What must be bought before this item; null for the first item of the chain.</param>
    public bool CanPurchaseRegularTransport(EnvironmentDynamic? item, out EnvironmentDynamic? previousRequired) =>
        CanPurchaseRegular(PropertyType.Transport, item, out previousRequired);

    /// <inheritdoc cref="CanPurchaseRegularTransport"/>
    public bool CanPurchaseRegularClothes(EnvironmentDynamic? item, out EnvironmentDynamic? previousRequired) =>
        CanPurchaseRegular(PropertyType.Clothes, item, out previousRequired);

    /// <summary>Whether the hero owns the item and it is still good enough for his job, so that he can use it without paying.</summary>
    public bool CanSwitchToOwnedRegularTransport(EnvironmentDynamic? item) => CanSwitchToOwnedRegular(PropertyType.Transport, item);

    /// <inheritdoc cref="CanSwitchToOwnedRegularTransport"/>
    public bool CanSwitchToOwnedRegularClothes(EnvironmentDynamic? item) => CanSwitchToOwnedRegular(PropertyType.Clothes, item);

    public EnvironmentDynamic? GetPreviousRegularTransport(EnvironmentDynamic? item) => GetPreviousRegular(PropertyType.Transport, item);

    public EnvironmentDynamic? GetPreviousRegularClothes(EnvironmentDynamic? item) => GetPreviousRegular(PropertyType.Clothes, item);

    public EnvironmentDynamic? GetNextRegularToPurchase(PropertyType type) =>
        SupportsOwnedRegularProgress(type) ? GetRegularPropertyByLevel(type, GetNextPurchasableRegularLevel(type)) : null;

    /// <summary>Adds a regular thing that the hero got as a reward to those that he owns.</summary>
    public void AddOwnedProperty(EnvironmentPropertyPrototype prototype)
    {
        if (prototype.IsPremium || !SupportsOwnedRegularProgress(prototype.Type))
            return;
        MarkOwnedRegular(prototype.Type, prototype.ID);
        SanitizeOwnedRegular(prototype.Type, GetRequiredRegularPropertyLevel(prototype.Type));
    }

    public bool SupportsOwnedRegularProgress(PropertyType type) => type is PropertyType.Clothes or PropertyType.Transport;

    private static bool IsRegularProperty(PropertyType type, EnvironmentPropertyPrototype? item) =>
        item is { IsPremium: false, ID: not (null or "") } && item.Type == type;

    private static bool IsRegularPropertyInPurchaseChain(PropertyType type, EnvironmentPropertyPrototype? item) =>
        IsRegularProperty(type, item) && item!.StoreType == EnvironmentStoreType.Active;

    private static int RequiredLevel(WorkPropertyPrototype? work, PropertyType type) =>
        Math.Max(0, work?.GroupedRequirement.GetValueOrDefault(type)?.Value ?? 0);

    private int GetRequiredRegularPropertyLevel(PropertyType type) => RequiredLevel(_work.Current, type);

    private HashSet<string> GetOwnedRegularIds(PropertyType type) =>
        type == PropertyType.Clothes ? _dynamic[type].OwnedRegularClothes : _dynamic[type].OwnedRegularTransport;

    private void SetOwnedRegularIds(PropertyType type, HashSet<string> ids)
    {
        if (type == PropertyType.Clothes)
            _dynamic[type].OwnedRegularClothes = ids;
        else
            _dynamic[type].OwnedRegularTransport = ids;
    }

    private List<EnvironmentDynamic> GetOrderedRegularProperties(PropertyType type) =>
        [.. _dynamic[type].All.Where(item => IsRegularPropertyInPurchaseChain(type, item.Prototype)).OrderBy(item => item.Level)];

    private EnvironmentDynamic? GetRegularPropertyByLevel(PropertyType type, int level) =>
        level < 1 ? null : GetOrderedRegularProperties(type).Find(item => item.Level == level);

    private int GetMaxOwnedRegularLevel(PropertyType type)
    {
        var owned = GetOwnedRegularIds(type);
        return _dynamic[type].All.Where(item => IsRegularPropertyInPurchaseChain(type, item.Prototype) && owned.Contains(item.ID))
            .Max(item => (int?)item.Level) ?? 0;
    }

    private int GetNextPurchasableRegularLevel(PropertyType type)
    {
        var required = Math.Max(1, GetRequiredRegularPropertyLevel(type));
        var owned = GetMaxOwnedRegularLevel(type);
        return owned < 1 ? required : Math.Max(required, owned + 1);
    }

    private bool CanPurchaseRegular(PropertyType type, EnvironmentDynamic? item, out EnvironmentDynamic? previousRequired)
    {
        previousRequired = GetPreviousRegular(type, item);
        return IsRegularPropertyInPurchaseChain(type, item?.Prototype)
            && !GetOwnedRegularIds(type).Contains(item!.ID)
            && GetNextRegularToPurchase(type)?.ID == item.ID;
    }

    private bool CanSwitchToOwnedRegular(PropertyType type, EnvironmentDynamic? item) =>
        IsRegularPropertyInPurchaseChain(type, item?.Prototype)
        && GetOwnedRegularIds(type).Contains(item!.ID)
        && item.Level >= GetRequiredRegularPropertyLevel(type)
        && item.Level <= GetMaxOwnedRegularLevel(type);

    private EnvironmentDynamic? GetPreviousRegular(PropertyType type, EnvironmentDynamic? item)
    {
        if (!IsRegularPropertyInPurchaseChain(type, item?.Prototype))
            return null;
        var chain = GetOrderedRegularProperties(type);
        return chain.TryGet(chain.FindIndex(other => other.ID == item!.ID) - 1);
    }

    private void MarkOwnedRegular(PropertyType type, string id)
    {
        if (IsRegularPropertyInPurchaseChain(type, _static.GetBy(type, id)))
            GetOwnedRegularIds(type).Add(id);
    }

    /// <summary>Removes owned things that are below the level that the job asks for.</summary>
    private void SanitizeOwnedRegular(PropertyType type, int requiredLevel) =>
        SetOwnedRegularIds(type, SanitizeOwnedRegularIds(type, GetOwnedRegularIds(type), requiredLevel));

    private HashSet<string> SanitizeOwnedRegularIds(PropertyType type, IEnumerable<string> ids, int requiredLevel) =>
    [
        .. ids.Where(id =>
            _static.GetBy(type, id) is { } item && IsRegularPropertyInPurchaseChain(type, item) && item.Level >= requiredLevel),
    ];

    private void OnWorkChanged()
    {
        _food.CountFrom(_work.Level);
        foreach (var type in new[] { PropertyType.Transport, PropertyType.Clothes })
        {
            SanitizeOwnedRegular(type, GetRequiredRegularPropertyLevel(type));
            _events.Environment.OnChanged.OnNext(_dynamic[type]);
        }
    }

    private void RestoreOwnedRegular(PropertyType type, EnvironmentPersistentData saved, int requiredLevel)
    {
        var isClothes = type == PropertyType.Clothes;
        SetOwnedRegularIds(type, (isClothes ? saved.OwnedRegularClothes : saved.OwnedRegularTransport) is { } ids
            ? [.. ids]
            : isClothes ? InitializeOwnedRegularClothes() : InitializeOwnedRegularTransport(requiredLevel));
        MarkOwnedRegular(type, _dynamic[type].Current.ID);
        SanitizeOwnedRegular(type, requiredLevel);
    }

    /// <summary>For old saves, which have only the belonging in use: the regular clothes in use.</summary>
    private HashSet<string> InitializeOwnedRegularClothes() => CurrentInChain(PropertyType.Clothes);

    /// <summary>
    /// For old saves, which have only the belonging in use. If that is a car outside the chain, the hero also gets the one that his job
    /// asks for, because he must have owned it.
    /// </summary>
    private HashSet<string> InitializeOwnedRegularTransport(int requiredLevel)
    {
        var owned = CurrentInChain(PropertyType.Transport);
        if (owned.Count == 0 && _dynamic[PropertyType.Transport].Current.ID.IsValid()
            && GetRegularPropertyByLevel(PropertyType.Transport, requiredLevel) is { } car)
            owned.Add(car.ID);
        return owned;
    }

    private HashSet<string> CurrentInChain(PropertyType type) =>
        _dynamic[type].Current is var current && IsRegularPropertyInPurchaseChain(type, current.Prototype) ? [current.ID] : [];
}
