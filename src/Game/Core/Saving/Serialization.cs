using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>Reads large documents in the background, so that no frame waits for them.</summary>
public static class Serialization
{
    internal static readonly JsonSerializerSettings Settings = new()
    {
        // Type names are written for people who read the document. The game ignores them.
        TypeNameHandling = TypeNameHandling.None,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateParseHandling = DateParseHandling.None,

        // Local times keep their numbers, in whatever time zone the player opens the game.
        DateTimeZoneHandling = DateTimeZoneHandling.Unspecified,
    };

    /// <summary>The object that the text describes. Throws if the text can't be read.</summary>
    public static Task<T?> DeserializeJsonObjectAsync<T>(string data) =>
        Flow.OnWorker(() => JsonConvert.DeserializeObject<T>(data, Settings));
}
