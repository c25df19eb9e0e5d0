/*
 * Keeps the people of the hero's life as live objects in the shared dynamic data, and turns them
 * into saves and back. The load events rebuild the list through OnLoad, PrototypeOf and
 * AddRelation; the save event writes it with OnSave. For an action, GenerateResult gives a result
 * that ApplyResult carries out, and GeneratePostResult may give another for ApplyPostResult. The
 * choice and the amounts come from RelationActionResultManager, while the counts of uses that its
 * conditions read are kept here.
 */
namespace Tovlin.Relations;

/// <summary>The people of this life: their tags, energy, wishes and bonuses, and how these change with the months.</summary>
public sealed class RelationService : IService
{
    private const int _energyPerMonth = 2;
    private const int _maxEnergy = 10;

    private readonly RelationContainer.Dynamic _dynamic;
    private readonly RelationContainer.Events _events;
    private readonly RelationActionResultManager _resultManager;
    private readonly RelationConfig _config;
    private readonly List<RelationshipEnvironmentPrototype> _relationshipEnvironment;

    public RelationService(Context context)
    {
        _dynamic = context.DynamicData.Relation;
        _events = context.Events.Relation;
        // RelationSwitch.SwitchOn sets the configuration just before it creates this service; the
        // other order ends in this exception.
        _config = context.StaticData.Relations.Config ?? throw new InvalidOperationException("Relations have no configuration");
        _relationshipEnvironment = context.StaticData.Environments.RelationshipPrototypes.List;
        _resultManager = new(context, _config);
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>
    /// A null save means a first meeting, with traits from the prototype and full energy. Otherwise
    /// the saved traits win, and the prototype gives what a save lacks, such as the income and the
    /// bonuses.
    /// </summary>
    public Relation AddRelation(RelationPrototype prototype, RelationshipEnvironmentPrototype item, RelationSave? save)
    {
        save ??= FirstMeeting(prototype);
        var level = _config.TagLevels[save.MainTag];
        var relation = new Relation
        {
            Id = prototype.Id,
            Name = prototype.Name,
            Key = item.Key,
            MainTag = save.MainTag,
            Money = save.Money,
            Income = prototype.Income,
            Joy = save.Joy,
            Generosity = save.Generosity,
            Craziness = save.Craziness,
            Affinity = save.Affinity,
            Look = save.Look,
            Energy = save.Energy,
            Interests = save.Interests,
            Log = save.Log,
            Prototype = prototype,
            Environment = item,
            TagLevel = level,
            Bonuses = prototype.Bonuses.ConvertAll(bonus => new RelationBonus { Id = $"{bonus.Type}_{bonus.Value}", Prototype = bonus }),
        };
        // Bonuses are unlocked before the person is added, so that subscribers of RelationAdded
        // already see the right ones.
        UpdateBonus(relation, level);
        AddRelation(relation);
        return relation;
    }

    public void AddRelation(Relation relation)
    {
        // The person must be in the list before UpdateLevel, which counts the list anew for the
        // general level.
        _dynamic.Relations.Add(relation);
        UpdateLevel(relation);
        _events.RelationAdded.OnNext(relation);
    }

    /// <summary>The person whom the configuration has for this row or, if there is none, a random one.</summary>
    public RelationPrototype PrototypeOf(RelationshipEnvironmentPrototype item) =>
        _config.Prototypes.Find(prototype => prototype.Id == item.ID) ?? GenerateConfig(item);

    public RelationPrototype GenerateConfig(RelationshipEnvironmentPrototype item) => new()
    {
        Id = item.ID,
        Name = item.Title,
        Key = item.Key,
        MainTag = Tags.Unknown.Value,
        Joy = 50,
        Income = Chance.Shared.Between(100, 500),
        Craziness = Chance.Shared.Next(1, 99),
        Generosity = Chance.Shared.Next(1, 99),
        Look = Chance.Shared.Next(1, 99),
    };

    public void UpdateLevel(Relation relation)
    {
        // A tag without a level leaves TagLevel as it was. With a BaseLevel of 1 and a tag of
        // level 2, TagLevel becomes 3.
        if (_config.TagLevels.TryGetValue(relation.MainTag, out var level))
            relation.TagLevel = relation.Prototype.BaseLevel + level;
        UpdateGeneralLevel();
    }

    /// <summary>Counts the people who are friends or closer. If there are none, the last number stays.</summary>
    public void UpdateGeneralLevel()
    {
        // The level of the tag counts here without BaseLevel; a tag that has no level counts as 0,
        // so the person is left out.
        if (_dynamic.Relations.Count(relation => _config.TagLevels.GetValueOrDefault(relation.MainTag) > 0) is > 0 and var count)
            _dynamic.Level = count;
    }

    public void ReplaceMainTag(Relation relation, string tag)
    {
        // Read before any change: an unknown tag throws here, and so never gets into a save.
        var level = _config.TagLevels[tag];
        // The tag must be set before UpdateLevel, which reads it from the person.
        // RelationMainTagChanged comes last, so its subscribers see the new level, wish and
        // bonuses.
        relation.MainTag = tag;
        UpdateLevel(relation);
        ResetWish(relation);
        UpdateBonus(relation, level);
        _events.RelationMainTagChanged.OnNext(relation);
    }

    /// <summary>
    /// Works in both directions: a bonus for level 2 opens at level 3 and closes again at level 1.
    /// Callers pass the level of the main tag, without the BaseLevel that Relation.TagLevel
    /// includes.
    /// </summary>
    public void UpdateBonus(Relation relation, int tagLevel) =>
        relation.Bonuses.ForEach(bonus => bonus.Unlocked = tagLevel >= bonus.Prototype.TagLevel);

    public void ResetWish(Relation relation)
    {
        relation.Wish = null;
        _events.RelationWishUpdated.OnNext(relation);
    }

    /// <summary>
    /// A found wish replaces the present one and starts with its full number of months. An unknown
    /// id returns null and leaves the present wish alone.
    /// </summary>
    public RelationWish? AddWish(Relation relation, string id) =>
        _config.Wishes.Find(wish => wish.Id == id) is { } found ? relation.Wish =
            new() { Prototype = found, MonthLeft = found.Months } : null;

    /// <summary>
    /// The result of an action: a special one that is due, or else one by the rules. Null if the player chose nothing or couldn't pay.
    /// </summary>
    public async Task<RelationActionResult?> GenerateResult(Context context, Relation relation, RelationAction action) =>
        ResultOf(_resultManager.GetExtraAction(context, relation, action), relation, "Find Extra Result: ")
        ?? await _resultManager.GetResult(context, relation, action);

    /// <summary>A second result that follows the first one; null if none is due.</summary>
    public Task<RelationActionResult?> GeneratePostResult(Context context, Relation relation, RelationAction action) =>
        Task.FromResult(ResultOf(_resultManager.GetPostAction(context, relation, action), relation, "Find Post Result: "));

    public Task ApplyResult(Context context, Relation relation, RelationAction action, RelationActionResult result)
    {
        var log = relation.Log;
        // Count conditions read this number. With two uses noted and a condition of 3, a check
        // before this call sees 2 and fails; a check after it, as for a post result, sees 3 and
        // holds.
        log.UseCount[action.Type] = log.UseCount.GetValueOrDefault(action.Type) + 1;
        log.Results.TryAdd(action.Type, []);
        log.Results[action.Type][result.Text] = log.Results[action.Type].GetValueOrDefault(result.Text) + 1;
        if (action.EnergyCost > 0)
            SpentEnergy(relation, action.EnergyCost);
        return ApplyPostResult(context, relation, result);
    }

    /// <summary>Gives only the rewards of the result. The action isn't counted and takes no energy.</summary>
    public async Task ApplyPostResult(Context context, Relation relation, RelationActionResult result)
    {
        _ = context;
        // GetResult fills GeneratedRewards, but ResultOf doesn't; for a special result they have
        // to be made with GeneratedReward first. A null list gives nothing.
        foreach (var reward in result.GeneratedRewards ?? [])
            await ApplyReward(relation, reward);
    }

    public RelationGeneratedReward GeneratedReward(Relation relation, RelationActionResultReward reward, float success) =>
        _resultManager.GenerateReward(relation, reward, success);

    public Task ApplyReward(Relation relation, RelationGeneratedReward reward) => _resultManager.ApplyReward(relation, reward);

    public void OnActionApplied(Relation relation, RelationAction action)
    {
        _ = action;
        _events.RelationActionApplied.OnNext(relation);
    }

    public void MonthUpdate()
    {
        // The list itself is walked, so nothing called in this loop may add or remove a person;
        // the enumeration would throw.
        foreach (var relation in _dynamic.Relations)
        {
            relation.Money += relation.Income;
            AddEnergy(relation, _energyPerMonth);
            DecreaseMonthJoy(relation);
            WishMonthUpdate(relation);
        }
    }

    public void YearUpdate()
    {
        foreach (var relation in _dynamic.Relations)
        {
            // Count conditions thus begin at 0 again. ExtraAndPostActionsCompleted stays, so a
            // special result that isn't repeatable doesn't come back in a new year.
            relation.Log.UseCount.Clear();
            relation.Log.Results.Clear();
        }
    }

    /// <summary>
    /// Energy stops at both ends: 9 + 2 gives 10, and 1 - 3 gives 0. SpentEnergy relies on this and
    /// doesn't check whether there is enough.
    /// </summary>
    public void AddEnergy(Relation relation, int value) => relation.Energy = Math.Clamp(relation.Energy + value, 0, _maxEnergy);

    public void SpentEnergy(Relation relation, int value) => AddEnergy(relation, -value);

    public void ResetEnergy(Relation relation) => relation.Energy = _maxEnergy;

    public void DecreaseMonthJoy(Relation relation)
    {
        if (Tags.IsAffecting(relation.MainTag))
            relation.Joy = Math.Clamp(relation.Joy - 1, 0, (int)Relation.MaxValue);
    }

    /// <summary>Counts down the months of a wish. When they are over, the wish stays until the player has seen that he missed it.</summary>
    public void WishMonthUpdate(Relation relation)
    {
        // A wish of 3 months goes to 2, 1 and 0, and is completed at the third update. Completed
        // without Success marks it as missed, and finished wishes aren't counted down further.
        if (relation.Wish is { Success: false, Completed: false } wish)
            wish.Completed = --wish.MonthLeft < 1;
    }

    /// <summary>The sum of the bonuses of all people, not only of the partner.</summary>
    public RelationBonuses GetBonuses()
    {
        var sum = new RelationBonuses();
        foreach (var bonus in _dynamic.Relations.SelectMany(relation => relation.Bonuses).Where(bonus => bonus.Unlocked))
            Add(sum, bonus.Prototype);
        return sum;
    }

    public void UpdateBonuses(RelationBonuses bonuses)
    {
        _dynamic.Bonuses = bonuses;
        _events.RelationBonusesUpdated.OnNext(bonuses);
    }

    /// <summary>
    /// RelationSwitch also sets data.Relation on this event. It subscribed earlier, so this handler
    /// runs after it and the live state wins over the one kept there.
    /// </summary>
    public void OnSave(PersistentData data) => data.Relation = new()
    {
        Relations = _dynamic.Relations.ConvertAll(SaveOf),
        MainId = _dynamic.MainId,
        GiveGiftCount = _dynamic.GiveGiftCount,
        AskMoneyCount = _dynamic.AskMoneyCount,
        SpentTimeTogetherCount = _dynamic.SpentTimeTogetherCount,
        AskMoneyValue = _dynamic.AskMoneyValue,
    };

    public void OnLoad(PersistentData data)
    {
        var saved = data.Relation;
        _dynamic.Relations.Clear();
        // UpdateGeneralLevel doesn't set 0, so without this the number of an earlier life could
        // stay.
        _dynamic.Level = 0;
        foreach (var save in saved.Relations)
        {
            // A saved person whose row is gone is skipped, and is then missing from the next save
            // too.
            if (_relationshipEnvironment.Find(row => row.ID == save.Id) is { } item)
                AddRelation(PrototypeOf(item), item, save);
        }

        _dynamic.MainId = saved.MainId;
        _dynamic.GiveGiftCount = saved.GiveGiftCount;
        _dynamic.AskMoneyCount = saved.AskMoneyCount;
        _dynamic.SpentTimeTogetherCount = saved.SpentTimeTogetherCount;
        _dynamic.AskMoneyValue = saved.AskMoneyValue;
    }

    private static RelationActionResult? ResultOf(ExtraAction? extra, Relation relation, string note)
    {
        if (extra is null)
            return null;
        Log.Info(note + extra.Id);
        // Noted when the result is chosen, not when it is applied; FirstDue then passes over this
        // id. Asking twice can therefore give two different results.
        if (!extra.Repeatable)
            relation.Log.ExtraAndPostActionsCompleted.Add(extra.Id);
        return extra.Result;
    }

    /// <summary>
    /// A type without an arm makes GetBonuses throw as soon as such a bonus is unlocked.
    /// </summary>
    private static void Add(RelationBonuses sum, RelationBonusPrototype bonus) => _ = bonus.Type switch
    {
        RelationBonusType.Money => sum.Money += bonus.Value,
        RelationBonusType.Health => sum.Health += bonus.Value,
        RelationBonusType.Joy => sum.Joy += bonus.Value,
        RelationBonusType.MaxHealth => sum.MaxHealth += bonus.Value,
        RelationBonusType.MaxJoy => sum.MaxJoy += bonus.Value,
        _ => throw new ArgumentOutOfRangeException(nameof(bonus), bonus.Type, null),
    };

    private static RelationSave FirstMeeting(RelationPrototype prototype) => new()
    {
        MainTag = prototype.MainTag,
        Money = prototype.Money,
        Joy = prototype.Joy,
        Generosity = prototype.Generosity,
        Craziness = prototype.Craziness,
        Affinity = prototype.Affinity,
        Look = prototype.Look,
        Interests = prototype.Interests,
        Energy = _maxEnergy,
    };

    /// <summary>
    /// OnLoad finds the person's row by Id. Name, income and bonuses aren't written: they come from
    /// the prototype again, and the main tag decides which bonuses are unlocked.
    /// </summary>
    private static RelationSave SaveOf(Relation relation) => new()
    {
        Id = relation.Id,
        Joy = relation.Joy,
        MainTag = relation.MainTag,
        Energy = relation.Energy,
        Money = relation.Money,
        Generosity = relation.Generosity,
        Craziness = relation.Craziness,
        Affinity = relation.Affinity,
        Look = relation.Look,
        Interests = relation.Interests,
        Log = relation.Log,
    };
}
