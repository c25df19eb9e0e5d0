namespace Tovlin.Tutorials;

/// <summary>Runs the steps of tutorials. It isn't part of a view, so the steps continue when views close.</summary>
public sealed class TutorialComponentRunner : Component;
