namespace Tovlin.Screens.Markets;

/// <summary>The base of list cells that are cards of a market.</summary>
public abstract class CardCell : RefreshingCell
{
    public Panel Bg => Get<Panel>()!;

    /// <summary>The panel of a card that is available.</summary>
    public PanelLook? CommonBg { get; set; }

    /// <summary>The panels of offers: for game money and for real money.</summary>
    public PanelLook? SoftOfferBg { get; set; }

    public PanelLook? IapOfferBg { get; set; }

    public MarketCard Card => Get<MarketCard>()!;
}
