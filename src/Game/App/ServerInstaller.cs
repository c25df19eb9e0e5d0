using Tovlin.Device.Server;

namespace Tovlin.App;

/// <summary>Makes the executor that sends all commands to the game server.</summary>
public sealed class ServerInstaller
{
    public void Install() => new MessageExecutorService().Initialize();
}
