/*
 * Turns table values into changes of the player's relations. Initialize runs Read, which fills the
 * fields and Info, and a later Apply() fetches the hub and hands it to the subclass's Apply(hub).
 * Apply() is sealed, so a subclass gets its hub only through that check. Relation JSON that can't
 * be read leaves an empty cell, and granting it changes nothing.
 */
using Newtonsoft.Json;

namespace Tovlin.Progression.Rewards;

/// <summary>A reward about a friend or partner. It does nothing while relations are switched off.</summary>
public abstract class RelationRewardBase : RewardBase
{
    /// <summary>
    /// Looks for the hub when the reward is granted, not when it is created, so a reward made while
    /// relations were off still works if they are on by then.
    /// </summary>
    public sealed override void Apply()
    {
        if (Api.Relation is { } hub)
            Apply(hub);
        else
            Log.Info($"{GetType().Name} is skipped: relations are not switched on");
    }

    protected abstract void Apply(RelationHub hub);
}

/// <summary>Adds a person, who can be a friend or a partner at once.</summary>
public sealed class RelationReward : RelationRewardBase
{
    private Cell? _cell;

    protected override void Apply(RelationHub hub)
    {
        if (_cell is null)
            return;
        // The result can be null, and then there is nothing to tag.
        var relation = hub.AddRelation(_cell.Id);
        if (relation is not null && _cell.Tag.IsValid())
            hub.ReplaceTag(relation, _cell.Tag);
    }

    protected override void Read(object? data)
    {
        _cell = Parse(Written(data));
        // Info isn't set here, but Read doesn't throw, so the reward is still created and its
        // Apply returns early.
        if (_cell is null)
            return;
        var title = Context.StaticData.Environments.RelationshipPrototypes.Data.GetValueOrDefault(_cell.Id)?.Title;
        Info = new RewardInfoBase(title is null ? "" : Text(title), "Relations", 0.01f);
    }

    private static Cell? Parse(string json)
    {
        try
        {
            // JSON without an id parses without an error, so it is thrown here to end in the same
            // log entry and null as broken JSON.
            return JsonConvert.DeserializeObject<Cell>(json) is { Id: not null } cell ? cell : throw new JsonException("it has no id");
        }
        catch (JsonException e)
        {
            Log.Error($"The relation {json} can't be read: {e.Message}");
            return null;
        }
    }

    private sealed record Cell(string Id, string? Tag);
}

/// <summary>Ends the relation with a person.</summary>
public sealed class RelationBreakUpReward : RelationRewardBase
{
    private string _id = "";

    protected override void Apply(RelationHub hub) => hub.BreakUp(_id);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "Relations", -0.01f);
    }
}

/// <summary>Raises the joy of a person, so that the relation lasts.</summary>
public sealed class RelationSaveReward : RelationRewardBase
{
    private const int Joy = 30;

    private string _id = "";

    protected override void Apply(RelationHub hub) => hub.IncreaseJoy(_id, Joy);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "Relations", 1);
    }
}
