namespace Tovlin.Features.Collections;

[Pending("the card collection")]
public sealed class CollectionCardPrototype : IId
{
    public string ID { get; set; } = "";
}
