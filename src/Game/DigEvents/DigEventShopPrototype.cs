namespace Tovlin.DigEvents;

[Pending("the digging event")]
public sealed class DigEventShopPrototype : IId
{
    public string ID { get; set; } = "";
}
