/*
 * Turns one game event into the record that is both sent and saved. The public constructor stamps
 * it with a time, an id and the user, filters the parameters, copies the known ones into fields of
 * their own and writes the whole filtered dictionary as JSON into Parameters. Records from the
 * saved queue are created by the private constructor instead and then filled by Json.NET.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Tovlin.Analytics.Backends;

/// <summary>An event with its time and parameters, in the format of both the request and the saved queue.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class OrvanelAnalyticData
{
    /// <summary>
    /// Seven digits of the second and the offset are written, as in 12:30:00.0000000+02:00.
    /// </summary>
    private const string TimeFormat = @"yyyy-MM-ddTHH\:mm\:ss.fffffffzzz";

    [JsonProperty("installed_at")] public string? InstallTime;
    [JsonProperty("created_at")] public string CreatedTime = "";
    [JsonProperty("event")] public string Name = "";
    [JsonProperty("user_id")] public string UserId = "";
    [JsonProperty("body")] public string Parameters = "";
    [JsonProperty("uuid")] public string Uid = "";
    [JsonProperty("seq")] public int Sequence;
    [JsonProperty("bal")] public string? Bal;
    [JsonProperty("os")] public string? OS;
    [JsonProperty("network")] public string? Network;
    [JsonProperty("country")] public string? Country;
    [JsonProperty("app_ver")] public string? AppVersion;
    [JsonProperty("lvl")] public int JobLevel;
    [JsonProperty("xp")] public int Xp;
    [JsonProperty("age")] public int Age;
    [JsonProperty("time_in_game")] public long TimeInGame;
    [JsonProperty("session_number")] public long SessionNumber;
    [JsonProperty("paying")] public int Paying;

    /// <summary>
    /// Not serialized, so an event that is loaded after a restart has no callback to run.
    /// </summary>
    private readonly Action<bool>? _callback;

    public OrvanelAnalyticData(string name, int sequence, Dictionary<string, object?>? parameters, Action<bool>? callback = null)
    {
        (Name, Sequence, _callback) = (name, sequence, callback);
        CreatedTime = Format(Time.LocalNow);
        Uid = Guid.NewGuid().ToString();
        UserId = World.Current.Device.Id;
        // The filter also makes a copy, so the dictionary shared with other implementations stays
        // unchanged. A null dictionary gives an empty body.
        var body = (parameters ?? []).Where(p => p.Key.Length > 0 && p.Value is not null).ToDictionary();
        FillCustomFields(body);
        Parameters = JsonConvert.SerializeObject(body);
    }

    /// <summary>
    /// Lets Json.NET restore a saved event with its stored time and Uid, without stamping it anew.
    /// </summary>
    [JsonConstructor]
    private OrvanelAnalyticData()
    {
    }

    public void ApplyResult(bool isAccepted) => _callback?.Invoke(isAccepted);

    public override string ToString() => $"Name: {Name}, DateTime: {CreatedTime}, Uid: {Uid}";

    /// <summary>Formats a time with the offset of the player's time zone.</summary>
    private static string Format(DateTime time)
    {
        // DateTimeOffset throws if the offset contradicts the Kind of the time, so the Kind is
        // removed first.
        var wall = DateTime.SpecifyKind(time, DateTimeKind.Unspecified);
        // UTC times get the offset zero. So do the years 1 and 9999, where an offset could leave
        // the valid range: the first hour of year 1 at +02:00 would lie before year 1 in UTC.
        var hasOffset = time.Kind != DateTimeKind.Utc && time.Year is > 1 and < 9999;
        var offset = hasOffset ? World.Current.Clock.Device.Zone.GetUtcOffset(wall) : TimeSpan.Zero;
        return new DateTimeOffset(wall, offset).ToString(TimeFormat, CultureInfo.InvariantCulture);
    }

    private void FillCustomFields(Dictionary<string, object?> body)
    {
        // A DateTime gets the same format as CreatedTime. Another value is taken over as text, and
        // a missing one gives null.
        InstallTime = body.GetValueOrDefault(AnalyticParams.InstallTime) is DateTime date
            ? Format(date)
            : TextOf(AnalyticParams.InstallTime);
        Bal = TextOf(AnalyticParams.BalanceVer);
        OS = TextOf(AnalyticParams.DeviceOS);
        Network = TextOf(AnalyticParams.Network);
        Country = TextOf(AnalyticParams.CountryCode);
        AppVersion = TextOf(AnalyticParams.AppVer);
        JobLevel = NumberOf<int>(AnalyticParams.JobLevel);
        Xp = NumberOf<int>(AnalyticParams.Xp);
        Age = NumberOf<int>(AnalyticParams.Age);
        TimeInGame = NumberOf<long>(AnalyticParams.TimeInGame);
        SessionNumber = NumberOf<long>(AnalyticParams.SessionNumber);
        Paying = NumberOf<int>(AnalyticParams.Paying);

        string? TextOf(string key) => body.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

        // Parsing the text accepts values of different number types: a long 12 gives 12. A missing
        // key, 3.5 or a number too large for T gives 0.
        T NumberOf<T>(string key)
            where T : struct, IParsable<T> => T.TryParse(TextOf(key), CultureInfo.InvariantCulture, out var number) ? number : default;
    }
}

/// <summary>The saved queue of events.</summary>
public sealed class OrvanelAnalyticSave
{
    public List<OrvanelAnalyticData>? Events;
}
