using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Device.Server;

public enum MessageHttpType
{
    Get = 0,
    Post = 1,
}

public interface IMessage
{
    string Path { get; }
}

/// <summary>Describes what happened in one attempt.</summary>
public sealed class MessageLog
{
    public MessageResponseResultType ResultType;
    public string ResultString = "";

    public void AppendResultString(string text) => ResultString += "\n" + text;
}

/// <summary>A request to the game server, with its answer. The public fields of a derived class are sent along.</summary>
public abstract class Message<T>(string path) : IMessage
    where T : class, IResponse
{
    [JsonIgnore] public virtual string Path { get; } = path;

    [JsonIgnore] public Dictionary<string, string> ManualParameters { get; } = [];

    [JsonIgnore] public virtual MessageHttpType HttpType { get; protected set; }

    [JsonIgnore] public T? ResponseData { get; set; }

    [JsonIgnore] public JObject? JsonResponse { get; set; }

    /// <summary>The text of the last answer.</summary>
    [JsonIgnore] public string Payload { get; set; } = "";

    [JsonIgnore] public MessageResponseResultType ResponseResultType { get; set; }

    [JsonIgnore] public MessageLog MessageLog { get; set; } = new();

    /// <summary>Whether the fields of the message are sent. If not, only the manual parameters are.</summary>
    [JsonIgnore] public virtual bool ContainsAdditionalParameters => true;

    [JsonIgnore] public virtual bool NeedsAuth => true;

    /// <summary>Whether every answer that can be read counts as a success, whatever its code.</summary>
    [JsonIgnore] public virtual bool AllGameCodeSuccess => false;

    public virtual JObject GetRequestData()
    {
        var data = ContainsAdditionalParameters ? JObject.FromObject(this) : [];
        foreach (var (name, value) in ManualParameters)
            data[name] = value;
        return data;
    }
}
