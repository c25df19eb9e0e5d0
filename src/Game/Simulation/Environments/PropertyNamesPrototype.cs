namespace Tovlin.Simulation.Environments;

/// <summary>What a kind of thing is called. The id is the kind's name.</summary>
public sealed class PropertyNamesPrototype : IId
{
    public string ID { get; set; } = "";

    public string LocalizationKey { get; set; } = "";

    public string DefaultTitle { get; set; } = "";
}
