namespace Tovlin.Engine.Views;

/// <summary>
/// Marks a private field or a property that is filled from the template. Public fields need no mark: those for a scene object, a placement,
/// a component or a list of these are filled by name.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute : Attribute;

/// <summary>Excludes a public field from being filled by the template, because code sets it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotWiredAttribute : Attribute;

/// <summary>
/// For classes whose fields name parts of the whole view. Their fields are also filled from below objects that have wired fields
/// themselves, where the search otherwise stops.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FindsAnywhereAttribute : Attribute;

/// <summary>Adds a component to every element with this name: <c>[ComesWith("button")]</c> adds it to each <c>&lt;button&gt;</c>.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ComesWithAttribute(string element) : Attribute
{
    public string Element { get; } = element;
}
