namespace Tovlin.Relations;

/// <summary>Somebody wants to be met, or has a wish. Given a relation, it asks about that one only.</summary>
public sealed class RelationAlert : IAlertState
{
    private RelationContainer.Dynamic _dynamic = null!;

    public void Initialize(Context context) => _dynamic = context.DynamicData.Relation;

    public AlertStateType GetAlertState(object? param = null)
    {
        var people = param is Relation one ? [one] : _dynamic.Relations;
        if (people.Exists(relation => relation.MainTag == Tags.Unknown.Value))
            return AlertStateType.New;
        return people.Exists(relation => relation.Wish is not null) ? AlertStateType.Update : AlertStateType.None;
    }
}
