namespace Tovlin.Progression.Stories;

/// <summary>
/// Empty. The data of stories is in <see cref="StoryDynamicContainer"/>, <see cref="StoryPersistentContainer"/> and
/// <see cref="StoryEvents"/>.
/// </summary>
public static class StoryContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
