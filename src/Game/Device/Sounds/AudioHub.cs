/*
 * Translates occasions in the game into clip keys and volumes, and hands them to the sound
 * service, or to the music service for whole pieces. Init must run first, because it fetches both
 * services and reads the music configuration. The pieces of the main screen are converted there
 * once, while the money gun piece is converted at each call.
 */
namespace Tovlin.Device.Sounds;

/// <summary>Plays the sounds and the music of the game, with a method for each occasion.</summary>
public sealed class AudioHub : IHub
{
    private MusicService _musicService = null!;
    private SoundService _soundService = null!;
    private MusicConfig _config = new();
    private List<Track> _mainTracks = [];

    public void Init(Context context)
    {
        (_musicService, _soundService) = (context.Services.Music, context.Services.Sound);
        // Without a configuration both lists are empty, so PlayGameMusics starts no piece and
        // PlayMoneyGunTrack does nothing.
        _config = context.StaticData.Music.Config ?? new();
        _mainTracks = [.. _config.MainWindow.Select(ToTrack)];
    }

    public void Play(string key, float volume = 1) => _soundService.Play(key, volume);

    public void PlayTapSound() => Play(TVAudioPaths.UIGroup.Click);

    public void PlayLevelUp() => Play(TVAudioPaths.UIGroup.LevelUp);

    public void PlaySoundSuccess() => Play(TVAudioPaths.UIGroup.Success);

    public void PlaySoundShortCelebration() => Play(TVAudioPaths.UIGroup.BuyCelebration);

    public void PlaySwipeOn() => Play(TVAudioPaths.UIGroup.SwipeOn, 0.3f);

    public void PlaySwipeOff() => Play(TVAudioPaths.UIGroup.SwipeOff, 0.3f);

    public void PlaySoundFail() => Play(TVAudioPaths.UIGroup.Fail);

    public void PlaySoundCashReward() => Play(TVAudioPaths.UIGroup.CashWin);

    public void PlayShortCelebrationUpgradeSound() => Play(TVAudioPaths.UIGroup.Upgrade);

    public void PlaySoundCashSpent() => Play(TVAudioPaths.UIGroup.PurchaseSuccess, 0.8f);

    public void PlaySoundBubble() => Play(TVAudioPaths.UIGroup.NewMessage, 0.6f);

    public void PlaySoundProcess() => Play(TVAudioPaths.UIGroup.Process);

    public void PlaySoundWorkUp() => Play(TVAudioPaths.UIGroup.WorkUpgrade);

    public void PlayPopupOpen() => Play(TVAudioPaths.UIGroup.PopupOpen);

    public void PlayFightStart() => Play("Fight", 0.3f);

    public void PlayFightPunch() => Play("FightPunsch", 0.3f);

    public void PlaySlotsStart() => Play(TVAudioPaths.UIGroup.SlotsStart);

    /// <param name="tool">The tool of the slot machine, which slows the sound down with the reels.</param>
    public void PlaySlotsSpin(AudioTool tool)
    {
        // Marks the tool as short-lived before the sound service receives it, since it belongs to
        // the slot machine and not to the game as a whole.
        tool.Temp = true;
        _soundService.Play(TVAudioPaths.UIGroup.SlotsSpin, new AudioParameters { Volume = 0.6f, FadeTime = 0.5f, AudioTool = tool });
    }

    public void PlaySlotsWin() => Play(TVAudioPaths.UIGroup.SlotsJackpot, 0.8f);

    public void PlaySlotsJackpot() => Play(TVAudioPaths.UIGroup.SlotsJackpot, 0.8f);

    /// <param name="reel">The number of the reel, counted from 0.</param>
    public void PlaySlotsStop(int reel)
    {
        // Reels 0 and 1 have their own sounds; 2 and any other number share the third.
        var sound = reel switch
        {
            0 => TVAudioPaths.UIGroup.SlotsStop1,
            1 => TVAudioPaths.UIGroup.SlotsStop2,
            _ => TVAudioPaths.UIGroup.SlotsStop3,
        };
        Play(sound, 0.8f);
    }

    /// <summary>Plays one piece of music, once.</summary>
    public void PlayTracks(TrackData track) => _musicService.Play(ToTrack(track));

    /// <summary>Plays the music of the main screen.</summary>
    /// <param name="volume">Has no effect: each piece has its own volume.</param>
    public void PlayGameMusics(float volume = 1)
    {
        _ = volume;
        // Each call begins with the first piece again, since the music service starts every list
        // at index -1 and asks for the next.
        _musicService.Play(_mainTracks);
    }

    public void PlayMoneyGunTrack()
    {
        // Matches only a list with at least one piece; otherwise the current music simply goes on.
        if (_config.MoneyGun is [var track, ..])
            PlayTracks(track);
    }

    /// <summary>
    /// Takes one second to reach silence, and the piece goes on unheard. A second call before
    /// UnFadeMusic changes nothing, because the music service remembers that it is faded.
    /// </summary>
    public void FadeMusic() => _musicService.Fade(0).Forget();

    /// <summary>
    /// Returns to the volume of the piece that last came in, and does nothing if the music was not
    /// faded.
    /// </summary>
    public void UnFadeMusic() => _musicService.UnFade().Forget();

    /// <summary>
    /// Only the fade time, 0.2 seconds, is taken from the defaults. StartWhereFinished stays false,
    /// so a piece starts from its beginning, and Loop stays false, so a list can move on to its
    /// next piece.
    /// </summary>
    private static Track ToTrack(TrackData data) =>
        new(data.Path, new() { Volume = data.Volume, FadeTime = MusicService.DefaultParameters.FadeTime });
}
