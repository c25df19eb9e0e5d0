using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>A template as an asset, from which views can be built repeatedly.</summary>
public sealed class ViewTemplate
{
    private readonly ViewLibrary library;

    internal ViewTemplate(ViewLibrary library, string name) => (this.library, Name) = (library, name);

    public string Name { get; }

    /// <inheritdoc cref="ViewLibrary.Create"/>
    public SceneObject Create(SceneObject? parent = null) => library.Create(Name, parent);

    public override string ToString() => Name;
}
