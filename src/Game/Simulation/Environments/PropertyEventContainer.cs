using R3;

namespace Tovlin.Simulation.Environments;

public sealed class PropertyEventContainer
{
    public Subject<PropertyChangeEventArgs> OnAnyPropertyChanged = new();
}

/// <summary>A job, course or belonging has changed; the id is that of the new one.</summary>
public sealed class PropertyChangeEventArgs(string id, PropertyType type) : EventArgs
{
    public string Id { get; } = id;

    public PropertyType Type { get; } = type;
}
