using System.Globalization;

namespace Tovlin.Device.Server;

/// <summary>A question about the tables, asked for this device and a build.</summary>
/// <param name="path">Where it goes.</param>
/// <param name="appVersion">This build, unless a developer plays another.</param>
public abstract class OrvanelBalancePrototypesMessage<TResponse>(string path, int appVersion = CurrentBundleVersion.Version)
    : MessageCommand<TResponse>(path)
    where TResponse : ResponseBase, new()
{
    public string device_id = World.Current.Device.Id;
    public string version = appVersion.ToString(CultureInfo.InvariantCulture);

    public override MessageHttpType HttpType => MessageHttpType.Post;

    public override bool NeedsAuth => false;
}

/// <summary>Which tables the server has for this build.</summary>
public sealed class BalanceHashMessage(string path, int appVersion)
    : OrvanelBalancePrototypesMessage<BalanceHashMessage.Response>(path, appVersion)
{
    public sealed class Response : ResponseBase
    {
        public string? Hash;
        public string? Name;
    }
}

/// <summary>Frees this device from the tables that were chosen for it.</summary>
public sealed class BalanceUnlinkMessage(string path) : OrvanelBalancePrototypesMessage<BalanceUnlinkMessage.Response>(path)
{
    public sealed class Response : ResponseBase
    {
        public bool Success;
    }
}

/// <summary>Which sets of tables there are to be tried out.</summary>
public sealed class OrvanelTestPrototypesMessage() : MessageCommand<OrvanelTestPrototypesMessage.Response>("balance")
{
    public sealed record TestPrototype(string ID, string Name);

    public sealed class Response : ResponseBase
    {
        public List<TestPrototype> TestPrototypes = [];
    }
}
