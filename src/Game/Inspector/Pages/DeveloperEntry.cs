/*
 * Finds the methods of a type that a developer may start by hand, and draws each as a button with
 * a field for every argument that can be edited. The methods found are cached per type in a static
 * dictionary. An instance belongs to one method and holds its argument values between passes, so
 * callers have to keep it: a new one starts again from the defaults. Inspect fills the values, and
 * Call passes them to the method.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tovlin.Inspector.Pages;

/// <summary>Gives a method a button on the <see cref="Workbench"/>, when its name doesn't say that it is for developers.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DeveloperEntryAttribute : Attribute;

/// <summary>A method that a developer starts by hand: a button, and a field for each of its arguments.</summary>
internal sealed class DeveloperEntry(MethodInfo method)
{
    /// <summary>
    /// DeclaredOnly, because Of climbs the base types itself; that also reaches their private
    /// methods, which reflection on the derived type leaves out.
    /// </summary>
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>
    /// A type's own methods stand before the inherited ones, so of an overridden method the most
    /// derived version is kept.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> Known = new();

    /// <summary>
    /// Indexed by parameter position. A parameter without a field keeps its default here and is
    /// passed unchanged.
    /// </summary>
    private readonly object?[] _arguments = Array.ConvertAll(method.GetParameters(), FirstValue);

    /// <summary>Marked methods, those whose names begin with "_", and public ones that begin or end with "Test".</summary>
    public static MethodInfo[] Of(Type type) => Known.GetOrAdd(type, static type =>
    [
        .. type.GetMethods(Declared).Where(IsEntry).Concat(type.BaseType is { } inherited ? Of(inherited) : [])
            .DistinctBy(method => method.GetBaseDefinition()),
    ]);

    public static bool CanCall(MethodInfo method) =>
        !method.ContainsGenericParameters && method.GetParameters().All(p => p.HasDefaultValue || HasField(p.ParameterType));

    public void Inspect(object? target, string? caption = null)
    {
        // The button comes before the fields, so a click uses the values left by earlier passes.
        if ((caption ?? $"{method.Name}()").TaviLabel().ClickUnFocus())
            Call(target);
        foreach (var parameter in method.GetParameters().Where(p => HasField(p.ParameterType)))
            _arguments[parameter.Position] = Edit(parameter.Name.TaviLabel(), _arguments[parameter.Position]);
        tavi.Nl();
    }

    /// <summary>
    /// IsSpecialName keeps out property accessors and operators, IsAssembly internal methods, and
    /// the assembly check whatever the engine's base classes declare.
    /// </summary>
    private static bool IsEntry(MethodInfo method) =>
        !method.IsSpecialName && !method.IsAssembly && CanCall(method) && method.DeclaringType!.Assembly != typeof(World).Assembly
        && (method.Name.StartsWith('_') || method.IsDefined(typeof(DeveloperEntryAttribute))
            || (method.IsPublic && IsTestName(method.Name)));

    /// <summary>
    /// Only the prefix ignores case: "testLoad" and "LoadTest" match, but "Latest" doesn't.
    /// </summary>
    private static bool IsTestName(string name) =>
        name.StartsWith("Test", StringComparison.OrdinalIgnoreCase) || name.EndsWith("Test", StringComparison.Ordinal);

    private static bool HasField(Type type) => type.IsEnum || Type.GetTypeCode(type)
        is TypeCode.String or TypeCode.Int32 or TypeCode.Int64 or TypeCode.Single or TypeCode.Double or TypeCode.Boolean;

    private static object? FirstValue(ParameterInfo parameter) => parameter switch
    {
        { HasDefaultValue: true } => parameter.DefaultValue,
        { ParameterType.IsValueType: true } => Activator.CreateInstance(parameter.ParameterType),
        _ => "",
    };

    /// <summary>
    /// The value's runtime type picks the field. A string whose default is null is shown as empty
    /// text and stays null until it is edited.
    /// </summary>
    private static object? Edit(TextLabel name, object? value) => value switch
    {
        int number => name.Edit(ref number) ? number : value,
        long number => name.Edit(ref number) ? number : value,
        float number => name.Edit(ref number) ? number : value,
        double number => name.Edit(ref number) ? number : value,
        bool isOn => name.Toggle(ref isOn) ? isOn : value,
        Enum member => name.Select(ref member, Enum.GetValues(member.GetType()).Cast<Enum>().ToList(), allowInsert: false) ? member : value,
        _ => (value as string ?? "") is var text && name.Edit(ref text) ? text : value,
    };

    /// <summary>
    /// DoNotWrapExceptions lets the catch see the method's own exception. A returned task is not
    /// awaited here, and for a static method the target is ignored.
    /// </summary>
    private void Call(object? target)
    {
        var doing = $"{method.DeclaringType?.Name}.{method.Name}";
        try
        {
            (method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, _arguments, null) as Task)?.Forget(doing);
        }
        catch (Exception e)
        {
            Log.Exception(e, doing, target);
        }
    }
}
