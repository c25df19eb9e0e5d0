/*
 * Builds the mesh of an image whose rounded shape is left to a shader, and packs what the shader
 * needs into the vertices. The setters for shape and position data pass through Change, which
 * marks the mesh as out of date; OnPopulateMesh then builds it with four vertices for linked
 * corners or sixteen for unlinked ones. The length of RoundedCournersPixels, one or four, decides
 * which, and the keyword on the material has to agree with it. Modules are kept as text in
 * ConfigStd, from which activation restores the objects.
 */
using System.Numerics;

namespace Tarnwick.Graphics.Procedural;

/// <summary>
/// An image whose shape is drawn by a shader. Its mesh tells the shader the proportions, the radius of each corner, and one of three kinds
/// of positions.
/// </summary>
public sealed partial class RoundedGraphic : MeshImage, ICfg
{
    public const string UNLINKED_VERTICES = "_UNLINKED";

    private static readonly string[] ShaderNames =
    [
        "Lit Button", "Box", "Unlinked/Box Unlinked", "Pixel Perfect", "Outline", "Unlinked/Outline Unlinked", "Button With Shadow",
        "Shadow", "Glow", "Gradient", "Unlinked/Gradient Unlinked", "Preserve Aspect", "SubtractiveGraphic", "Image", "Pixel Line",
        "Pixel Perfect Screen Space", "Box Screen Blur",
    ];

    // The four corners. For unlinked corners, these are followed by the middles of the edges and by the centre, once for each quarter.
    private static readonly (float U, float V, Corner Corner)[] Points =
    [
        (0, 0, Corner.Down_Left), (0, 1, Corner.Up_Left), (1, 1, Corner.Up_Right), (1, 0, Corner.Down_Right),
        (0, 0.5f, Corner.Down_Left), (0.5f, 0, Corner.Down_Left), (0.5f, 1, Corner.Up_Left), (0, 0.5f, Corner.Up_Left),
        (1, 0.5f, Corner.Up_Right), (0.5f, 1, Corner.Up_Right), (0.5f, 0, Corner.Down_Right), (1, 0.5f, Corner.Down_Right),
        (0.5f, 0.5f, Corner.Down_Left), (0.5f, 0.5f, Corner.Up_Left), (0.5f, 0.5f, Corner.Up_Right), (0.5f, 0.5f, Corner.Down_Right),
    ];

    private static readonly (int, int, int)[] Halves = [(0, 1, 2), (2, 3, 0)];

    /// <summary>
    /// The four vertices of a quarter share one corner's radius, so radii don't blend across the
    /// middle lines. The lower left quarter is (0, 4, 5) at the corner plus (12, 5, 4) at the
    /// centre.
    /// </summary>
    private static readonly (int, int, int)[] Quarters =
        [(0, 4, 5), (1, 6, 7), (2, 8, 9), (3, 10, 11), (12, 5, 4), (13, 7, 6), (14, 9, 8), (15, 11, 10)];

    private List<RoundedButtonModuleBase?> _modules = [];
    private Vector3 _previousPos;
    private SceneObject? _previousParent;

    /// <summary>
    /// The numbers serve as indexes into RoundedCournersPixels and match the order of the first
    /// four Points, so they can't be reordered alone.
    /// </summary>
    public enum Corner
    {
        Down_Left = 0,
        Up_Left = 1,
        Up_Right = 2,
        Down_Right = 3,
    }

    public enum PositionDataType
    {
        ScreenPosition = 0,
        AtlasPosition = 1,
        FadeOutPosition = 2,
    }

    public static List<Effect> CompatibleShaders => World.Current.Slot<Known>().Shaders;

    /// <summary>The radius for all corners, or four radii in the order of <see cref="Corner"/>.</summary>
    public int[] RoundedCournersPixels
    {
        get;
        // Other lengths throw before anything is stored. The array is kept, not copied, so writing
        // to an element later doesn't mark the mesh.
        set => Change(ref field, value.Length is 1 or 4 ? value : throw new ArgumentException("one radius, or four", nameof(value)));
    } = [0];

    public bool feedPositionData { get; set => Change(ref field, value); } = true;

    public PositionDataType PositionData { get; set => Change(ref field, value); }

    public Rect fadeOutUvPosition { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>The modules as Cfg text. They are created from it whenever the graphic becomes active.</summary>
    public CfgData ConfigStd { get; set; }

    public List<RoundedButtonModuleBase?> Modules => _modules;

    /// <summary>The largest radius that fits.</summary>
    public int MaxCourner => (int)MathF.Floor(MathF.Min(Placement.Width, Placement.Height) / 2);

    public bool LinkedCorners
    {
        get => RoundedCournersPixels.Length == 1;
        set
        {
            if (value == LinkedCorners)
                return;
            TwEngine.SetShaderKeyword(Material, UNLINKED_VERTICES, !value);
            // Linking keeps the first radius and drops the others: [8, 4, 0, 2] becomes [8].
            // Unlinking repeats it: [8] becomes [8, 8, 8, 8].
            RoundedCournersPixels = [.. Enumerable.Repeat(RoundedCournersPixels[0], value ? 1 : 4)];
        }
    }

    public float FadeFromX { set => MoveFade(Fade.Min with { X = value }, Fade.Max, Fade.XMin, value); }

    public float FadeToX { set => MoveFade(Fade.Min, Fade.Max with { X = value }, Fade.XMax, value); }

    public float FadeFromY { set => MoveFade(Fade.Min with { Y = value }, Fade.Max, Fade.YMin, value); }

    public float FadeToY { set => MoveFade(Fade.Min, Fade.Max with { Y = value }, Fade.YMax, value); }

    public Rect SpriteRect => Sprite?.Part ?? new(0, 0, 100, 100);

    /// <summary>Whether the canvas is shown without perspective.</summary>
    public bool IsOverlay => !Camera.Main.HasPerspective;

    private Rect Fade => fadeOutUvPosition;

    /// <summary>Returns the sharpness of a corner: 1 for a sharp corner, 0 for the largest radius that fits.</summary>
    public float GetCornerFraction(int index) =>
        MaxCourner <= 0 ? 1 : 1 - (float)RoundedCournersPixels[index % RoundedCournersPixels.Length] / MaxCourner;

    public CfgEncoder Encode() => new CfgEncoder().Add_Abstract("mdls", _modules);

    public void DecodeTag(string key, CfgData data)
    {
        if (key == "mdls")
            data.ToList(out _modules, RoundedButtonModuleBase.AllTypes);
    }

    protected override void OnActiveChanged(bool active)
    {
        if (active)
        {
            this.TryDecode(ConfigStd);
            SetVerticesDirty();
        }
        else if (World.Device.IsEditor)
        {
            // Keeps module edits made in the editor for the next activation, which decodes this
            // text.
            ConfigStd = Encode().CfgData;
        }
    }

    protected override bool HasMoved()
    {
        // Position matters only if it is fed to the shader, and then from a move of 0.00001 units.
        // The stored position changes only when a move is reported, so slow drift adds up until it
        // counts.
        if (Object.Parent == _previousParent && !(feedPositionData && Vector3.DistanceSquared(Placement.Position, _previousPos) >= 1e-10f))
            return false;
        (_previousParent, _previousPos) = (Object.Parent, Placement.Position);
        return true;
    }

    protected override void OnPopulateMesh(Mesh builder)
    {
        if (!Object.IsActive)
        {
            if (World.Device.IsEditor && !TwDebug.IsRelease)
                Log.Error("On populate mesh is called for disabled UI element", this);
            return;
        }

        builder.Clear();
        var rect = Placement.Rect;
        var longer = MathF.Max(rect.Width, rect.Height);
        // For positive sides this lies between -1 and 1: 200 x 100 gives 0.5, 100 x 200 gives
        // -0.5, a square 0. The check avoids a division by zero for an empty rect.
        var aspect = longer > 0 ? (rect.Width - rect.Height) / longer : 0;
        var (p, q) = feedPositionData ? PositionPair() : default;
        var shared = new Vertex(default, (Color32)Color, default, default, p.AsVector4(), q.AsVector4());
        foreach (var (u, v, corner) in Points.AsSpan(0, LinkedCorners ? 4 : Points.Length))
        {
            var at = rect.Min + rect.Size * new Vector2(u, v);
            // The fraction is 1 - radius / MaxCourner. At 100 x 40 the largest radius is 20, so a
            // radius of 5 gives 0.75. With linked corners the index wraps to the only radius.
            builder.AddFull(shared.Set(u, v, at, at) with { Uv1 = new(aspect, GetCornerFraction((int)corner), 0, 0) });
        }

        builder.Triangles.AddRange(LinkedCorners ? Halves : Quarters);
    }

    /// <summary>
    /// The pair holds something different for each kind: a single point, a centre and a size, or
    /// two corners. An atlas position without a sprite falls through to zeros.
    /// </summary>
    private (Vector2 P, Vector2 Q) PositionPair() => PositionData switch
    {
        PositionDataType.ScreenPosition => (World.CanvasToPixel(Placement.CanvasPosition) / World.PixelSize, default),
        PositionDataType.AtlasPosition when Sprite is not null && TwEngine.TryGetAtlasedAtlasedUvs(Sprite) is var part =>
            (part.Center, part.Size),
        PositionDataType.FadeOutPosition => (Fade.Min, Fade.Max),
        _ => default,
    };

    private void MoveFade(Vector2 min, Vector2 max, float oldEdge, float newEdge)
    {
        // Change marks the mesh even for an equal value, so writing the same edge again is stopped
        // here.
        if (!LerpUtils.Approximately(oldEdge, newEdge))
            fadeOutUvPosition = Rect.FromCorners(min, max);
    }

    private void Change<T>(ref T kept, T value)
    {
        kept = value;
        SetVerticesDirty();
    }

    private sealed class Known
    {
        private List<Effect>? _shaders;

        /// <summary>
        /// Looked up on first use and kept per world until Forget. OfType skips null, so names
        /// without an effect are left out.
        /// </summary>
        public List<Effect> Shaders => _shaders ??=
            [.. ShaderNames.Select(name => World.Current.Materials.FindEffect("Tarnwick/UI/Procedural/" + name)).OfType<Effect>()];

        public void Forget() => _shaders = null;
    }
}
