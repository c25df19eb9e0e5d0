namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessManagerPrototype : IId
{
    public string ID { get; set; } = "";
}
