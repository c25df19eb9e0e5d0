namespace Tovlin.App.Hubs;

/// <content>Moments that belong to the player. Whoever can as well come a little later doesn't walk in on them.</content>
public sealed partial class MainScreenHub
{
    /// <summary>Who hasn't taken a reward by then is paid when the guest sets out.</summary>
    private const double RewardSeconds = 12;

    /// <summary>For a new home, a new car or a promotion.</summary>
    private const double SceneSeconds = 6;

    /// <summary>News that are older have been looked at, wherever he was meanwhile.</summary>
    private const int NewsDays = 20;

    /// <summary>Who has something of the kind whenever he is at home would never be visited.</summary>
    private const double LongestMoment = 20;

    /// <summary>So long he has stood at home beside a reward that is ready.</summary>
    private double _secondsWithReward;

    /// <summary>So long he has been at home, since the last visit, without a day for guests.</summary>
    private double _secondsInMoments;

    private bool IsHisMoment => IsBusy && _secondsInMoments < LongestMoment;

    private bool IsBusy => IsReachingForReward || IsLookingAtNews;

    private bool IsReachingForReward => _secondsWithReward is > 0 and < RewardSeconds;

    /// <summary>Only what he has seen at home counts: the new thing stands there.</summary>
    private bool IsLookingAtNews => false;

    private void CountMoments(bool isAtHome)
    {
        var isReady = isAtHome && _dynamicData.Goal.Goal is { IsReadyToClaim: true };
        _secondsWithReward = isReady ? _secondsWithReward + _api.GetDayDuration() : 0;
        if (isAtHome)
            _secondsInMoments = IsBusy ? _secondsInMoments + _api.GetDayDuration() : 0;
    }
}
