namespace Tovlin.Progression.Stories;

[Pending("stories")]
public sealed class StoryEventPrototype : IId
{
    public string ID { get; set; } = "";
}
