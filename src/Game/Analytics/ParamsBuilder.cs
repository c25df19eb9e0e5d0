/*
 * Gathers event parameters in one dictionary through chained calls. The typed overloads turn their
 * value into text that doesn't depend on the device's culture, and all of them end in the overload
 * for objects, which does the writing.
 */
using System.Globalization;

namespace Tovlin.Analytics;

/// <summary>
/// Collects the parameters of an event. Values are converted to text, except those of type object. A repeated key replaces the earlier
/// value.
/// </summary>
public sealed class ParamsBuilder(Dictionary<string, object?>? dictionary = null)
{
    public const string DEFAULT_FLOAT_FORMAT = "0.00";

    /// <summary>
    /// A dictionary that is passed in is used itself, not copied, so each Add also changes the
    /// caller's dictionary.
    /// </summary>
    public Dictionary<string, object?> Dictionary { get; } = dictionary ?? [];

    /// <summary>
    /// The cast selects the overload for objects; without it, this method would call itself
    /// endlessly. Null becomes an empty text.
    /// </summary>
    public ParamsBuilder Add(string key, string? value) => Add(key, (object)(value ?? ""));

    public ParamsBuilder Add(string key, bool value) => Add(key, value ? "1" : "0");

    public ParamsBuilder Add(string key, int value) => Add(key, (long)value);

    public ParamsBuilder Add(string key, long value) => Add(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Rounds to two decimals: 2.5 becomes "2.50", and 0.004 becomes "0.00".
    /// </summary>
    public ParamsBuilder Add(string key, double value) => Add(key, value.ToString(DEFAULT_FLOAT_FORMAT, CultureInfo.InvariantCulture));

    public ParamsBuilder Add(string key, float value) => Add(key, value.ToString(DEFAULT_FLOAT_FORMAT, CultureInfo.InvariantCulture));

    public ParamsBuilder Add(string key, object? value)
    {
        // A duplicate is reported in the editor only; in either case the new value then replaces
        // the old one.
        if (Dictionary.ContainsKey(key) && World.Current.Device.IsEditor)
            Log.Error($"Duplicate {key} key when creating Analytics Parameters. Check the {AnalyticContainer.Static.Path}");
        Dictionary[key] = value;
        return this;
    }

    /// <summary>
    /// The values are typed as object here, so they are taken over as they are and not converted
    /// again.
    /// </summary>
    public ParamsBuilder Add(ParamsBuilder other)
    {
        foreach (var (key, value) in other.Dictionary)
            Add(key, value);
        return this;
    }

    /// <summary>Adds the parameters that the function returns. If it throws an exception, nothing is added.</summary>
    public ParamsBuilder Add(Func<ParamsBuilder> getter)
    {
        try
        {
            return Add(getter());
        }
        catch (Exception e)
        {
            Log.Exception(e, "gathering the parameters of an event");
            return this;
        }
    }

    public void LogToConsole(AnalyticEventKeyTokens token)
    {
        if (AnalyticService.IsForDevelopers)
            Log.Info($"{token.KEY} event sending with params: " + string.Concat(Dictionary.Select(p => $"{p.Key}: {p.Value}, ")));
    }
}
