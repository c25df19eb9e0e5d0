namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessPrototype : IId
{
    public string ID { get; set; } = "";
}
