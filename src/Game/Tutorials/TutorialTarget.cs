namespace Tovlin.Tutorials;

/// <summary>Marks an object that tutorials can highlight.</summary>
public sealed class TutorialTarget : Component
{
    public string TutorialId = "";

    /// <summary>The part that looks like a button. If it is set, the finger points there and not at the whole object.</summary>
    public Placement? Spot;

    [Wired]
    private Placement? _viewContent;

    /// <summary>The part that is highlighted: the whole object, unless the template names a part.</summary>
    public Placement ViewContent
    {
        get => _viewContent ?? Placement;
        set => _viewContent = value;
    }

    /// <summary>For developers: highlights the whole object from now on.</summary>
    public void _SelfTarget() => ViewContent = Placement;
}
