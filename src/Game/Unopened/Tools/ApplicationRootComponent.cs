namespace Tovlin.Unopened.Tools;

/// <summary>Makes an <see cref="ApplicationRoot"/> visible to developers in the scene. It is never run.</summary>
public sealed class ApplicationRootComponent : Component
{
    public ApplicationRoot ApplicationRoot { get; } = new();
}
