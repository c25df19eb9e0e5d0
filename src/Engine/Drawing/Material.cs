namespace Tovlin.Engine.Drawing;

/// <summary>Named values that an effect reads: a store, no shader code.</summary>
public sealed class Material(string effect)
{
    /// <summary>"blur", "silhouette", "disabled", "scroll", "rounded", or any other name for plain drawing.</summary>
    public string Effect { get; set; } = effect;
}

/// <summary>Global values that every effect may read.</summary>
public sealed class MaterialStore
{
}
