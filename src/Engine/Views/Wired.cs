namespace Tovlin.Engine.Views;

/// <summary>
/// Marks a private field (or a property) that a template fills. Public fields need no mark: every public field for a
/// scene object, a placement, a component, or a list of these is filled by its name.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute : Attribute;

/// <summary>Keeps templates away from a public field that code fills while the game runs.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotWiredAttribute : Attribute;

/// <summary>
/// For a class that names parts of the whole view: its fields are also filled from below objects that have wired fields of
/// their own.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FindsAnywhereAttribute : Attribute;

/// <summary>
/// A component that comes with every element of a name: <c>[ComesWith("button")]</c> puts it on each <c>&lt;button&gt;</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ComesWithAttribute(string element) : Attribute
{
    public string Element { get; } = element;
}
