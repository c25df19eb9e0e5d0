namespace Tovlin.Tutorials;

/// <summary>Something that tutorials can point at.</summary>
public sealed class TutorialTarget : Component
{
    public string TutorialId = "";

    /// <summary>What is pointed at; the thing itself when nothing else is named.</summary>
    [Wired]
    public Placement ViewContent { get => field ?? Placement; private set; }
}
