namespace Tovlin.Monetization.Ads;

/// <content>How often adverts come between screens. It depends on who plays, and how often he has come.</content>
public sealed partial class AdService
{
    private readonly MonetizationSegmentContainer.Dynamic _segment = new();

    /// <summary>After so many screens or so much time, whichever is first.</summary>
    public bool IsTimeToShowInterstitial => _ad.InterstitialScreenCounter < 1 || _ad.InterstitialCooldown <= 0;

    /// <summary>A screen was opened that counts.</summary>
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

    /// <summary>Has no effect: the pace is the segment's alone.</summary>
    public void IncreaseTimeToNextInterstitial(int seconds, int screens) => _ = (seconds, screens);

    /// <summary>Buyers have their own; else the first that names the player's country, else the first of all.</summary>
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

    /// <summary>Each session has its own number; the last one holds for all that follow.</summary>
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
