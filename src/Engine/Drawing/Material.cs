using System.Numerics;
using Tovlin.Engine.Drawing.Shaders;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>What a material does to the picture that it is applied to.</summary>
public enum EffectKind
{
    /// <summary>No effect.</summary>
    Plain,

    /// <summary>Blurred by <see cref="Material.Strength"/> canvas units.</summary>
    Blur,

    /// <summary>A single colour in the shape of the picture.</summary>
    Silhouette,

    /// <summary>Pale lilac, for something that can't be used now.</summary>
    Disabled,

    /// <summary>Moves inside its rectangle by the texture offset, and wraps around.</summary>
    Scroll,

    /// <summary>Cut to a box with round corners; without a picture the box itself is drawn.</summary>
    Rounded,

    /// <summary>Blurs and brightens a little. For copies from texture to texture.</summary>
    WashOut,

    /// <summary>Blurs and enlarges a little. For copies from texture to texture.</summary>
    ZoomOut,
}

/// <summary>A way of drawing, found by its name. Tools can read its tags.</summary>
public sealed record Effect(string Name, EffectKind Kind = EffectKind.Plain)
{
    public IReadOnlyDictionary<string, string> Tags { get; init; } = new Dictionary<string, string>();

    /// <summary>Name of the global texture that is drawn instead of the graphic's own picture; empty for none.</summary>
    public string GlobalTexture { get; init; } = "";

    /// <summary>The shader that computes the pixels of images and of copies between textures.</summary>
    public ShaderProgram? Program { get; init; }

    /// <summary>The program runs only while this keyword is on in the material; empty for always.</summary>
    public string ProgramKeyword { get; init; } = "";

    /// <summary>
    /// For effects that are applied to a copy of the screen repeatedly: the name of the global value with the number of the pass. The blur
    /// grows with it.
    /// </summary>
    public string PassValue { get; init; } = "";

    public string TagOr(string key, string fallback = "") => Tags.GetValueOrDefault(key, fallback);
}

/// <summary>An effect with its own values. Several graphics may share a material.</summary>
public sealed class Material(Effect effect) : ValueSheet, IMortal
{
    /// <summary>The id of a graphic's main texture.</summary>
    public static readonly int MainTexture = ValueNames.IdOf("_MainTex");

    private readonly Dictionary<int, (Vector2 Offset, Vector2 Scale)> places = [];

    /// <summary>A material with one of the engine's own effects: blur, silhouette, disabled, scroll, rounded.</summary>
    public Material(string effect)
        : this(MaterialStore.BuiltIn(effect))
    {
    }

    public Material(Material original)
        : this(original.Effect)
    {
        CopyFrom(original);
        Name = original.Name;
        (Strength, Tint) = (original.Strength, original.Tint);
        foreach (var (id, place) in original.places)
            places[id] = place;
    }

    public string Name { get; set; } = effect.Name;

    public Effect Effect
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = effect;

    /// <summary>Radius of a blur, or of rounded corners, in canvas units.</summary>
    public float Strength
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 12;

    /// <summary>Colour of a silhouette.</summary>
    public Color Tint
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = Color.Parse("#3E2A52");

    /// <summary>Whether <see cref="Destroy"/> was called. Code that keeps a material then makes a new one.</summary>
    public bool IsDestroyed { get; private set; }

    internal bool HasProgram => Effect.Program is not null && (Effect.ProgramKeyword.Length == 0 || HasKeyword(Effect.ProgramKeyword));

    public void Destroy() => IsDestroyed = true;

    public Vector2 OffsetOf(int texture) => places.TryGetValue(texture, out var place) ? place.Offset : Vector2.Zero;

    public Vector2 ScaleOf(int texture) => places.TryGetValue(texture, out var place) ? place.Scale : Vector2.One;

    public void SetOffset(int texture, Vector2 offset)
    {
        places[texture] = (offset, ScaleOf(texture));
        Changed();
    }

    public void SetScale(int texture, Vector2 scale)
    {
        places[texture] = (OffsetOf(texture), scale);
        Changed();
    }
}
