using R3;

namespace Tovlin.App.Data;

public enum CurrencyType
{
    None = 0,
    Money = 1,
    Star = 2,
    Ticket = 3,
}

/// <summary>A change of a currency, and the amount after it.</summary>
public sealed record CurrencyUpdatedDate(CurrencyType Type, double DiffValue, double CurrentValue);

public sealed class CurrencyEvents
{
    public Subject<CurrencyUpdatedDate> OnCurrencyUpdated = new();
}
