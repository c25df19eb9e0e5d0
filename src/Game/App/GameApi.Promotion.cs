namespace Tovlin.App;

public sealed partial class GameApi
{
    /// <summary>There is a place where players meet.</summary>
    public bool HasCommunity => _static.GeneralSettings.DiscordChannelURl.Length > 0;

    /// <summary>For a goal that leads to the maker's other game: its offer, or without one the way there. There is no such goal.</summary>
    public void ShowCrossPromoFromGoals()
    {
        var build = BuildInfo.Instance;
        if (_dynamicData.CrossPromo.Supplier.Suppliers.Find(other => other.Prototype.GameName == build.PromotedGame) is { } supplier)
            Services.CrossPromoApi.ShowSupplierPromo(supplier).Forget("recommending another game");
        else
            World.Current.Links.Open(build.PromotedGameLink);
    }
}
