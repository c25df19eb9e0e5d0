namespace Tovlin.Unopened.Tools;

/// <summary>Holds a root in the scene, for developers to look at. It never runs it.</summary>
public sealed class ApplicationRootComponent : Component
{
    public ApplicationRoot ApplicationRoot { get; } = new();
}
