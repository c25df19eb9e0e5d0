namespace Tovlin.App.Hubs;

[Pending("shared looks and alerts")]
public sealed class UiToolsHub : PendingHub
{
    public void GoToTimeControlOfferWithAlert() { }
}
