namespace Tovlin.Tutorials;

/// <summary>Something that tutorials can point at.</summary>
public sealed class TutorialTarget : Component
{
    public string TutorialId = "";

    /// <summary>What looks like the button, where only a part does: there the hand taps.</summary>
    public Placement? Spot;

    [Wired]
    private Placement? _viewContent;

    /// <summary>What is pointed at: the whole object, unless its template names a part.</summary>
    public Placement ViewContent
    {
        get => _viewContent ?? Placement;
        set => _viewContent = value;
    }

    public void _SelfTarget() => ViewContent = Placement;
}
