namespace Tovlin.Tutorials;

/// <summary>The steps of a tutorial run on this, so that they outlast every view.</summary>
public sealed class TutorialComponentRunner : Component;
