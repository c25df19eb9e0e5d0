using System.Numerics;

namespace Tarnwick.Graphics.Shading;

/// <summary>Textures for drawing that use no memory until they are needed.</summary>
public static partial class OnDemandRenderTexture
{
    public static void Set(this ShaderProperty.TextureValue value, RenderTextureBufferBase buffer) =>
        value.GlobalValue = buffer.GetOrCreateTexture;

    public abstract class RenderTextureBufferBase : IDisposable
    {
        /// <summary>
        /// The version of the content. The owner raises it with each new content, so that older content isn't written back over it.
        /// </summary>
        public int Version { get; set; }

        public abstract DrawnTexture GetOrCreateTexture { get; }

        public static void BlitInternal(RenderTextureBufferBase from, RenderTextureBufferBase to, Effect? shader) =>
            Blit(from.GetOrCreateTexture, to.GetOrCreateTexture, shader);

        public abstract void Dispose();

        private protected static void Blit(Texture from, DrawnTexture to, Effect? shader) =>
            to.CopyFrom(from, shader is null ? null : RenderTextureBlit.MaterialReuse(shader));
    }

    /// <summary>A texture of the window's size. When that changes, a new empty texture is created.</summary>
    public sealed partial class ScreenSize(string name, bool useDepth = false) : RenderTextureBufferBase
    {
        /// <summary>
        /// Whether whole scenes are drawn into the texture. This needs no additional memory, since later objects simply cover earlier ones.
        /// </summary>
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

        /// <summary>Whether a texture is missing or doesn't have the window's size. In the latter case it is also disposed.</summary>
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
