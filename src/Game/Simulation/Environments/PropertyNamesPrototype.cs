namespace Tovlin.Simulation.Environments;

/// <summary>The name of a kind of things. The id is that of the <see cref="PropertyType"/>.</summary>
public sealed class PropertyNamesPrototype : IId
{
    public string ID { get; set; } = "";

    public string LocalizationKey { get; set; } = "";

    /// <summary>Unused.</summary>
    public string DefaultTitle { get; set; } = "";
}
