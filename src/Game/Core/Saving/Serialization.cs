using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>Reads large documents beside the game, so that no frame waits for them.</summary>
public static class Serialization
{
    internal static readonly JsonSerializerSettings Settings = new()
    {
        // Type names in a document are for its readers; nothing obeys them.
        TypeNameHandling = TypeNameHandling.None,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateParseHandling = DateParseHandling.None,

        // Local times come back as the same numbers, in whatever time zone the player opens the game.
        DateTimeZoneHandling = DateTimeZoneHandling.Unspecified,
    };

    /// <summary>The object that the text describes. What can't be read is an error for the caller.</summary>
    public static Task<T?> DeserializeJsonObjectAsync<T>(string data) =>
        Flow.OnWorker(() => JsonConvert.DeserializeObject<T>(data, Settings));
}
