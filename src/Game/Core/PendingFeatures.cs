using System.Reflection;

namespace Tovlin.Core;

/// <summary>Says that a class makes no sense before another one is built.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsAttribute(Type feature) : Attribute
{
    public Type Feature { get; } = feature;
}

/// <summary>The one place that asks for [Pending]: what would open, pay or wait for a feature that isn't built is stepped over.</summary>
public static class PendingFeatures
{
    /// <summary>Neither the class nor anything that it needs is still to be built.</summary>
    public static bool IsBuilt(Type type) =>
        !type.IsDefined(typeof(PendingAttribute), inherit: false)
        && type.GetCustomAttributes<NeedsAttribute>(inherit: true).All(need => IsBuilt(need.Feature));
}
