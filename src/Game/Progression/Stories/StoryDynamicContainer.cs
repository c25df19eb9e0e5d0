namespace Tovlin.Progression.Stories;

[Pending("stories")]
public sealed class StoryDynamicContainer
{
}
