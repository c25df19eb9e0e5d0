namespace Tovlin.Analytics.Support;

/// <summary>
/// Replaces the support team's server when there is no address for it. It accepts each code in the configuration file "SupportCodes"
/// once.
/// </summary>
public static class LocalSupportDesk
{
    private const string UsedKey = "support.used.";

    public static SupportRewardService.Response Redeem(string typed)
    {
        var world = World.Current;
        var code = typed.Trim().ToUpperInvariant();
        var codes = world.Resources.Config<Dictionary<string, SupportRewardService.Response>>("SupportCodes") ?? [];
        if (!codes.TryGetValue(code, out var reply) || world.Preferences.Has(UsedKey + code))
            return new();
        world.Preferences.SetInt(UsedKey + code, 1);
        reply.success = true;
        return reply;
    }
}
