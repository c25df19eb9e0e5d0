using System.Globalization;

namespace Tovlin.Device.Server;

/// <summary>A request about the tables, for this device and one build.</summary>
/// <param name="path">The path on the server.</param>
/// <param name="appVersion">The number of this build, unless a developer asks for another one.</param>
public abstract class OrvanelBalancePrototypesMessage<TResponse>(string path, int appVersion = CurrentBundleVersion.Version)
    : MessageCommand<TResponse>(path)
    where TResponse : ResponseBase, new()
{
    public string device_id = World.Current.Device.Id;
    public string version = appVersion.ToString(CultureInfo.InvariantCulture);

    public override MessageHttpType HttpType => MessageHttpType.Post;

    public override bool NeedsAuth => false;
}

/// <summary>Asks which tables the server has for this build.</summary>
public sealed class BalanceHashMessage(string path, int appVersion)
    : OrvanelBalancePrototypesMessage<BalanceHashMessage.Response>(path, appVersion)
{
    public sealed class Response : ResponseBase
    {
        public string? Hash;
        public string? Name;
    }
}

/// <summary>Asks the server to forget which tables it has chosen for this device.</summary>
public sealed class BalanceUnlinkMessage(string path) : OrvanelBalancePrototypesMessage<BalanceUnlinkMessage.Response>(path)
{
    public sealed class Response : ResponseBase
    {
        public bool Success;
    }
}

/// <summary>Asks which sets of tables can be tried out.</summary>
public sealed class OrvanelTestPrototypesMessage() : MessageCommand<OrvanelTestPrototypesMessage.Response>("balance")
{
    public sealed record TestPrototype(string ID, string Name);

    public sealed class Response : ResponseBase
    {
        public List<TestPrototype> TestPrototypes = [];
    }
}
