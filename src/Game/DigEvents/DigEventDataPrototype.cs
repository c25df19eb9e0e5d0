namespace Tovlin.DigEvents;

[Pending("the digging event")]
public sealed class DigEventDataPrototype : IId
{
    public string ID { get; set; } = "";
}
