using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Device.Server;

/// <summary>Which tables the server has for this build.</summary>
public sealed class BalanceHashMessage(string path, int appVersion) : MessageCommand<BalanceHashMessage.Response>(path)
{
    public string device_id = World.Current.Device.Id;
    public string version = appVersion.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public override MessageHttpType HttpType => MessageHttpType.Post;

    public override bool NeedsAuth => false;

    public sealed class Response : ResponseBase
    {
        public string? Hash;
        public string? Name;
    }
}

/// <summary>All tables in one answer, a member for each.</summary>
public sealed class BalanceMessage(string path, int appVersion) : MessageCommand<BalanceMessage.Response>(path)
{
    public string device_id = World.Current.Device.Id;
    public string version = appVersion.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public override MessageHttpType HttpType => MessageHttpType.Post;

    public override bool NeedsAuth => false;

    public sealed class Response : ResponseBase
    {
        [JsonExtensionData]
        public Dictionary<string, JToken> Members = [];
    }
}
