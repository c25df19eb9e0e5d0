/*
 * Declares the effects for whole pictures in one list. Blur, wash-away and zoom-out consist of an
 * effect kind and the name of a pass value, while others name the global texture they show. The
 * cover, the transition and the mix bring complete programs, which declare all their uniforms
 * themselves.
 */
namespace Tovlin.Engine.Drawing.Shaders;

/// <summary>Effects for whole pictures: repeated blurring of a screen copy, the cover that shows this copy, and cross-fades.</summary>
internal static class ScreenShaders
{
    private const string Pass = "_twPp_Screen_Blur_Iteration";
    /// <summary>
    /// The "Box Screen Blur" program in `ProceduralShaders` spells out the same name, so change
    /// both together.
    /// </summary>
    private const string Processed = "_twPp_Global_Screen_Effect";

    /// <summary>
    /// With its keyword, the cover vanishes towards the mouse position as `tint.a` falls. The
    /// factor 1.4 leaves room for the soft band of 0.4: at 1 even the farthest corner is opaque, at
    /// 0 nothing is left, and at 0.5 it is full up to a distance of 0.3 and gone from 0.7.
    /// `_twPp_MousePosition.w` stretches x so that the shape stays round.
    /// </summary>
    public static IEnumerable<Effect> All =>
    [
        new("screen/blur", EffectKind.Blur) { PassValue = Pass },
        new("screen/wash-away", EffectKind.WashOut) { PassValue = Pass },
        new("screen/zoom-out", EffectKind.ZoomOut) { PassValue = Pass },
        new("screen/processed") { GlobalTexture = Processed },
        new("screen/background") { GlobalTexture = "_twPp_Global_Screen_Background" },

        // Without the keyword the cover fades evenly and needs no program, which is several times faster.
        new("screen/cover")
        {
            GlobalTexture = Processed,
            ProgramKeyword = "FADE_TO_CENTER",
            Program = new("""
                uniform shader _MainTex;
                uniform float4 tint;
                uniform float4 _twPp_MousePosition;

                half4 main(float2 uv) {
                    float2 way = (uv - saturate(_twPp_MousePosition.xy)) * float2(_twPp_MousePosition.w, 1);
                    float far = saturate(length(way) / length(float2(_twPp_MousePosition.w, 1)));
                    return _MainTex.eval(uv) * smoothstep(0, 0.4, tint.a * 1.4 - far);
                }
                """),
        },
        new("texture-transition")
        {
            Program = new("""
                uniform shader _MainTex_Current;
                uniform shader _Next_MainTex;
                uniform float _Transition;
                uniform float4 tint;

                half4 main(float2 uv) {
                    return mix(_MainTex_Current.eval(uv), _Next_MainTex.eval(uv), saturate(_Transition)) * tint.rgb1 * tint.a;
                }
                """),
        },
        new("mix-previous")
        {
            Program = new("""
                uniform shader _MainTex;
                uniform shader _PreviousTex;

                half4 main(float2 uv) { return mix(_MainTex.eval(uv), _PreviousTex.eval(uv), 0.5); }
                """),
        },
    ];
}
