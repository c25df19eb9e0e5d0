namespace Tovlin.Analytics.Support;

/// <summary>
/// Stands in for the support team's server: it knows the codes of the configuration file "SupportCodes", and takes each once.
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
