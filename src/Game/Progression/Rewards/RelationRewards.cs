using Newtonsoft.Json;

namespace Tovlin.Progression.Rewards;

[Needs(typeof(RelationHub))]
public sealed class RelationReward : RewardBase
{
    private Cell? _cell;

    public override void Apply()
    {
        if (_cell is null)
            return;
        var relation = Api.Relation.AddRelation(_cell.Id);
        if (relation is not null && _cell.Tag.IsValid())
            Api.Relation.ReplaceTag(relation, _cell.Tag);
    }

    protected override void Read(object? data)
    {
        _cell = Parse(Written(data));
        if (_cell is null)
            return;
        var title = Context.StaticData.Environments.RelationshipPrototypes.Data.GetValueOrDefault(_cell.Id)?.Title;
        Info = new RewardInfoBase(title is null ? "" : Text(title), "Relations", 0.01f);
    }

    private static Cell? Parse(string json)
    {
        try
        {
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

[Needs(typeof(RelationHub))]
public sealed class RelationBreakUpReward : RewardBase
{
    private string _id = "";

    public override void Apply() => Api.Relation.BreakUp(_id);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "Relations", -0.01f);
    }
}

[Needs(typeof(RelationHub))]
public sealed class RelationSaveReward : RewardBase
{
    private const int Joy = 30;

    private string _id = "";

    public override void Apply() => Api.Relation.IncreaseJoy(_id, Joy);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "Relations", 1);
    }
}
