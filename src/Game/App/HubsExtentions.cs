/*
 * Appends a hub to a list and returns it with its concrete type, so that calls chain.
 */
namespace Tovlin.App;

public static class HubsExtentions
{
    public static T AddTo<T>(this T hub, List<IHub> hubs)
        where T : IHub
    {
        hubs.Add(hub);
        return hub;
    }
}
