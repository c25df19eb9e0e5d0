namespace Tovlin.Monetization.Ads;

/// <content>How often adverts come between screens. That depends on the player's segment and on how many sessions he has played.</content>
public sealed partial class AdService
{
    private readonly MonetizationSegmentContainer.Dynamic _segment = new();

    /// <summary>Whether an advert between screens is due, after enough screens or after enough time.</summary>
    public bool IsTimeToShowInterstitial => _ad.InterstitialScreenCounter < 1 || _ad.InterstitialCooldown <= 0;

    /// <summary>Counts an opened screen towards the next advert.</summary>
    public void InterstitialTimerTick()
    {
        if (_ad.IsInterstitialsAllowed && !IsAdFree && !_context.DynamicData.Tutorial.IsTutorialRun)
            _ad.InterstitialScreenCounter--;
    }

    public void ResetInterstitialCooldown(AdType type)
    {
        _ad.InterstitialCooldown = type == AdType.INTERSTITIAL
            ? ForSession(_segment.Current.InterstitialCooldown)
            : ForSession(_segment.Current.InterstitialAfterRewardedCooldown);
        _ad.InterstitialScreenCounter = ForSession(_segment.Current.InterstitialScreensCount);
    }

    /// <summary>Does nothing: only the segment determines how often adverts come.</summary>
    public void IncreaseTimeToNextInterstitial(int seconds, int screens) => _ = (seconds, screens);

    /// <summary>
    /// Chooses the player's segment. Players who have bought something have segments of their own. Among several, the one that names the
    /// player's country comes first, then the first in the list.
    /// </summary>
    public SegmentData SegmentBy()
    {
        var country = TelephonyPlugin.Instance.GetCountryCode() ?? "";
        try
        {
            var all = _context.StaticData.GeneralSettings.MonetizationSegments;
            var buyers = all.FindAll(segment => segment.Iap && IsPaying);
            return buyers.Find(IsOfCountry) ?? buyers.FirstOrDefault() ?? all.Find(IsOfCountry) ?? all.FirstOrDefault() ?? DefaultSegment();
        }
        catch (Exception e)
        {
            Log.Exception(e, "choosing how often adverts come");
            return DefaultSegment();
        }

        bool IsOfCountry(SegmentData segment) =>
            segment.Country.IsValid() && segment.Country.Contains(country, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The value for the present session. The last value also holds for all later sessions.</summary>
    private static T? ForSession<T>(IReadOnlyList<T> values) =>
        values.Count == 0 ? default
        : World.Current.Device.SessionCount is var session and > 0 && session <= values.Count ? values[session - 1]
        : values[^1];

    private void OnGameStart()
    {
        _segment.Current = SegmentBy();
        ResetInterstitialCooldown(AdType.INTERSTITIAL);
    }

    private static SegmentData DefaultSegment() => new()
    {
        Id = "Default",
        InterstitialScreensCount = [16, 16],
        InterstitialCooldown = [150, 150],
        InterstitialAfterRewardedCooldown = [150, 150],
    };
}
