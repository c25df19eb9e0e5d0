namespace Tovlin.Features.Garages;

[Pending("the garage")]
public sealed class GaragePrototype : IId
{
    public string ID { get; set; } = "";
}
