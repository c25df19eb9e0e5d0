namespace Tovlin.Device.Sounds;

[Pending("music")]
public sealed class MusicService(AudioToolFactory audioToolFactory, RemoteAssetProvider remoteAssetProvider, Context context) : PendingService(audioToolFactory, remoteAssetProvider, context)
{
    public Task Fade(float level) => Task.CompletedTask;

    public Task UnFade() => Task.CompletedTask;
}
