namespace Tovlin.Screens.Main;

/// <content>The warning while the hero's health or joy is about to run out: a red edge, heartbeats and a frightened hero.</content>
public sealed partial class MainScreenView
{
    private const int SecondsBetweenBeats = 6;
    private const float DangerFade = 1;
    private const float DangerAtRest = 0.55f;
    private const float HeartTime = 0.22f;

    /// <summary>The steps of the animation: there and back, twice.</summary>
    private const int HeartSteps = 4;

    /// <summary>A red edge around the screen.</summary>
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

        // No heartbeats while the days stand still, because the danger doesn't grow then.
        if (!_isInDanger || _api.IsCalendarStanding || --_secondsToBeat > 0)
            return;
        _secondsToBeat = SecondsBetweenBeats;
        Danger.StopAnimations();
        Danger.Alpha = DangerAtRest;
        Danger.FadeTo(1, HeartTime).ThereAndBack(HeartSteps);
        if (health)
            TopBar.Health.Alarm.FadeTo(1, HeartTime).ThereAndBack(HeartSteps);
        if (joy)
            TopBar.Joy.Alarm.FadeTo(1, HeartTime).ThereAndBack(HeartSteps);
        _api.PlaySound(TVAudioPaths.UIGroup.HeartBeat, 0.4f);
        services.DaskAnimationService.Feel(MainSceneContent.Clothes, CharacterEmotionType.Fear);
    }
}
