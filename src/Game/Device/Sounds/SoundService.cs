namespace Tovlin.Device.Sounds;

[Pending("sounds")]
public sealed class SoundService(AudioToolFactory factory, ScriptableAudioTool clips, Context context)
    : PendingService(factory, clips, context), ISoundService
{
    public void Play(string key)
    {
    }
}
