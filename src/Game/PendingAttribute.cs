namespace Tovlin;

/// <summary>
/// Marks what others already call although the feature behind it isn't built yet. Whoever builds the feature takes the
/// mark away; the check lists those that are left.
/// </summary>
/// <param name="missing">What is missing, in plain words.</param>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class PendingAttribute(string missing) : Attribute
{
    public string Missing { get; } = missing;
}
