namespace Tovlin.Engine.Views;

/// <summary>Builds scene objects from view templates, in the colours and styles of the theme.</summary>
public sealed class ViewLibrary(World world)
{
    public World World { get; } = world;
}
