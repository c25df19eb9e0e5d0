namespace Tovlin.Simulation.Money;

/// <summary>An amount of one currency. Loading replaces these objects, so keep a reference to the container instead.</summary>
public class BaseCurrency(double value = 0)
{
    public virtual CurrencyType Type => CurrencyType.None;

    public double Value { get; set; } = value;

    /// <summary>A name of the amount. The game sets none.</summary>
    public string? Key { get; set; }

    public bool IsEnough(double value) => value <= Value;

    /// <summary>Adds to the amount and returns the new one. A value that isn't above 0 is refused.</summary>
    public double Add(double value)
    {
        if (!(value > 0))
        {
            Log.Error($"BaseCurrency Add value is negative or 0: {value}");
            return Value;
        }

        if (value < double.MaxValue - Value)
            return Value += value;
        Log.Warn("BaseCurrency.Add: Attempted to exceed double.MaxValue. Value set to double.MaxValue.");
        return Value = double.MaxValue;
    }

    /// <summary>Subtracts from the amount, down to 0, and returns the new one.</summary>
    public double Spent(double value)
    {
        if (value > 0)
            return Value = Math.Max(Value - value, 0);
        Log.Error($"BaseCurrency Spent value is negative or 0 {value}");
        return Value;
    }

    public double Set(double value) => Value = value;
}

public sealed class MoneyCurrency(double value = 0) : BaseCurrency(value)
{
    public override CurrencyType Type => CurrencyType.Money;
}

public sealed class StarCurrency(double value = 0) : BaseCurrency(value)
{
    public override CurrencyType Type => CurrencyType.Star;
}

public sealed class TicketCurrency(double value = 0) : BaseCurrency(value)
{
    public override CurrencyType Type => CurrencyType.Ticket;
}

/// <summary>An amount of a currency as text, as a table has it.</summary>
public sealed class CurrencyPrototype
{
    public string Type = "";
    public string Value = "";
}
