namespace Tarnwick.Foundation.Scenes;

// Functions for colour, opacity and activity. The "Try" methods for a single object return whether there was something to change.
public static partial class TwEngine
{
    public static Color Alpha(Color color, float alpha) => color.WithAlpha(alpha);

    /// <summary>Makes a colour brighter or darker and keeps its opacity.</summary>
    public static Color ScaleColor(Color color, float brightness) =>
        new(color.R * brightness, color.G * brightness, color.B * brightness, color.A);

    public static bool TrySetAlpha(Graphic? graphic, float alpha)
    {
        if (!graphic.Exists())
            return false;
        graphic.Alpha = alpha;
        return true;
    }

    /// <summary>Sets the opacity. Objects that are invisible then are also switched off.</summary>
    public static bool TrySetAlpha_DisableSceneObjectIfZero(Graphic? graphic, float alpha)
    {
        if (!TrySetAlpha(graphic, alpha))
            return false;
        graphic!.Object.SetActive(alpha > 0.01f);
        return true;
    }

    /// <summary>Sets the colour and keeps the opacity.</summary>
    public static bool TrySetColor_RGB(Graphic? graphic, Color color) =>
        graphic.Exists() && TrySetColor_RGBA(graphic, color.WithAlpha(graphic.Alpha));

    public static bool TrySetColor_RGBA(Graphic? graphic, Color color)
    {
        if (!graphic.Exists())
            return false;
        graphic.Color = color;
        return true;
    }

    public static bool TrySetEnabled(Behaviour? behaviour, bool enabled)
    {
        if (!behaviour.Exists())
            return false;
        behaviour.Enabled = enabled;
        return true;
    }

    public static void TrySetAlpha(IEnumerable<Graphic?>? graphics, float alpha) => ForEach(graphics, g => TrySetAlpha(g, alpha));

    public static void TrySetAlpha_DisableSceneObjectIfZero(IEnumerable<Graphic?>? graphics, float alpha) =>
        ForEach(graphics, g => TrySetAlpha_DisableSceneObjectIfZero(g, alpha));

    public static void TrySetColor_RGB(IEnumerable<Graphic?>? graphics, Color color) => ForEach(graphics, g => TrySetColor_RGB(g, color));

    public static void TrySetColor_RGBA(IEnumerable<Graphic?>? graphics, Color color) => ForEach(graphics, g => TrySetColor_RGBA(g, color));

    public static void TrySetEnabled(IEnumerable<Behaviour?>? behaviours, bool enabled) =>
        ForEach(behaviours, b => TrySetEnabled(b, enabled));

    public static void TrySet(IEnumerable<Image?>? images, Sprite? sprite) => ForEach(images, image => image!.Sprite = sprite);

    public static void SetActive_List(IEnumerable<SceneObject?>? objects, bool active) => ForEach(objects, o => o!.SetActive(active));

    public static void SetActive_List(IEnumerable<Component?>? components, bool active) =>
        ForEach(components, c => c!.Object.SetActive(active));

    public static void SetVisibleAndInteractable(Group group, bool value)
    {
        group.Alpha = value ? 1 : 0;
        group.Interactable = value;
        group.BlocksPointer = value;
    }

    public static void SetShaderKeyword(Material? material, string? keyword, bool on)
    {
        if (!string.IsNullOrEmpty(keyword))
            material?.SetKeyword(keyword, on);
    }

    /// <summary>Switches a shader keyword on or off for all effects.</summary>
    public static void SetShaderKeyword(string? keyword, bool on)
    {
        if (!string.IsNullOrEmpty(keyword))
            World.Current.Materials.SetKeyword(keyword, on);
    }

    /// <summary>Switches one of two shader keywords on and the other off.</summary>
    public static void ToggleShaderKeywords(bool value, string? ifTrue, string? ifFalse)
    {
        SetShaderKeyword(value ? ifFalse : ifTrue, false);
        SetShaderKeyword(value ? ifTrue : ifFalse, true);
    }

    public static bool GetKeyword(Material material, string keyword) => material.HasKeyword(keyword);

    /// <param name="searchFallbacks">Has no effect, as effects have no fallbacks here.</param>
    public static bool HasTag(Material? material, string tag, bool searchFallbacks = false, string defaultValue = "") =>
        !string.IsNullOrEmpty(material?.Effect.TagOr(tag, defaultValue));

    /// <summary>
    /// Returns a material that only this graphic uses, so that changes don't affect others. The first call creates a copy.
    /// </summary>
    public static Material? MaterialWhatever(Graphic? renderer)
    {
        if (!renderer.Exists() || renderer.Material is not { } current)
            return null;
        var own = renderer.Object.GetOrAdd<OwnMaterial>();
        return renderer.Material = own.Copy == current ? current : own.Copy = new(current);
    }

    private static void ForEach<T>(IEnumerable<T?>? things, Action<T> change)
        where T : class
    {
        foreach (var thing in things ?? [])
        {
            if (thing.Exists())
                change(thing);
        }
    }

    private sealed class OwnMaterial : Component
    {
        public Material? Copy { get; set; }
    }
}
