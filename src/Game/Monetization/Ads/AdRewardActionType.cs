namespace Tovlin.Monetization.Ads;

/// <summary>How the showing of an advert ended.</summary>
public enum AdRewardActionType
{
    None = 0,
    Success = 1,
    Hidden = 2,
    Failed = 3,
}
