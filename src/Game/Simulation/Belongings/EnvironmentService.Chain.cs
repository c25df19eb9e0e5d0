/*
 * Tracks which regular clothes and transport the player owns, as one set of ids for each of the
 * two kinds, and works out from them what can be bought next or used again. IsInChain decides
 * which items count, their levels give the order, and the level that the current job requires is
 * the lower limit. Presents, job changes and loaded saves change the sets, and each of these paths
 * ends by trimming them to that limit.
 */
namespace Tovlin.Simulation.Belongings;

/// <summary>
/// Regular clothes and transport are bought one after the other and stay owned, as long as the job accepts them. Premium and
/// hidden things stand outside this chain.
/// </summary>
public sealed partial class EnvironmentService
{
    public bool IsRegularTransportOwned(EnvironmentDynamic? item) => item is not null && IsRegularTransportOwned(item.ID);

    public bool IsRegularTransportOwned(string id) => GetOwnedRegularIds(PropertyType.Transport).Contains(id);

    public bool IsRegularClothesOwned(EnvironmentDynamic? item) => item is not null && IsRegularClothesOwned(item.ID);

    public bool IsRegularClothesOwned(string id) => GetOwnedRegularIds(PropertyType.Clothes).Contains(id);

    /// <param name="previousRequired">What must be bought before this; null for the first.</param>
    public bool CanPurchaseRegularTransport(EnvironmentDynamic? item, out EnvironmentDynamic? previousRequired) =>
        CanPurchaseRegular(PropertyType.Transport, item, out previousRequired);

    /// <inheritdoc cref="CanPurchaseRegularTransport"/>
    public bool CanPurchaseRegularClothes(EnvironmentDynamic? item, out EnvironmentDynamic? previousRequired) =>
        CanPurchaseRegular(PropertyType.Clothes, item, out previousRequired);

    /// <summary>It is owned and still good enough, so it can be used without paying.</summary>
    public bool CanSwitchToOwnedRegularTransport(EnvironmentDynamic? item) => CanSwitchToOwnedRegular(PropertyType.Transport, item);

    /// <inheritdoc cref="CanSwitchToOwnedRegularTransport"/>
    public bool CanSwitchToOwnedRegularClothes(EnvironmentDynamic? item) => CanSwitchToOwnedRegular(PropertyType.Clothes, item);

    public EnvironmentDynamic? GetPreviousRegularTransport(EnvironmentDynamic? item) => GetPreviousRegular(PropertyType.Transport, item);

    public EnvironmentDynamic? GetPreviousRegularClothes(EnvironmentDynamic? item) => GetPreviousRegular(PropertyType.Clothes, item);

    /// <summary>
    /// Null for a kind without a chain, and also when no item has the next level, as when the
    /// highest one is owned.
    /// </summary>
    public EnvironmentDynamic? GetNextRegularToPurchase(PropertyType type) =>
        SupportsOwnedRegularProgress(type) ? GetRegularPropertyByLevel(type, GetNextPurchasableRegularLevel(type)) : null;

    /// <summary>Makes something owned that came as a present.</summary>
    public void AddOwnedProperty(EnvironmentPropertyPrototype prototype)
    {
        // Other kinds must stop here, because GetOwnedRegularIds would give them the transport
        // set.
        if (prototype.IsPremium || !SupportsOwnedRegularProgress(prototype.Type))
            return;
        MarkOwnedRegular(prototype.Type, prototype.ID);
        // A present below the job's level is lost again at once: with level 3 required, a level 2
        // item is added above and removed here.
        SanitizeOwnedRegular(prototype.Type, GetRequiredRegularPropertyLevel(prototype.Type));
    }

    public bool SupportsOwnedRegularProgress(PropertyType type) => type is PropertyType.Clothes or PropertyType.Transport;

    /// <summary>
    /// A null item fails the pattern, which is why callers can use the item without a null check
    /// once this has returned true.
    /// </summary>
    private static bool IsInChain(PropertyType type, EnvironmentPropertyPrototype? item) =>
        item is { IsPremium: false, StoreType: EnvironmentStoreType.Active, ID: not (null or "") } && item.Type == type;

    /// <summary>
    /// No job, no requirement for this kind and a negative value all count as 0, which accepts
    /// every level from 0 up.
    /// </summary>
    private static int RequiredLevel(WorkPropertyPrototype? work, PropertyType type) =>
        Math.Max(0, work?.GroupedRequirement.GetValueOrDefault(type)?.Value ?? 0);

    private int GetRequiredRegularPropertyLevel(PropertyType type) => RequiredLevel(_work.Current, type);

    /// <summary>
    /// Anything but Clothes is taken for transport, so the kind has to be checked beforehand.
    /// </summary>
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
        [.. _dynamic[type].All.Where(item => IsInChain(type, item.Prototype)).OrderBy(item => item.Level)];

    /// <summary>
    /// Needs an exact match: a gap in the levels gives null, not the next higher item.
    /// </summary>
    private EnvironmentDynamic? GetRegularPropertyByLevel(PropertyType type, int level) =>
        level < 1 ? null : GetOrderedRegularProperties(type).Find(item => item.Level == level);

    private int GetMaxOwnedRegularLevel(PropertyType type)
    {
        var owned = GetOwnedRegularIds(type);
        // The cast to a nullable int matters: Max over an empty sequence of plain ints would
        // throw, while here it gives null and so 0.
        return _dynamic[type].All.Where(item => IsInChain(type, item.Prototype) && owned.Contains(item.ID))
            .Max(item => (int?)item.Level) ?? 0;
    }

    /// <summary>
    /// The job can make the player skip levels, but never go back. With level 3 required, owning
    /// nothing or up to level 1 gives 3, and owning up to level 4 gives 5. With nothing owned and
    /// nothing required it gives 1.
    /// </summary>
    private int GetNextPurchasableRegularLevel(PropertyType type)
    {
        var required = Math.Max(1, GetRequiredRegularPropertyLevel(type));
        var owned = GetMaxOwnedRegularLevel(type);
        return owned < 1 ? required : Math.Max(required, owned + 1);
    }

    private bool CanPurchaseRegular(PropertyType type, EnvironmentDynamic? item, out EnvironmentDynamic? previousRequired)
    {
        // Set before the checks, so the caller gets the previous item even when the answer is
        // false.
        previousRequired = GetPreviousRegular(type, item);
        return IsInChain(type, item?.Prototype)
            && !GetOwnedRegularIds(type).Contains(item!.ID)
            && GetNextRegularToPurchase(type)?.ID == item.ID;
    }

    private bool CanSwitchToOwnedRegular(PropertyType type, EnvironmentDynamic? item) =>
        IsInChain(type, item?.Prototype)
        && GetOwnedRegularIds(type).Contains(item!.ID)
        && item.Level >= GetRequiredRegularPropertyLevel(type)
        && item.Level <= GetMaxOwnedRegularLevel(type);

    private EnvironmentDynamic? GetPreviousRegular(PropertyType type, EnvironmentDynamic? item)
    {
        if (!IsInChain(type, item?.Prototype))
            return null;
        var chain = GetOrderedRegularProperties(type);
        // The first item asks for index -1, and one that isn't in the list for -2, so this relies
        // on TryGet accepting indexes outside the list.
        return chain.TryGet(chain.FindIndex(other => other.ID == item!.ID) - 1);
    }

    private void MarkOwnedRegular(PropertyType type, string id)
    {
        // Checks the id against the tables first, so an unknown id or a premium item is ignored.
        if (IsInChain(type, _static.GetBy(type, id)))
            GetOwnedRegularIds(type).Add(id);
    }

    /// <summary>Forgets what the job no longer accepts.</summary>
    private void SanitizeOwnedRegular(PropertyType type, int requiredLevel) =>
        SetOwnedRegularIds(type, SanitizeOwnedRegularIds(type, GetOwnedRegularIds(type), requiredLevel));

    /// <summary>
    /// Also drops ids that are no longer in the tables or have left the chain. The result is a new
    /// set, so a reference to the old one goes stale.
    /// </summary>
    private HashSet<string> SanitizeOwnedRegularIds(PropertyType type, IEnumerable<string> ids, int requiredLevel) =>
        [.. ids.Where(id => _static.GetBy(type, id) is { } item && IsInChain(type, item) && item.Level >= requiredLevel)];

    private void OnWorkChanged()
    {
        foreach (var type in new[] { PropertyType.Transport, PropertyType.Clothes })
        {
            SanitizeOwnedRegular(type, GetRequiredRegularPropertyLevel(type));
            // Raised after the trimming, so listeners read the new set, and raised even when
            // nothing was dropped.
            _events.Environment.OnChanged.OnNext(_dynamic[type]);
        }
    }

    private void RestoreOwnedRegular(PropertyType type, List<string>? saved, int requiredLevel)
    {
        // A null list and an empty one differ: both start with an empty set, but only null lets
        // the step below add a car.
        SetOwnedRegularIds(type, [.. saved ?? []]);
        if (saved is null && type == PropertyType.Transport)
            OwnCarBesidePremiumOne(requiredLevel);
        // The item in use is added before the trimming, so it too is dropped when its level is
        // below the required one.
        MarkOwnedRegular(type, _dynamic[type].Current.ID);
        SanitizeOwnedRegular(type, requiredLevel);
    }

    /// <summary>
    /// Old saves know only the car in use. When it stands outside the chain, the player must have had the one that the job asks for.
    /// </summary>
    private void OwnCarBesidePremiumOne(int requiredLevel)
    {
        var current = _dynamic[PropertyType.Transport].Current;
        // With a required level of 0 there is no car to find, and nothing is added.
        if (current.ID.IsValid() && !IsInChain(PropertyType.Transport, current.Prototype)
            && GetRegularPropertyByLevel(PropertyType.Transport, requiredLevel) is { } car)
            GetOwnedRegularIds(PropertyType.Transport).Add(car.ID);
    }
}
