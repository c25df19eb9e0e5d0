namespace Tovlin.Core;

/// <summary>
/// Marks a class whose feature is not built yet: it exists so that its neighbours can be. <c>./check</c> lists what is left,
/// and whatever opens, pays or waits for a marked class is stepped over.
/// </summary>
/// <param name="missing">What is missing, in plain words.</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PendingAttribute(string missing) : Attribute
{
    public string Missing { get; } = missing;
}
