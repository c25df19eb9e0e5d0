namespace Tovlin.Features.Gyms;

[Pending("the gym")]
public sealed class GymLevelPrototype : IId
{
    public string ID { get; set; } = "";
}
