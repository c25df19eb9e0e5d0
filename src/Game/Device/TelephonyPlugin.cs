namespace Tovlin.Device;

/// <summary>The country in which the device is at home. A desktop has no telephone; the region of its system stands in.</summary>
public sealed class TelephonyPlugin
{
    /// <summary>The class that answers on a phone.</summary>
    public const string PluginName = "com.orvanel.telephony.plugin.TelephonyHelper";

    private string? _region;

    public static TelephonyPlugin Instance => World.Current.Slot<TelephonyPlugin>();

    /// <summary>The code that the region tests go by. The first of them asks for it, unless the adverts have told it before.</summary>
    public static string? Region
    {
        get => Instance._region;
        set => Instance._region = value;
    }

    public static bool IsSandbox() => false;

    /// <summary>Asks the device anew. None when it doesn't say.</summary>
    public string? GetCountryCode()
    {
        Log.Info("!!!TRY GET COUNTRY CODE");
        var code = World.Current.Device.CountryCode is { Length: > 0 } known ? known : null;
        Log.Info("!!!GetCountryCode - " + code);
        return code;
    }

    public bool IsRegion(IReadOnlyCollection<string>? regions) =>
        regions is { Count: > 0 } && CachedRegion() is { } code && regions.Contains(code, StringComparer.OrdinalIgnoreCase);

    public bool IsRegion(string region) => IsRegion([region]);

    public bool IsRuRegion() => IsRegion("ru");

    private string? CachedRegion() => _region ??= GetCountryCode();
}
