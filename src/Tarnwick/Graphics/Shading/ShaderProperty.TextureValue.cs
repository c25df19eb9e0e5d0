/*
 * Handles textures as shader values, together with their offset, tiling and usage tags. A texture
 * can also have a companion vector, named after it with a suffix, that tells shaders how to fill
 * the screen. The vector is created on the first call of GetScreenFillAspect; from then on, each
 * change through GlobalValue_Internal recalculates it. Encode and DecodeTag save the base data and
 * the tags, but not whether the companion exists.
 */
using System.Numerics;

namespace Tarnwick.Graphics.Shading;

public static partial class ShaderProperty
{
    public sealed partial class TextureValue : IndexGeneric<Texture?>
    {
        public const string FILL_ASPECT_RATION_SUFFIX = "_ScreenFillAspect";

        public static readonly TextureValue mainTexture = new("_MainTex");

        private List<string> _usageTags = [];
        /// <summary>
        /// Null until the fill values are asked for; while it is null, setting the texture skips
        /// their calculation.
        /// </summary>
        private VectorValue? _screenFillAspect;

        public TextureValue()
            : this(null)
        {
        }

        /// <param name="set_ScreenFillAspect">
        /// Whether shaders also get the values with which the global texture fills the screen without distortion.
        /// </param>
        public TextureValue(string? name, bool set_ScreenFillAspect = false)
            : base(name)
        {
            if (set_ScreenFillAspect)
                GetScreenFillAspect();
        }

        public TextureValue(string name, string tag, bool set_ScreenFillAspect = false)
            : this(name, set_ScreenFillAspect) => AddUsageTag(tag);

        protected override Texture? GlobalValue_Internal
        {
            set
            {
                // Set_ScreenFillAspect reads latestValue and not the value passed here, so it has
                // to come after the base setter.
                base.GlobalValue_Internal = value;
                if (_screenFillAspect is not null)
                    Set_ScreenFillAspect();
            }
        }

        public override Texture? Get(ValueSheet source) => source.GetTexture(id);

        public VectorValue GetScreenFillAspect() => _screenFillAspect ??= new(name + FILL_ASPECT_RATION_SUFFIX);

        /// <summary>Sets these values for shaders: the visible part of the texture's width and height, and the size of a pixel.</summary>
        public void Set_ScreenFillAspect()
        {
            // Without a texture, shaders keep the fill values they were given last.
            if (latestValue is not { } texture)
                return;
            var (screen, own) = (World.Current.PixelSize.X / World.Current.PixelSize.Y, texture.Width / texture.Height);
            // The longer side is cropped. A screen ratio of 2 with a square texture gives (1,
            // 0.5), the full width and half the height; a square screen with a texture ratio of 2
            // gives (0.5, 1).
            var seen = screen > own ? new Vector2(1, own / screen) : new Vector2(screen / own, 1);
            GetScreenFillAspect().GlobalValue = new(seen, 1 / texture.Width, 1 / texture.Height);
        }

        public TextureValue AddUsageTag(string tag)
        {
            TwGeneral.AddIfNew(_usageTags, tag);
            return this;
        }

        public bool HasUsageTag(string tag) => _usageTags.Contains(tag);

        /// <summary>
        /// Without a material, the offset is zero and the tiling is one, which together mean the
        /// whole texture.
        /// </summary>
        public Vector2 GetOffset(Material? material) => material?.OffsetOf(id) ?? Vector2.Zero;

        public Vector2 GetTiling(Material? material) => material?.ScaleOf(id) ?? Vector2.One;

        public void SetOffset(Material? material, Vector2 value) => material?.SetOffset(id, value);

        public void SetTiling(Material? material, Vector2 value) => material?.SetScale(id, value);

        /// <summary>Sets the part of the texture that is shown.</summary>
        public void Set(Material? material, Rect part)
        {
            // The right half, with Min (0.5, 0) and Size (0.5, 1), becomes offset (0.5, 0) and
            // tiling (0.5, 1).
            SetOffset(material, part.Min);
            SetTiling(material, part.Size);
        }

        public override CfgEncoder Encode() => new CfgEncoder().Add("b", base.Encode).Add("tgs", _usageTags);

        public override void DecodeTag(string key, CfgData data)
        {
            // The keys must match those in Encode; other keys are ignored.
            if (key == "b")
                data.ToDelegate(base.DecodeTag);
            else if (key == "tgs")
                data.ToList(out _usageTags);
        }

        protected override void Write(ValueSheet target, Texture? value) => target.Set(id, value);
    }
}
