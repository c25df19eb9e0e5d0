using System.Globalization;

namespace Tovlin.Simulation.Conditions;

/// <summary>A condition that looks at the state of the game.</summary>
public abstract class GameCondition : ICondition
{
    protected Context Context { get; private set; } = null!;

    protected DynamicData State => Context.DynamicData;

    public void Init(Context context, object? value)
    {
        Context = context;
        Read(value);
    }

    public abstract bool CheckCondition();

    protected virtual void Read(object? value)
    {
    }

    /// <summary>
    /// The value as the table has it. For a recommended game it is taken out of the record that also holds the game's id.
    /// </summary>
    protected static object? Plain(object? value) => value is TimeFromActivateCondition.ConditionData data ? data.Value : value;

    /// <summary>The table's value as text. A missing value is an error.</summary>
    protected string Text(object? value) =>
        Convert.ToString(Plain(value) ?? throw new FormatException($"{GetType().Name} needs a value"), CultureInfo.InvariantCulture)!;

    protected int Number(object? value) =>
        IsNumber(value, out var number) ? number : throw new FormatException($"{GetType().Name}: \"{value}\" is no whole number");

    protected bool IsNumber(object? value, out int number) =>
        int.TryParse(Text(value), NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}

/// <summary>A condition that compares something with an amount.</summary>
public abstract class AmountCondition : GameCondition
{
    protected float Amount { get; private set; }

    protected override void Read(object? value) => Amount = float.TryParse(Text(value), CultureInfo.InvariantCulture, out var amount)
        ? amount
        : throw new FormatException($"{GetType().Name}: \"{value}\" is no number");
}

/// <summary>A condition that compares something with a count.</summary>
public abstract class CountCondition : GameCondition
{
    protected int Needed { get; private set; }

    protected override void Read(object? value) => Needed = Number(value);
}

/// <summary>A condition that compares something with a count, and keeps its default count when the table has no number.</summary>
public abstract class TolerantCountCondition(int usual) : GameCondition
{
    public int Count { get; set; } = usual;

    protected override void Read(object? value) => Count = IsNumber(value, out var count) ? count : Count;
}
