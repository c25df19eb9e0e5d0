namespace Tovlin.Simulation.Environments;

/// <summary>Finds the table rows of a kind: the one that the hero has, and all that there are.</summary>
public sealed class TypedPrototypeProvider(DynamicData dynamicData, StaticData staticData)
{
    /// <summary>
    /// What the hero has of this kind. If he has no such belonging, an item without an id; if he has no job or course, null.
    /// </summary>
    public EduEnvWorkPrototype? GetCurrentPrototype(PropertyType type) => type switch
    {
        PropertyType.Education => dynamicData.Education.Current?.Prototype,
        PropertyType.Work => dynamicData.Work.Current,
        _ when type.IsEnvironment() => dynamicData.Environment[type].Current.Prototype,
        _ => null,
    };

    public List<EduEnvWorkPrototype>? GetPropertyPrototypes(PropertyType type) => type switch
    {
        PropertyType.Education => [.. staticData.Education.Repository.List],
        PropertyType.Work => [.. staticData.Work.Repository.List],
        _ => staticData.Environments.GetByType(type) is { } list ? [.. list] : null,
    };
}
