using Tovlin.Engine.Drawing.Shaders;

namespace Tovlin.Engine.Drawing;

/// <summary>The global values that all effects may read, and the effects by name.</summary>
public sealed class MaterialStore : ValueSheet
{
    private static readonly Dictionary<string, Effect> Own = new Effect[]
    {
        new("plain"),
        new("blur", EffectKind.Blur),
        new("silhouette", EffectKind.Silhouette),
        new("disabled", EffectKind.Disabled),
        new("scroll", EffectKind.Scroll),
        new("rounded", EffectKind.Rounded),
        new("wash-out", EffectKind.WashOut),
        new("zoom-out", EffectKind.ZoomOut),
    }.Concat(ScreenShaders.All).Concat(ProceduralShaders.All).ToDictionary(effect => effect.Name);

    private readonly Dictionary<string, Effect> effects = new(Own);

    /// <summary>Global values that shaders have read since the whole window was last redrawn.</summary>
    private readonly HashSet<int> watched = [];

    /// <summary>Registers an effect under its name. It replaces an existing one with that name.</summary>
    public void Add(Effect effect) => effects[effect.Name] = effect;

    public Effect? FindEffect(string name) => effects.GetValueOrDefault(name);

    internal MaterialStore Watch(int id)
    {
        watched.Add(id);
        return this;
    }

    internal void ForgetWatched() => watched.Clear();

    /// <summary>Some values change in every frame. They cause a new drawing only if a visible shader reads them.</summary>
    private protected override bool IsSeen(int id) => watched.Contains(id);

    internal static Effect BuiltIn(string name) =>
        Own.GetValueOrDefault(name) ?? throw new ArgumentException($"no effect is named \"{name}\"", nameof(name));
}
