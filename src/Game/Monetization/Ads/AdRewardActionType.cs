namespace Tovlin.Monetization.Ads;

/// <summary>The result of showing an advert.</summary>
public enum AdRewardActionType
{
    None = 0,
    Success = 1,
    Hidden = 2,
    Failed = 3,
}
