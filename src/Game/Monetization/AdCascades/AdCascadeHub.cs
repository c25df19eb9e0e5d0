/*
 * Passes requests on to the advert series and its window, using the services from Init.
 */
namespace Tovlin.Monetization.AdCascades;

public sealed class AdCascadeHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    public void Show()
    {
        // Comes first, so that the window opens on an up-to-date series.
        _services.AdCascade.CheckTimeAndReset();
        _services.AdCascadeWindow.Show();
    }

    public void WatchAd(Action? callback) => _services.AdCascade.WatchAd(callback);
}
