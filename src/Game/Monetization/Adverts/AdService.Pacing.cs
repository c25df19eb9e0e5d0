namespace Tovlin.Monetization.Adverts;

/// <content>How often adverts come between screens. It depends on who plays, and how often he has come.</content>
public sealed partial class AdService
{
    private SegmentData _segment = new();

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
            ? ForSession(_segment.InterstitialCooldown)
            : ForSession(_segment.InterstitialAfterRewardedCooldown);
        _ad.InterstitialScreenCounter = ForSession(_segment.InterstitialScreensCount);
    }

    /// <summary>Each session has its own number; the last one holds for all that follow.</summary>
    private static T? ForSession<T>(IReadOnlyList<T> values) =>
        values.Count == 0 ? default : values[Math.Min(World.Current.Device.SessionCount, values.Count) - 1];

    private void OnGameStart()
    {
        _segment = SegmentBy(_context.StaticData.GeneralSettings.MonetizationSegments);
        ResetInterstitialCooldown(AdType.INTERSTITIAL);
    }

    private SegmentData SegmentBy(List<SegmentData> all)
    {
        var country = World.Current.Device.CountryCode;
        var buyers = _context.DynamicData.IAP.TransactionHistory.Count > 0 ? all.Where(segment => segment.Iap).ToList() : [];
        return buyers.Find(IsOfCountry) ?? buyers.FirstOrDefault() ?? all.Find(IsOfCountry) ?? all.FirstOrDefault() ?? new()
        {
            InterstitialScreensCount = [16],
            InterstitialCooldown = [150],
            InterstitialAfterRewardedCooldown = [150],
        };

        bool IsOfCountry(SegmentData segment) =>
            country.Length > 0 && segment.Country.Contains(country, StringComparison.OrdinalIgnoreCase);
    }
}
