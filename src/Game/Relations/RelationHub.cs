namespace Tovlin.Relations;

[Pending("relations")]
public sealed class RelationHub : PendingHub
{
    public Relation? AddRelation(string id) => null;

    public void ReplaceTag(Relation relation, string tag) => _ = (relation, tag);

    public void BreakUp(string id) => _ = id;

    public void IncreaseJoy(string id, int value) => _ = (id, value);
}
