namespace Tovlin.Device.Sounds;

[Pending("sounds")]
public sealed class ScriptableAudioTool(string address, RemoteAssetService assets)
{
    public string Address { get; } = address;

    public RemoteAssetService Assets { get; } = assets;
}
