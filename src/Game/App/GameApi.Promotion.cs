namespace Tovlin.App;

/// <content>Recommending another game, and the players' community.</content>
public sealed partial class GameApi
{
    /// <summary>Whether the settings have a link to the players' community.</summary>
    public bool HasCommunity => _static.GeneralSettings.DiscordChannelURl.Length > 0;

    /// <summary>
    /// Shows the offer for the publisher's other game, or opens the link to it if there is no offer. Meant for a goal; none uses it.
    /// </summary>
    public void ShowCrossPromoFromGoals()
    {
        var build = BuildInfo.Instance;
        if (_dynamicData.CrossPromo.Supplier.Suppliers.Find(other => other.Prototype.GameName == build.PromotedGame) is { } supplier)
            Services.CrossPromoApi.ShowSupplierPromo(supplier).Forget("recommending another game");
        else
            World.Current.Links.Open(build.PromotedGameLink);
    }
}
