namespace Tovlin.Features.Businesses;

/// <summary>Opens the windows of the businesses. The game doesn't create this hub: the main screen opens the market itself.</summary>
public sealed class BusinessHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    public void ShowScreen() => _services.BusinessScreen.Show();

    /// <param name="business">The business whose managers are listed.</param>
    /// <param name="redraw">Called when the player has hired one of them.</param>
    public void ShowManagers(BusinessEntity business, Action? redraw) => _services.BusinessManagerConfirm.Show(business, redraw);
}
