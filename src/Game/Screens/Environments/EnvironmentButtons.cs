namespace Tovlin.Screens.Environments;

/// <summary>What the card of a thing shows at its right edge.</summary>
public enum EnvironmentButton
{
    /// <summary>A tick: the thing is in use, or the hero's job needs a better one.</summary>
    Check,
    Nothing,

    /// <summary>A pale button. A tap tells the player what he must get first.</summary>
    Locked,

    /// <summary>A button that puts an owned thing to use.</summary>
    Apply,

    /// <summary>A button with a price.</summary>
    Price,

    /// <summary>A button without a price: the thing only has a monthly cost, or none.</summary>
    Free,

    /// <summary>A button for a purchase with real money.</summary>
    Store,
}

/// <summary>Decides which button the card of a thing has. Food isn't covered here.</summary>
public sealed class EnvironmentButtons(Context context)
{
    /// <summary>Things that are bought with real money don't need a previous thing from this level on.</summary>
    private const int FreeOrderLevel = 99;

    private readonly bool _requiredPreviousEnvironment = context.StaticData.Features is { PreviousEnvRequired: true };

    private EnvironmentService Environment => context.Services.Environment;

    private WorkService Work => context.Services.Work;

    public EnvironmentButton Of(EnvironmentDynamic item) => item.Type switch
    {
        PropertyType.Clothes => OfClothes(item),
        PropertyType.Transport => OfTransport(item),
        PropertyType.Relations => OfRelation(item),
        _ => OfHome(item),
    };

    public EnvironmentButton OfClothes(EnvironmentDynamic item) =>
        OfRegular(item, Environment.CanSwitchToOwnedRegularClothes(item), Environment.CanPurchaseRegularClothes(item, out _));

    public EnvironmentButton OfTransport(EnvironmentDynamic item) =>
        OfRegular(item, Environment.CanSwitchToOwnedRegularTransport(item), Environment.CanPurchaseRegularTransport(item, out _));

    public bool IsTooYoung(EnvironmentDynamic item) =>
        item.Prototype is RelationshipEnvironmentPrototype relation && context.DynamicData.PlayerInfo.Age < relation.MinAge;

    /// <summary>The thing that the player must get before this one. Null if there is none.</summary>
    public EnvironmentPropertyPrototype? WhatComesFirst(EnvironmentDynamic item)
    {
        EnvironmentDynamic? previous;
        switch (item.Type)
        {
            case PropertyType.Clothes:
                return !item.IsPremium && !Environment.CanPurchaseRegularClothes(item, out previous) ? previous?.Prototype : null;
            case PropertyType.Transport:
                return !item.IsPremium && !Environment.CanPurchaseRegularTransport(item, out previous) ? previous?.Prototype : null;
            case PropertyType.Relations:
                return item.Level > Environment.CurrentLevel(item) + 1 ? OfLevel(item.Type, item.Level - 1) : null;
            default:
                return NeedsPreviousLevel(item) && OfLevel(item.Type, item.Level - 1) is { } below
                    && !IsPreviousEnvironmentBought(item.Type, below.Level) ? below : null;
        }
    }

    /// <summary>Whether the player has reached this level of the kind, or owns the premium thing of this level.</summary>
    public bool IsPreviousEnvironmentBought(PropertyType type, int level)
    {
        var data = context.DynamicData.Environment[type];
        return data.Current.Level >= level || (OfLevel(type, level) is { IsPremium: true } item && data.OwnedPremiumEnv.Contains(item.ID));
    }

    /// <summary>The button for clothes and vehicles, which depends on the hero's present job. For homes it is the next job.</summary>
    private EnvironmentButton OfRegular(EnvironmentDynamic item, bool canSwitch, bool canPurchase)
    {
        if (Environment.IsCurrent(item))
            return EnvironmentButton.Check;
        if (item.IsPremium)
            return OfPurchase(item);
        if (item.Level < Work.RequiredLevel(item.Type))
            return EnvironmentButton.Check;
        if (canSwitch)
            return EnvironmentButton.Apply;
        return canPurchase ? OfPurchase(item) : EnvironmentButton.Nothing;
    }

    public EnvironmentButton OfHome(EnvironmentDynamic item)
    {
        if (Environment.IsCurrent(item))
            return EnvironmentButton.Check;
        return item.Level >= Work.NextWorkRequiredLevel(item.Type) ? OfPurchase(item) : EnvironmentButton.Nothing;
    }

    public EnvironmentButton OfRelation(EnvironmentDynamic item)
    {
        var step = item.Level - Environment.CurrentLevel(item);
        return step switch
        {
            0 => EnvironmentButton.Check,
            < 0 => EnvironmentButton.Nothing,
            _ => step == 1 || Environment.IsPremiumBought(item) ? OfPurchase(item) : EnvironmentButton.Locked,
        };
    }

    private EnvironmentButton OfPurchase(EnvironmentDynamic item)
    {
        if (IsTooYoung(item))
            return EnvironmentButton.Locked;
        if (item.IsPremium)
            return Environment.IsPremiumBought(item) ? EnvironmentButton.Apply : EnvironmentButton.Store;
        if (item.Type == PropertyType.Home && WhatComesFirst(item) is not null)
            return EnvironmentButton.Locked;
        return item.Cost != 0 ? EnvironmentButton.Price : EnvironmentButton.Free;
    }

    private bool NeedsPreviousLevel(EnvironmentDynamic item) =>
        _requiredPreviousEnvironment && !item.IsPremium && (item.Level < FreeOrderLevel || !item.Prototype.IsIap);

    private EnvironmentPropertyPrototype? OfLevel(PropertyType type, int level) =>
        context.StaticData.Environments.GetByType(type)?.Find(item => item.Level == level);
}
