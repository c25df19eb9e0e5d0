namespace Tovlin.Simulation.Belongings;

[Pending("home, clothes, transport and food")]
public sealed class ClothesEnvironmentPrototype : IId
{
    public string ID { get; set; } = "";
}
