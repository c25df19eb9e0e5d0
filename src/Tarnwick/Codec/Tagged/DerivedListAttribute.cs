namespace Tarnwick.Codec.Tagged;

/// <summary>
/// Lists the subclasses of a base class. Cfg texts refer to them by their position here, so new ones must be added at the end.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DerivedListAttribute(params Type[] types) : Attribute
{
    public List<Type> derivedTypes { get; } = [.. types];
}
