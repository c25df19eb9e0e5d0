namespace Tarnwick.Codec.Tagged;

/// <summary>The subclasses of a base class. Texts name them by their place here, so new ones go to the end.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DerivedListAttribute(params Type[] types) : Attribute
{
    public List<Type> derivedTypes { get; } = [.. types];
}
