using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tovlin.Engine.Services;

namespace Tovlin.Device.Server;

/// <summary>What was sent, and how long it took.</summary>
public sealed record RequestData(string Uri, string? Json = null, Dictionary<string, string>? FormParameters = null)
{
    /// <summary>How long the last attempt took, in milliseconds.</summary>
    public string Time { get; set; } = "";
}

/// <summary>Turns commands into web requests for one server.</summary>
public sealed class MessageRequestFabric(ServerSetting setting)
{
    public RequestData GetRequestData<T>(Message<T> command)
        where T : class, IResponse
    {
        var data = command.GetRequestData();
        if (command.NeedsAuth)
            data["unique_key"] = "";
        var json = data.ToString(Formatting.None);
        return command.HttpType switch
        {
            MessageHttpType.Post => CreatePostRequest(command.Path, json),
            MessageHttpType.Get => CreateGetRequest(command.Path, json),
            _ => throw new ArgumentOutOfRangeException(nameof(command), command.HttpType, "neither Get nor Post"),
        };
    }

    public RequestData CreateGetRequest(string path, string json)
    {
        var query =
            string.Concat(FieldsOf(json).Select(field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}&"));
        return new($"{setting.Url}{path}?{query}", json);
    }

    public RequestData CreatePostRequest(string path, string json) => new(setting.Url + path, json, FieldsOf(json));

    public WebRequest GetWebRequest<T>(MessageCommand<T> command)
        where T : class, IResponse
    {
        if (command.GetRequest() is { } readyMade)
        {
            command.RequestData = new(readyMade.Address);
            return readyMade;
        }

        var web = World.Current.Web;
        var data = command.RequestData = GetRequestData(command);
        var request = data.FormParameters is { } fields ? web.PostForm(data.Uri, fields) : web.Get(data.Uri);
        if (setting.AcceptEncoding != ServerSetting.EncodingType.None)
            request.Headers["Accept-Encoding"] = setting.AcceptEncoding.ToString().ToLowerInvariant();
        request.Headers["Authorization"] = setting.Authorization;
        return request;
    }

    /// <summary>The members of a JSON object as texts. A text stays as it is; numbers, lists and all else are written as JSON.</summary>
    private static Dictionary<string, string> FieldsOf(string json)
    {
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader).Properties().ToDictionary(
            member => member.Name,
            member => member.Value.Type is JTokenType.String or JTokenType.Null
                ? (string?)member.Value ?? ""
                : member.Value.ToString(Formatting.None));
    }
}
