namespace Tovlin.Simulation.Belongings;

[Pending("home, clothes, transport and food")]
public sealed class HomeEnvironmentPrototype : IId
{
    public string ID { get; set; } = "";
}
