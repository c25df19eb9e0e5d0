namespace Tovlin.Tutorials;

/// <summary>Something that tutorials can point at.</summary>
public sealed class TutorialTarget : Component
{
    public string TutorialId = "";
}
