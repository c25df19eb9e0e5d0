/*
 * Remembers the id of the game that sent the player here and the way in which the link arrived.
 * Launch links, links received later, deferred links and attribution records all end in
 * ParseDeeplink, which keeps the first id it finds. The state lies in a slot of the current world,
 * not in static fields. CrossPromoService calls Initialize and later reads DeepLinkId.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Analytics.CrossPromo;

/// <summary>The way in which a link has reached the game.</summary>
public enum DeeplinkType
{
    None = 0,
    Install = 1,
    ReattributionNotInstalled = 2,
    ReattributionInstalled = 3,
}

/// <summary>Finds out which other game of ours has sent the player here. The first link with the id of a game counts.</summary>
public static class CrossPromoDeeplinkManager
{
    private const string _crossPromoId = "crosspromo";

    public static string DeepLinkId
    {
        get => FirstLink.Id;
        set => FirstLink.Id = value;
    }

    public static DeeplinkType DeeplinkType => FirstLink.Type;

    private static Link FirstLink => World.Current.Slot<Link>();

    public static void Initialize()
    {
        var links = World.Current.Links;
        links.Received += OnSimpleDeeplinkActivated;
        // The launch link came before the subscription, so it is handled directly.
        OnSimpleDeeplinkActivated(links.LaunchLink);
    }

    public static void OnSimpleDeeplinkActivated(string? deeplink) => ParseDeeplink(deeplink, DeeplinkType.ReattributionInstalled);

    public static void OnDeferredDeeplinkCallback(string? deeplink) => ParseDeeplink(deeplink, DeeplinkType.Install);

    public static void ReAttributionCallback(AttributionRecord attribution) =>
        ParseDeeplink(attribution.Campaign, DeeplinkType.ReattributionNotInstalled);

    public static void ParseDeeplink(string? deeplinkURL, DeeplinkType deeplinkType)
    {
        if (!string.IsNullOrEmpty(DeepLinkId))
        {
            // The id is fixed by now, and only the type can still change. ReattributionInstalled
            // followed by Install becomes Install, but Install followed by
            // ReattributionNotInstalled stays Install.
            if (deeplinkType is DeeplinkType.Install or DeeplinkType.ReattributionNotInstalled && DeeplinkType != DeeplinkType.Install)
                FirstLink.Type = deeplinkType;
            return;
        }

        // Splits "open?crosspromo=abc&x=1" into "open", "crosspromo=abc" and "x=1" and takes the
        // second piece. A bare campaign name "crosspromo=abc" works as well. Null or unmarked text
        // is ignored.
        if (deeplinkURL?.Split('?', '&').FirstOrDefault(piece => piece.Contains(_crossPromoId)) is not { } marked)
            return;
        if (marked.Split('=') is [_, var id, ..])
            (FirstLink.Id, FirstLink.Type) = (id, deeplinkType);
        else
            Logger.LogError($"can't parse {deeplinkURL} type {deeplinkType} {Environment.StackTrace}");
    }

    private sealed class Link
    {
        public string Id { get; set; } = "";

        public DeeplinkType Type { get; set; }
    }
}
