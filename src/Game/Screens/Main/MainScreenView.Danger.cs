namespace Tovlin.Screens.Main;

/// <content>What he sees and hears while health or joy is about to run out.</content>
public sealed partial class MainScreenView
{
    private const int SecondsBetweenBeats = 6;
    private const float DangerFade = 1;
    private const float DangerAtRest = 0.55f;
    private const float HeartTime = 0.22f;

    /// <summary>Two beats.</summary>
    private const int HeartLegs = 4;

    /// <summary>A red edge round the scene.</summary>
    public Group Danger = null!;

    private bool _isInDanger;
    private int _secondsToBeat;

    private void WatchDanger()
    {
        var services = _context.Services;
        var (health, joy) = (services.Health.IsRunningOut, services.Joy.IsRunningOut);
        if (_isInDanger != (health || joy))
        {
            _isInDanger = !_isInDanger;
            _secondsToBeat = 1;
            Danger.StopAnimations();
            Danger.FadeTo(_isInDanger ? DangerAtRest : 0, DangerFade);
            return;
        }

        // While no day passes he comes no nearer to it, and whoever thinks it over can do so in peace.
        if (!_isInDanger || _api.IsCalendarStanding || --_secondsToBeat > 0)
            return;
        _secondsToBeat = SecondsBetweenBeats;
        Danger.StopAnimations();
        Danger.Alpha = DangerAtRest;
        Danger.FadeTo(1, HeartTime).ThereAndBack(HeartLegs);
        if (health)
            TopBar.Health.Alarm.FadeTo(1, HeartTime).ThereAndBack(HeartLegs);
        if (joy)
            TopBar.Joy.Alarm.FadeTo(1, HeartTime).ThereAndBack(HeartLegs);
        _api.PlaySound(TVAudioPaths.UIGroup.HeartBeat, 0.4f);
        services.DaskAnimationService.Feel(MainSceneContent.Clothes, CharacterEmotionType.Fear);
    }
}
