namespace Tovlin.Relations;

/// <summary>Shown when there is a new person or when a person has a wish. If a relation is given, only that person counts.</summary>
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
