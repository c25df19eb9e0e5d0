namespace Tovlin.Features.Businesses;

/// <summary>The ways into the windows of businesses. The start makes none: the main screen opens the market itself.</summary>
public sealed class BusinessHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    public void ShowScreen() => _services.BusinessScreen.Show();

    /// <param name="business">Whose managers are listed.</param>
    /// <param name="redraw">Called when one of them was hired.</param>
    public void ShowManagers(BusinessEntity business, Action? redraw) => _services.BusinessManagerConfirm.Show(business, redraw);
}
