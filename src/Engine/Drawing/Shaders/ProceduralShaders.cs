/*
 * Builds the effects for rounded boxes from small pieces of SkSL. Each constant holds one `main`,
 * and `Make` puts `Shared` in front of it, which declares the common uniforms and the functions
 * for distance, coverage and colour. The tags that `Make` adds tell which data the program expects
 * in `uv2` and `uv3`, so program and tag must change together.
 */
namespace Tovlin.Engine.Drawing.Shaders;

/// <summary>
/// Boxes with rounded corners that are computed pixel by pixel. The mesh passes the aspect ratio and the corner radius in <c>uv1</c>, and
/// in <c>uv2</c> and <c>uv3</c> the position that the tag "PixelPerfectUI" asks for. If the corners have different radii, the mesh draws
/// each quarter separately with the same program.
/// </summary>
internal static class ProceduralShaders
{
    /// <summary>
    /// `edge` is a signed distance in pixels, and `inside` turns it into coverage over one pixel
    /// around the border. `uv1.y` runs backwards: 1 gives square corners, 0 the largest radius. For
    /// 100 x 40 pixels `reach` is 20, so 0.5 gives a radius of 10. `soft` insets the box by its
    /// width, so the blur reaches zero at the rectangle's border and isn't cut off. `ink` returns
    /// premultiplied colour, so coverage must scale all four channels.
    /// </summary>
    private const string Shared = """
        uniform shader _MainTex;
        uniform float2 size;
        uniform float2 screen;
        uniform float4 tint;
        uniform float4 uv1;
        uniform float4 uv2;
        uniform float4 uv3;

        float reach() { return min(size.x, size.y) * 0.5; }

        // Pixels to the edge of the box, negative inside.
        float edge(float2 uv, float inset) {
            float2 extent = size * 0.5 - inset;
            float radius = min((1 - uv1.y) * reach(), min(extent.x, extent.y));
            float2 q = abs((uv - 0.5) * size) - extent + radius;
            return length(max(q, 0)) + min(max(q.x, q.y), 0) - radius;
        }

        float inside(float pixels) { return saturate(0.5 - pixels); }
        float box(float2 uv) { return inside(edge(uv, 0)); }
        float soft(float2 uv, float width) { return 1 - smoothstep(-width, width, edge(uv, width)); }
        float2 onScreen(float2 uv) { return uv2.xy + (uv - 0.5) * size / screen; }
        float4 ink(float3 color, float cover) { return saturate(color).rgb1 * cover * tint.a; }
        float4 picture(float2 uv, float cover) { return _MainTex.eval(uv) * ink(tint.rgb, cover); }

        """;

    private const string Box = "half4 main(float2 uv) { return ink(tint.rgb, box(uv)); }";

    /// <summary>
    /// Takes the coverage of a box moved inwards from that of the full one. With a `reach` of 20
    /// the line is 2.4 pixels thick; below 12.5 it stays at 1.5.
    /// </summary>
    private const string Outline =
        "half4 main(float2 uv) { return ink(tint.rgb, box(uv) - inside(edge(uv, 0) + max(1.5, reach() * 0.12))); }";

    /// <summary>
    /// The noise shifts the colour by at most 1/128 either way, which hides bands. `fract` repeats
    /// it every 64 pixels, as textures are bound with clamped edges.
    /// </summary>
    private const string Gradient = """
        uniform shader _Global_Noise_Lookup;
        uniform float USE_NOISE_TEXTURE;
        uniform float4 tw_RND_SEEDS;

        half4 main(float2 uv) {
            float grain = (_Global_Noise_Lookup.eval(fract(uv * size / 64 + tw_RND_SEEDS.xy)).r - 0.5) * USE_NOISE_TEXTURE / 64;
            return ink(mix(tint.rgb * 0.6, mix(tint.rgb, float3(1), 0.35), uv.y) + grain, box(uv));
        }
        """;

    /// <summary>
    /// `slope` compares the distance half a pixel to either side along a line to the upper left, so
    /// top and left rims get lighter, bottom and right ones darker. The shine fades out at three
    /// times `reach` from the mouse position and needs the box's centre in `uv2.xy`.
    /// </summary>
    private const string LitButton = """
        uniform float4 _twPp_MousePosition;

        half4 main(float2 uv) {
            float rim = smoothstep(-reach() * 0.35, 0, edge(uv, 0));
            float slope = edge(uv + float2(-0.25, 0.5) / size, 0) - edge(uv - float2(-0.25, 0.5) / size, 0);
            float near = saturate(1 - length((onScreen(uv) - _twPp_MousePosition.xy) * screen) / (reach() * 3));
            return ink(tint.rgb + rim * slope * 0.3 + near * near * _twPp_MousePosition.z * 0.5, box(uv));
        }
        """;

    private const string PixelPerfect = "half4 main(float2 uv) { return picture((floor(uv * size) + 0.5) / size, step(edge(uv, 0), 0)); }";

    /// <summary>
    /// The face is inset by `room` but raised only by 0.6 of it, so it stays inside the rectangle.
    /// The last line lays it over the shadow, which works because both are premultiplied.
    /// </summary>
    private const string ButtonWithShadow = """
        half4 main(float2 uv) {
            float room = reach() * 0.16;
            float4 face = ink(tint.rgb, inside(edge(uv - float2(0, room * 0.6 / size.y), room)));
            return face + ink(tint.rgb * 0.15, soft(uv, room) * 0.6) * (1 - face.a);
        }
        """;

    private const string Shadow = "half4 main(float2 uv) { return ink(tint.rgb * 0.15, soft(uv, reach() * 0.3) * 0.6); }";

    // The time starts again after 30 units. A whole number of waves fits into them, so the glow doesn't jump.
    private const string Glow = """
        uniform float _Effect_Time;

        half4 main(float2 uv) {
            float light = soft(uv, reach() * (0.42 + 0.1 * sin(_Effect_Time * 31.415927)));
            return ink(tint.rgb + light * light * light * 0.35, light);
        }
        """;

    /// <summary>
    /// The sign of `uv1.x` picks the side to shrink: 0.25 leaves the picture 75% of the width,
    /// -0.25 of the height. `step` clears the rest, where clamping would smear the picture's edge.
    /// </summary>
    private const string PreserveAspect = """
        half4 main(float2 uv) {
            float2 at = (uv - 0.5) / (1 - max(float2(uv1.x, -uv1.x), 0));
            return picture(at + 0.5, box(uv) * step(max(abs(at.x), abs(at.y)), 0.5));
        }
        """;

    /// <summary>
    /// Only the picture's alpha counts. Without a picture `_MainTex` is opaque white, so nothing is
    /// drawn.
    /// </summary>
    private const string Subtractive = "half4 main(float2 uv) { return ink(tint.rgb, box(uv) * (1 - _MainTex.eval(uv).a)); }";

    /// <summary>
    /// A positive `uv3.x` selects a part of the texture with centre `uv2.xy` and size `uv3.xy`. The
    /// corners still follow the plain `uv`.
    /// </summary>
    private const string Image = "half4 main(float2 uv) { return picture(uv3.x > 0 ? uv2.xy + (uv - 0.5) * uv3.xy : uv, box(uv)); }";

    /// <summary>
    /// Only the middle row is drawn, or the middle column if `uv1.x` is negative. `uv2.xy` and
    /// `uv3.xy` are the corners of the fade rectangle; beyond it the line is gone after 0.2 of the
    /// box. If `uv3.x` isn't above `uv2.x`, nothing fades.
    /// </summary>
    private const string PixelLine = """
        half4 main(float2 uv) {
            float2 away = uv3.x > uv2.x ? max(max(uv2.xy - uv, uv - uv3.xy), 0) : float2(0);
            float2 across = abs(floor(uv * size) - floor(size * 0.5));
            return ink(tint.rgb, step(uv1.x < 0 ? across.x : across.y, 0.5) * saturate(1 - length(away) * 5));
        }
        """;

    /// <summary>
    /// Dividing both axes by a sixteenth of the screen's width keeps the tiles square: 120 pixels
    /// on a screen 1920 wide.
    /// </summary>
    private const string ScreenSpace = """
        uniform float tw_USE_PARALLAX;
        uniform float4 tw_ParallaxOffset;

        half4 main(float2 uv) {
            float2 at = onScreen(uv) + tw_ParallaxOffset.xy * tw_USE_PARALLAX;
            return picture(fract(at * screen / (screen.x / 16)), box(uv));
        }
        """;

    /// <summary>
    /// If no screen texture is set, the lookup gives transparent black and the box shows just 30%
    /// of the tint.
    /// </summary>
    private const string ScreenBlur = """
        uniform shader _twPp_Global_Screen_Effect;

        half4 main(float2 uv) { return ink(mix(_twPp_Global_Screen_Effect.eval(onScreen(uv)).rgb, tint.rgb, 0.3), box(uv)); }
        """;

    /// <summary>
    /// Each read builds new effects, so keep the result to share compiled programs.
    /// </summary>
    public static IEnumerable<Effect> All =>
    [
        Make("Lit Button", LitButton, "Has a bevel, and shines where it is pressed.", "Position"),
        Make("Box", Box, "A plain box."),
        Make("Unlinked/Box Unlinked", Box, "A plain box with four radii."),
        Make("Pixel Perfect", PixelPerfect, "The picture, cut along whole pixels.", sprite: "Normal"),
        Make("Outline", Outline, "Only the edge."),
        Make("Unlinked/Outline Unlinked", Outline, "Only the edge, with four radii."),
        Make("Button With Shadow", ButtonWithShadow, "Leaves room for its shadow inside the rectangle."),
        Make("Shadow", Shadow, "Put it behind a box, a little larger."),
        Make("Glow", Glow, "Breathes with the effect time."),
        Make("Gradient", Gradient, "From dark below to light above."),
        Make("Unlinked/Gradient Unlinked", Gradient, "From dark below to light above, with four radii."),
        Make("Preserve Aspect", PreserveAspect, "A square picture stays square.", sprite: "Normal"),
        Make("SubtractiveGraphic", Subtractive, "The picture is cut out of the box.", sprite: "Normal"),
        Make("Image", Image, "The picture with round corners, also from an atlas.", "AtlasedPosition", "Normal"),
        Make("Pixel Line", PixelLine, "One pixel thick; fades outside the fade rectangle.", "FadePosition"),
        Make("Pixel Perfect Screen Space", ScreenSpace, "The tiles stay where they are when the box moves.", "Position", "Tile"),
        Make("Box Screen Blur", ScreenBlur, "Frosted glass; ask for a blurred screen first.", "Position"),
    ];

    /// <summary>
    /// The start of the name decides `PerEdgeData`: "Unlinked/Box Unlinked" gives "Unlinked", "Box"
    /// gives "Linked". Renaming an effect can therefore change its tag.
    /// </summary>
    private static Effect Make(string name, string main, string tip, string position = "Simple", string sprite = "Hide") =>
        new("Tarnwick/UI/Procedural/" + name)
        {
            Program = new(Shared + main),
            Tags = new Dictionary<string, string>
            {
                ["Queue"] = "Transparent",
                ["ShaderTip"] = tip,
                ["PixelPerfectUI"] = position,
                ["SpriteRole"] = sprite,
                ["PerEdgeData"] = name.StartsWith("Unlinked", StringComparison.Ordinal) ? "Unlinked" : "Linked",
            },
        };
}
