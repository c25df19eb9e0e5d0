namespace Tovlin.Screens.Businesses;

/// <summary>A business of the table, as its market knows it.</summary>
public sealed class BusinessMarketEntity(BusinessPrototype prototype)
{
    /// <summary>None while another tab is open.</summary>
    public BusinessScreenNodeView? View { get; set; }

    public BusinessPrototype Prototype { get; } = prototype;

    /// <summary>None until it has opened.</summary>
    public BusinessEntity? Data { get; set; }
}
