namespace Tarnwick.Graphics.Globals;

/// <summary>Gives shaders random numbers, so that effects look slightly different in each session.</summary>
public sealed partial class EffectsRandomSessionSeedManager : IGotReadOnlyName
{
    private readonly ShaderProperty.VectorValue RANDOM_SESSION_VALUES = new("tw_RND_SEEDS");

    /// <summary>Separate random numbers, so that effects never influence the events of the game.</summary>
    private Chance? _chance;

    public bool Enabled { get; set; } = true;

    public float Min { get; set; } = -1;

    public float Max { get; set; } = 1;

    public void ManagedOnEnable() => Regenerate();

    public void Regenerate()
    {
        if (!Enabled)
            return;
        _chance ??= new(Time.UtcNow.Ticks);
        RANDOM_SESSION_VALUES.GlobalValue =
            new(_chance.Between(Min, Max), _chance.Between(Min, Max), _chance.Next(-1, 1), _chance.Between(0, 1));
    }

    public string GetReadOnlyName() => TwGeneral.F("Random Seed {0}", Enabled ? TwGeneral.F("({0} to {1})", Min, Max) : "");
}
