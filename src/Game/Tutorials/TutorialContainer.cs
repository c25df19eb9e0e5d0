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

    /// <summary>The story of its present step is told now, although nobody else may come in.</summary>
    public bool IsTellingStory;
    public bool TutorialAllowed = true;

    /// <summary>The id of the tutorial that runs.</summary>
    public string? CurrentTutorialStep;
}

public sealed class TutorialGlobalPersistentContainer
{
    public bool IsRichStepComplete;
}

public sealed class TutorialPlayerPersistentContainer
{
    public List<string> TutorialsDone = [];
    public bool IsFirstTutorialLaunch = true;
}

/// <summary>Each tells the id of the tutorial that began, ended or was broken off.</summary>
public sealed class TutorialEventsContainer
{
    public Subject<string> TutorialRunSubject { get; } = new();

    public Subject<string> TutorialEndSubject { get; } = new();

    public Subject<Unit> TutorialCancelSubject { get; } = new();
}

/// <summary>Holds nothing: the tutorials have records of their own.</summary>
public static class TutorialContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
