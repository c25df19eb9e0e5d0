namespace Tovlin.Screens.Businesses;

/// <summary>A row of the businesses page: a business, its card and its state.</summary>
public sealed class BusinessMarketEntity(BusinessPrototype prototype)
{
    /// <summary>The card. Null while another tab is open.</summary>
    public BusinessScreenNodeView? View { get; set; }

    public BusinessPrototype Prototype { get; } = prototype;

    /// <summary>The state of the business. Null until it has opened.</summary>
    public BusinessEntity? Data { get; set; }
}
