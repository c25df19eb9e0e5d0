namespace Tovlin.Analytics.Support;

/// <summary>The server that checks the codes. If it has no address, <see cref="LocalSupportDesk"/> is used.</summary>
public sealed class SupportRewardServiceConfig : Endpoint;
