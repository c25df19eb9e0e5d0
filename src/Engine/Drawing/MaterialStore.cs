using Tovlin.Engine.Drawing.Shaders;

namespace Tovlin.Engine.Drawing;

/// <summary>Global values that every effect may read, and the effects by name.</summary>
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

    /// <summary>What shaders have read since the window was last drawn anew.</summary>
    private readonly HashSet<int> watched = [];

    /// <summary>Makes an effect known under its name; an older one of that name gives way.</summary>
    public void Add(Effect effect) => effects[effect.Name] = effect;

    public Effect? FindEffect(string name) => effects.GetValueOrDefault(name);

    internal MaterialStore Watch(int id)
    {
        watched.Add(id);
        return this;
    }

    internal void ForgetWatched() => watched.Clear();

    /// <summary>Some numbers change in every frame; that costs no drawing while no shader on the screen reads them.</summary>
    private protected override bool IsSeen(int id) => watched.Contains(id);

    internal static Effect BuiltIn(string name) =>
        Own.GetValueOrDefault(name) ?? throw new ArgumentException($"no effect is named \"{name}\"", nameof(name));
}
