namespace Tovlin.Device.Sounds;

[Pending("sounds and music")]
public sealed class AudioHub : PendingHub
{
    public void PlayGameMusics(float volume) => _ = volume;

    public void Play(string path, float volume = 1) => _ = (path, volume);

    public void PlaySoundSuccess() => Play("Success");

    public void PlaySoundShortCelebration() => Play("BuyCelebration");

    public void PlaySoundCashSpent() => Play("PurchaseSuccess", 0.8f);

    public void PlaySwipeOn() => Play(TVAudioPaths.UIGroup.SwipeOn, 0.3f);

    public void PlaySwipeOff() => Play(TVAudioPaths.UIGroup.SwipeOff, 0.3f);

    public void PlaySoundBubble() => Play(TVAudioPaths.UIGroup.NewMessage, 0.6f);
}
