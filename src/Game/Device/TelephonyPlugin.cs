namespace Tovlin.Device;

/// <summary>Tells the country of the device. A desktop has no telephone, so the region of its system is used.</summary>
public sealed class TelephonyPlugin
{
    /// <summary>The class that tells the country on a phone.</summary>
    public const string PluginName = "com.orvanel.telephony.plugin.TelephonyHelper";

    private string? _region;

    public static TelephonyPlugin Instance => World.Current.Slot<TelephonyPlugin>();

    /// <summary>
    /// The country code for the region tests. The first test asks the device for it, unless the adverts have set it before.
    /// </summary>
    public static string? Region
    {
        get => Instance._region;
        set => Instance._region = value;
    }

    public static bool IsSandbox() => false;

    /// <summary>Asks the device again. Returns null if it doesn't know its country.</summary>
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
