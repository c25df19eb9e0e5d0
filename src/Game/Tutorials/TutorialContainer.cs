using R3;

namespace Tovlin.Tutorials;

public sealed class TutorialStaticContainer
{
    public const string Path = "tutorial";

    public CollectionRepository<TutorialPrototype> Repository = new();

    public IEnumerable<TutorialPrototype> GetTutorialPrototypes() => Repository.Get();

    public TutorialPrototype? GetTutorialPrototype(string id) => Repository.Get(id);
}

public sealed class TutorialDynamicContainer
{
    public List<string> TutorialsDone = [];
    public bool IsFirstTutorialLaunch;
    public bool IsTutorialRun;

    /// <summary>Whether the present step is showing a story. Other stories have to wait during a tutorial.</summary>
    public bool IsTellingStory;
    public bool TutorialAllowed = true;

    /// <summary>The id of the running tutorial.</summary>
    public string? CurrentTutorialStep;
}

public sealed class TutorialGlobalPersistentContainer
{
    /// <summary>Unused, but part of the save's format.</summary>
    public bool IsRichStepComplete;
}

public sealed class TutorialPlayerPersistentContainer
{
    public List<string> TutorialsDone = [];
    public bool IsFirstTutorialLaunch = true;
}

/// <summary>The events of tutorials, with the id of the tutorial that has started or ended.</summary>
public sealed class TutorialEventsContainer
{
    public Subject<string> TutorialRunSubject { get; } = new();

    public Subject<string> TutorialEndSubject { get; } = new();

    public Subject<Unit> TutorialCancelSubject { get; } = new();
}

/// <summary>Unused: the data of tutorials is in the classes above.</summary>
public static class TutorialContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
