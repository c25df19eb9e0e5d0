namespace Tovlin.Screens.Environments;

/// <summary>What stands at the right of a belonging's card.</summary>
public enum EnvironmentButton
{
    /// <summary>It is in use, or the job doesn't ask for so little any more.</summary>
    Check,
    Nothing,

    /// <summary>A pale button; a tap says what comes first.</summary>
    Locked,

    /// <summary>It is owned and can be put to use.</summary>
    Apply,

    /// <summary>It costs money.</summary>
    Price,

    /// <summary>It costs only something every month, or nothing at all.</summary>
    Free,

    /// <summary>It costs real money.</summary>
    Store,
}

/// <summary>Decides what the player can do with a belonging. Food has rules of its own.</summary>
public sealed class EnvironmentButtons(Context context)
{
    /// <summary>From this level on things are no steps of a ladder.</summary>
    private const int BeyondLadder = 99;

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

    /// <summary>The thing that must be had before this one; null when nothing is in the way.</summary>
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
                return IsStepOfLadder(item) && OfLevel(item.Type, item.Level - 1) is { } below
                    && !IsPreviousEnvironmentBought(item.Type, below.Level) ? below : null;
        }
    }

    /// <summary>The player has that level of the kind, or owns its premium thing.</summary>
    public bool IsPreviousEnvironmentBought(PropertyType type, int level)
    {
        var data = context.DynamicData.Environment[type];
        return data.Current.Level >= level || (OfLevel(type, level) is { IsPremium: true } item && data.OwnedPremiumEnv.Contains(item.ID));
    }

    /// <summary>Clothes and vehicles are judged by the present job; homes by the next one.</summary>
    private EnvironmentButton OfRegular(EnvironmentDynamic item, bool canSwitch, bool canPurchase)
    {
        if (Environment.IsCurrent(item))
            return EnvironmentButton.Check;
        if (item.IsPremium)
            return Sale(item);
        if (item.Level < Work.RequiredLevel(item.Type))
            return EnvironmentButton.Check;
        if (canSwitch)
            return EnvironmentButton.Apply;
        return canPurchase ? Sale(item) : EnvironmentButton.Nothing;
    }

    public EnvironmentButton OfHome(EnvironmentDynamic item)
    {
        if (Environment.IsCurrent(item))
            return EnvironmentButton.Check;
        return item.Level >= Work.NextWorkRequiredLevel(item.Type) ? Sale(item) : EnvironmentButton.Nothing;
    }

    public EnvironmentButton OfRelation(EnvironmentDynamic item)
    {
        var step = item.Level - Environment.CurrentLevel(item);
        return step switch
        {
            0 => EnvironmentButton.Check,
            < 0 => EnvironmentButton.Nothing,
            _ => step == 1 || Environment.IsPremiumBought(item) ? Sale(item) : EnvironmentButton.Locked,
        };
    }

    private EnvironmentButton Sale(EnvironmentDynamic item)
    {
        if (IsTooYoung(item))
            return EnvironmentButton.Locked;
        if (item.IsPremium)
            return Environment.IsPremiumBought(item) ? EnvironmentButton.Apply : EnvironmentButton.Store;
        if (item.Type == PropertyType.Home && WhatComesFirst(item) is not null)
            return EnvironmentButton.Locked;
        return item.Cost != 0 ? EnvironmentButton.Price : EnvironmentButton.Free;
    }

    private bool IsStepOfLadder(EnvironmentDynamic item) =>
        _requiredPreviousEnvironment && !item.IsPremium && (item.Level < BeyondLadder || !item.Prototype.IsIap);

    private EnvironmentPropertyPrototype? OfLevel(PropertyType type, int level) =>
        context.StaticData.Environments.GetByType(type)?.Find(item => item.Level == level);
}
