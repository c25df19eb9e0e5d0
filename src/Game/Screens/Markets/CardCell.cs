namespace Tovlin.Screens.Markets;

/// <summary>A cell that is a card of a market.</summary>
public abstract class CardCell : RefreshingCell
{
    public Panel Bg => Get<Panel>()!;

    /// <summary>The box of a card that is simply to be had.</summary>
    public PanelLook? CommonBg { get; set; }

    /// <summary>The boxes of offers: for money of the game, and from the store.</summary>
    public PanelLook? SoftOfferBg { get; set; }

    public PanelLook? IapOfferBg { get; set; }

    public MarketCard Card => Get<MarketCard>()!;
}
