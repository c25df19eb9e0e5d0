namespace Tovlin.Tutorials;

[Pending("tutorials")]
public sealed class TutorialPrototype : IId
{
    public string ID { get; set; } = "";
}
