namespace Tovlin.Analytics.Support;

/// <summary>Who decides whether a code is good. Without an address <see cref="LocalSupportDesk"/> does.</summary>
public sealed class SupportRewardServiceConfig : Endpoint;
