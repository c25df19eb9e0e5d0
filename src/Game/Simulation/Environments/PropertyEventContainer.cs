using R3;

namespace Tovlin.Simulation.Environments;

public sealed class PropertyEventContainer
{
    /// <summary>
    /// Raised by whoever changes a belonging, a job or a course. The monthly income and what is shown of it are worked out anew then.
    /// </summary>
    public Subject<PropertyChangeEventArgs> OnAnyPropertyChanged = new();

    /// <summary>Comes when a course begins or goes on after a pause.</summary>
    public Subject<EducationPropertyPrototype> OnCourseBought = new();
}

/// <summary>Tells that a job, course or belonging has changed. The id is that of the new one.</summary>
public sealed class PropertyChangeEventArgs(string id, PropertyType type) : EventArgs
{
    public string Id { get; } = id;

    public PropertyType Type { get; } = type;
}
