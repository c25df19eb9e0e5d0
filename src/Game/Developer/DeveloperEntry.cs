using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Tovlin.Developer;

/// <summary>
/// Gives a method a button on the <see cref="Workbench"/>, even if its name doesn't show that it is for developers. A class with this
/// attribute is a tool that the game never creates; the workbench creates one.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
public sealed class DeveloperEntryAttribute : Attribute;

/// <summary>A method that a developer starts by hand: a button, and a field for each of its arguments.</summary>
internal sealed class DeveloperEntry(MethodInfo method)
{
    private const int ArgumentWidth = 110;
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, MethodInfo[]> EntriesByType = new();

    private readonly object?[] _arguments = Array.ConvertAll(method.GetParameters(), FirstValue);
    private string? _result;
    private string? _failure;

    /// <summary>
    /// The developer methods of a type: marked ones, those whose names begin with "_", and public ones that begin or end with "Test".
    /// </summary>
    public static MethodInfo[] Of(Type type) => EntriesByType.GetOrAdd(type, static type =>
    [
        .. type.GetMethods(Declared).Where(IsEntry).Concat(type.BaseType is { } inherited ? Of(inherited) : [])
            .DistinctBy(method => method.GetBaseDefinition()),
    ]);

    public static bool CanCall(MethodInfo method) =>
        !method.ContainsGenericParameters && method.GetParameters().All(p => p.HasDefaultValue || HasField(p.ParameterType));

    public void Inspect(object? target, string? caption = null)
    {
        if ((caption ?? $"{method.Name}()").TaviLabel().ClickUnFocus())
            Call(target).Forget();
        tavi.Nl();
        foreach (var parameter in method.GetParameters().Where(p => HasField(p.ParameterType)))
        {
            " ".TaviLabel(16).Write();
            parameter.Name.TaviLabel(ArgumentWidth).Write();
            _arguments[parameter.Position] = Edit(_arguments[parameter.Position]);
            tavi.Nl();
        }

        _result?.TaviLabel().WriteHint();
        _failure?.TaviLabel().WriteWarning();
    }

    /// <summary>Draws a field for a plain value. Returns the value that stands in it.</summary>
    public static object? Edit(object? value) => value switch
    {
        int number => tavi.Edit(ref number) ? number : value,
        long number => tavi.Edit(ref number) ? number : value,
        float number => tavi.Edit(ref number) ? number : value,
        double number => tavi.Edit(ref number) ? number : value,
        bool isOn => tavi.Toggle(ref isOn) ? isOn : value,
        Enum member => tavi.Select(ref member, Enum.GetValues(member.GetType()).Cast<Enum>().ToList(), allowInsert: false) ? member : value,
        _ => (value as string ?? "") is var text && tavi.Edit(ref text) ? text : value,
    };

    private static bool IsEntry(MethodInfo method) =>
        !method.IsSpecialName && !method.IsAssembly && CanCall(method) && method.DeclaringType!.Assembly != typeof(World).Assembly
        && (method.Name.StartsWith('_') || method.IsDefined(typeof(DeveloperEntryAttribute))
            || (method.IsPublic && IsTestName(method.Name)));

    private static bool IsTestName(string name) =>
        name.StartsWith("Test", StringComparison.OrdinalIgnoreCase) || name.EndsWith("Test", StringComparison.Ordinal);

    private static bool HasField(Type type) => type.IsEnum || Type.GetTypeCode(type)
        is TypeCode.String or TypeCode.Int32 or TypeCode.Int64 or TypeCode.Single or TypeCode.Double or TypeCode.Boolean;

    internal static object? FirstValue(ParameterInfo parameter) => parameter switch
    {
        { HasDefaultValue: true } => parameter.DefaultValue,

        // The first member of most enums is "None", which is no use as an argument.
        { ParameterType.IsEnum: true } => Enum.GetValues(parameter.ParameterType).Cast<Enum>().MinBy(member => $"{member}" == "None"),
        { ParameterType.IsValueType: true } => Activator.CreateInstance(parameter.ParameterType),
        _ => "",
    };

    /// <summary>Calls the method, waits for its task or routine, and keeps the result or the failure for the page.</summary>
    private async Task Call(object? target)
    {
        (_result, _failure) = (null, null);
        try
        {
            var result = method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, _arguments, null);
            if (result is IEnumerator routine)
                result = new TimedCoroutine(routine, logUnoptimizedSections: false, method.Name).StartTask();
            if (result is Task task)
            {
                await task;
                result = method.ReturnType.GetProperty(nameof(Task<>.Result))?.GetValue(task);
            }

            _result = result is null ? null : $"= {result}";
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            _failure = e.Message;
            Log.Exception(e, $"{method.DeclaringType?.Name}.{method.Name}", target);
        }
    }
}
