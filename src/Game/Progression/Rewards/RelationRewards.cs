using Newtonsoft.Json;

namespace Tovlin.Progression.Rewards;

[Needs(typeof(RelationHub))]
public sealed class RelationReward : RewardBase
{
    private Cell _cell = null!;

    public override void Apply()
    {
        var relation = Api.Relation.AddRelation(_cell.Id);
        if (relation is not null && _cell.Tag.IsValid())
            Api.Relation.ReplaceTag(relation, _cell.Tag);
    }

    protected override void Read(object? data)
    {
        _cell = JsonConvert.DeserializeObject<Cell>(Text(data)) ?? throw new FormatException("a relation needs an id");
        var title = Context.StaticData.Environments.RelationshipPrototypes.Data.GetValueOrDefault(_cell.Id)?.Title;
        Info = new RewardInfoBase(title ?? "", "Relations", 0.01f);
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
        _id = Text(data);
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
        _id = Text(data);
        Info = new RewardInfoBase("", "Relations", 1);
    }
}
