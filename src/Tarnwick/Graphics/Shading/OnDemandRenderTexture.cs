using System.Numerics;

namespace Tarnwick.Graphics.Shading;

/// <summary>Textures to draw into, which take no memory until they are needed.</summary>
public static partial class OnDemandRenderTexture
{
    public static void Set(this ShaderProperty.TextureValue value, RenderTextureBufferBase buffer) =>
        value.GlobalValue = buffer.GetOrCreateTexture;

    public abstract class RenderTextureBufferBase : IDisposable
    {
        /// <summary>The owner counts it up with each new content, so that an older one isn't written back over it.</summary>
        public int Version { get; set; }

        public abstract DrawnTexture GetOrCreateTexture { get; }

        public static void BlitInternal(RenderTextureBufferBase from, RenderTextureBufferBase to, Effect? shader) =>
            Blit(from.GetOrCreateTexture, to.GetOrCreateTexture, shader);

        public abstract void Dispose();

        private protected static void Blit(Texture from, DrawnTexture to, Effect? shader) =>
            to.CopyFrom(from, shader is null ? null : RenderTextureBlit.MaterialReuse(shader));
    }

    /// <summary>As large as the window; made anew, and empty, when that has changed.</summary>
    public sealed partial class ScreenSize(string name, bool useDepth = false) : RenderTextureBufferBase
    {
        /// <summary>Whole scenes are drawn into it. That takes no extra memory: later things simply cover earlier ones.</summary>
        public bool depth { get; } = useDepth;

        public DrawnTexture? GetIfExists { get; private set; }

        public override DrawnTexture GetOrCreateTexture =>
            IsScreenSizeTextureInvalid(GetIfExists) ? GetIfExists = new(name, (int)Screen.X, (int)Screen.Y) : GetIfExists!;

        public bool IsInitialized
        {
            get => GetIfExists is not null;
            set
            {
                if (value)
                    GetIfExists = GetOrCreateTexture;
                else
                    Dispose();
            }
        }

        private static Vector2 Screen => Vector2.Round(World.Current.PixelSize);

        /// <summary>Missing, or of another size than the window; then it is destroyed, too.</summary>
        public static bool IsScreenSizeTextureInvalid(DrawnTexture? texture)
        {
            if (texture is not null && new Vector2(texture.Width, texture.Height) == Screen)
                return false;
            texture?.Dispose();
            return true;
        }

        public override void Dispose()
        {
            GetIfExists?.Dispose();
            GetIfExists = null;
        }
    }
}
