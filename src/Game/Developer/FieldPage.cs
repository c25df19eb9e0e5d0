using System.Collections;
using System.ComponentModel;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tovlin.Developer;

/// <summary>
/// Shows the fields of any object with their current values. Return writes a typed value into its field, without telling the game.
/// Properties aren't read, because a getter may change something.
/// </summary>
internal sealed class FieldPage(object subject) : ITAVI
{
    /// <summary>Stands for a line break: the text field has one line, but some values have many, such as the levels of the dig.</summary>
    private const string LineBreak = @"\n";
    private const int NameWidth = 150;
    private const int ValueWidth = 170;
    private const int MostRows = 80;
    private const int LeastRowsForSearch = 15;

    private readonly object _subject = subject;
    private string? _openRow;
    private FieldPage? _inner;
    private string _search = "";
    private string? _typedRow;
    private string _typed = "";

    public static bool HasRows(object subject) => RowsOf(subject).Any();

    /// <summary>The fields of a type and of its base classes, as far as these belong to the game.</summary>
    public static IEnumerable<FieldInfo> FieldsOf(Type? type) => type is null || !IsOurs(type)
        ? []
        : FieldsOf(type.BaseType)
            .Concat(type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly));

    /// <summary>
    /// The name of a field, without the angle brackets in which the compiler puts the names of properties and parameters.
    /// </summary>
    public static string NameOf(FieldInfo field) => field.Name.Split(['<', '>'], StringSplitOptions.RemoveEmptyEntries)[0];

    public void Inspect()
    {
        var rows = RowsOf(_subject).ToList();
        if (rows.Find(row => row.Name == _openRow) is { Value: { } value } open && CanEnter(value))
        {
            InspectOpen(open.Name, value);
            return;
        }

        if (rows.Count > LeastRowsForSearch || _search != "")
            "Search".TaviLabel().Edit(ref _search).Nl();
        rows.RemoveAll(row => !row.Name.Contains(_search, StringComparison.OrdinalIgnoreCase));
        foreach (var row in rows.Take(MostRows))
            InspectRow(row);
        if (rows.Count > MostRows)
            $"The search finds {rows.Count - MostRows} more.".TaviLabel().WriteHint();
    }

    private static bool IsOurs(Type type) => AssemblyLayers.Below(typeof(FieldPage).Assembly).Contains(type.Assembly);

    private static bool IsPlain(Type type) => (Nullable.GetUnderlyingType(type) ?? type) is var plain
        && (plain.IsPrimitive || plain.IsEnum || plain == typeof(string) || plain == typeof(DateTime) || plain == typeof(TimeSpan));

    private static bool IsCollection(object value) => value is IEnumerable && value.GetType() is var type
        && (type.IsArray || value is ICollection || type.Namespace == typeof(HashSet<>).Namespace);

    /// <summary>Whether the value is data that can be opened. Services and the scene have sections of their own.</summary>
    private static bool CanEnter(object value) =>
        value is not (IService or IHub or IMortal or Delegate or ValueType) && (IsOurs(value.GetType()) || IsCollection(value));

    private static IEnumerable<Row> RowsOf(object subject) => subject switch
    {
        IDictionary map => map.Keys.Cast<object>().Select(key => new Row($"{key}", map[key], value => map[key] = value)),
        IList list => Enumerable.Range(0, list.Count).Select(i => new Row($"[{i}]", list[i], value => list[i] = value)),
        IEnumerable others when IsCollection(others) => others.Cast<object>().Select((value, i) => new Row($"[{i}]", value, null)),
        _ => FieldsOf(subject.GetType()).Select(field => RowOf(field, subject)).OfType<Row>().DistinctBy(row => row.Name),
    };

    /// <summary>The row of a field. Plain values always have one, others only if they are public.</summary>
    private static Row? RowOf(FieldInfo field, object subject)
    {
        var (name, value) = (NameOf(field), field.GetValue(subject));
        var property = field.IsDefined(typeof(CompilerGeneratedAttribute))
            ? field.DeclaringType!.GetProperty(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            : null;
        if (IsPlain(field.FieldType))
        {
            Action<object?> write = property is { CanWrite: true } ? v => property.SetValue(subject, v) : v => field.SetValue(subject, v);
            return new(name, value ?? (field.FieldType == typeof(string) ? "" : null), field.IsInitOnly ? null : write);
        }

        if (value?.GetType() is { IsGenericType: true } cell && cell.GetGenericTypeDefinition() == typeof(R3.ReactiveProperty<>))
            return RowOfCell(name, value, cell.GetProperty(nameof(R3.ReactiveProperty<>.Value))!);
        return (field.IsPublic || property is not null) && value is not null && CanEnter(value) ? new(name, value, null) : null;
    }

    private static Row RowOfCell(string name, object cell, PropertyInfo content) =>
        new(name, content.GetValue(cell), value => content.SetValue(cell, value));

    private static string TextOf(object? value) => value switch
    {
        null => "NULL",
        string text => text.Replace("\n", LineBreak),
        DateTime date => date.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    private static object? Parse(string text, Type type)
    {
        try
        {
            var value = TypeDescriptor.GetConverter(type).ConvertFromInvariantString(text.Replace(LineBreak, "\n"));
            if (value is not (float or double) || double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture)))
                return value;
        }
        catch (Exception e) when (e is ArgumentException or FormatException or OverflowException)
        {
            // The warning below tells the developer.
        }

        Log.Warn($"\"{text}\" is no {type.Name}.");
        return null;
    }

    private void InspectRow(Row row)
    {
        var name = row.Name.TaviLabel(row.Name, NameWidth);
        if (row.Value is { } inner && CanEnter(inner))
        {
            var label = inner is ICollection { Count: var count } ? $"{row.Name} [{count}]" : row.Name;
            if (!HasRows(inner))
                $"{row.Name}: empty".TaviLabel().Write();
            else if (Workbench.Header(label, isEntered: false))
                _openRow = row.Name;
        }
        else if (row is { Value: { } value, Write: { } write } && IsPlain(value.GetType()))
        {
            name.Write();
            if (value is not (bool or Enum))
                EditText(row.Name, value, write);
            else if (DeveloperEntry.Edit(value) is var picked && !value.Equals(picked))
                write(picked);
        }
        else
        {
            name.Write();
            TextOf(row.Value).TaviLabel().Write();
        }

        tavi.Nl();
    }

    /// <summary>
    /// Shows a field for text. What the developer types stays while the game changes the value, and is dropped when he leaves the field.
    /// </summary>
    private void EditText(string name, object value, Action<object?> write)
    {
        var gui = World.Current.Gui;
        if (gui.NextFieldDraft is null && _typedRow == name)
            _typedRow = null;
        var shown = _typedRow == name ? _typed : TextOf(value);
        var before = shown;
        tavi.Edit(ref shown, ValueWidth);
        if (shown != before)
            (_typedRow, _typed) = (name, shown);
        if (_typedRow != name || !gui.WentDown(Key.Return))
            return;
        _typedRow = null;
        if (Parse(shown, value.GetType()) is { } typed)
            write(typed);
    }

    private void InspectOpen(string name, object value)
    {
        if (!Workbench.Header(name, isEntered: true))
        {
            (_openRow, _inner) = (null, null);
            return;
        }

        // A new life replaces whole records, so the open one may have changed.
        if (!ReferenceEquals(_inner?._subject, value))
            _inner = new(value);
        _inner.Inspect();
    }

    /// <param name="Name">The name of the field, or the key or place in a collection.</param>
    /// <param name="Value">The current value.</param>
    /// <param name="Write">Writes another value; null if the value can only be read.</param>
    private sealed record Row(string Name, object? Value, Action<object?>? Write);
}
