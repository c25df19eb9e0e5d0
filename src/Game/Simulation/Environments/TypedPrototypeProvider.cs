namespace Tovlin.Simulation.Environments;

/// <summary>What the character has of a kind, and what there is of it.</summary>
public sealed class TypedPrototypeProvider(DynamicData dynamicData, StaticData staticData)
{
    /// <summary>An item without an id when there is nothing of a kind of belongings; null for no job or course.</summary>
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
