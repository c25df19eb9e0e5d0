/*
 * Answers null for whatever kind is asked, so callers of GetCurrentPrototype must handle a missing
 * row.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("things by their kind")]
public sealed class TypedPrototypeProvider(DynamicData dynamicData, StaticData staticData) : PendingService(dynamicData, staticData)
{
    public EduEnvWorkPrototype? GetCurrentPrototype(PropertyType type) => null;
}
