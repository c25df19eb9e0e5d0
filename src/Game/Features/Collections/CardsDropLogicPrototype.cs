namespace Tovlin.Features.Collections;

[Pending("the card collection")]
public sealed class CardsDropLogicPrototype : IId
{
    public string ID { get; set; } = "";
}
