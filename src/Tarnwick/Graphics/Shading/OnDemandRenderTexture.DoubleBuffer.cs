using System.Numerics;

namespace Tarnwick.Graphics.Shading;

public static partial class OnDemandRenderTexture
{
    /// <summary>Two square textures that are used in turn: each pass reads one and writes the other.</summary>
    public sealed partial class DoubleBuffer(string name, int size, bool isFloat) : RenderTextureBufferBase, IGotReadOnlyName
    {
        private static readonly ShaderProperty.TextureValue _PREVIOUS_TEXTURE = new("_PreviousTex");

        private readonly int _size = PowerOfTwoFor(size);
        private List<DrawnTexture>? _renderTextures;
        private bool _latestIsZero;
        private int _OriginalTexturesVersion;

        public DoubleBuffer(string name, bool isFloat)
            : this(name, 512, isFloat)
        {
        }

        /// <summary>The texture to which the present picture is returned when another one is loaded.</summary>
        public ScreenSize? OriginalSource { get; private set; }

        /// <summary>The global texture that is updated after each pass.</summary>
        public ShaderProperty.TextureValue? ValueToUpdate { get; private set; }

        public List<DrawnTexture> RenderTextures =>
            _renderTextures is { Count: > 0 } ? _renderTextures : _renderTextures = [Create(0), Create(1)];

        /// <summary>The texture with the latest picture.</summary>
        public DrawnTexture Target
        {
            get => RenderTextures[_latestIsZero ? 0 : 1];
            set => RenderTextures[_latestIsZero ? 0 : 1] = value;
        }

        public DrawnTexture Previous
        {
            get => RenderTextures[_latestIsZero ? 1 : 0];
            set => RenderTextures[_latestIsZero ? 1 : 0] = value;
        }

        public override DrawnTexture GetOrCreateTexture => Target;

        public bool IsTargetSet => OriginalSource?.Version == _OriginalTexturesVersion;

        public string GetReadOnlyName() => name;

        public void Swap() => _latestIsZero = !_latestIsZero;

        public void SetSourceAndTarget(ScreenSize sourceAndTarget, ShaderProperty.TextureValue shaderTexture, Effect? copyDownscale) =>
            SetSourceAndTarget(sourceAndTarget, sourceAndTarget, shaderTexture, copyDownscale);

        /// <summary>Loads a picture. Shaders see the sharp original until the first pass.</summary>
        public void SetSourceAndTarget(
            ScreenSize source, ScreenSize target, ShaderProperty.TextureValue shaderTexture, Effect? copyDownscale)
        {
            TryReturnPreviousSetNew(target);
            BlitInternal(source, this, copyDownscale);
            ValueToUpdate = shaderTexture;
            shaderTexture.Set(source);
        }

        /// <summary>Runs a pass with a shader.</summary>
        public void BlitToTarget(Effect? shader)
        {
            Swap();
            Blit(Previous, Target, shader);
            if (IsTargetSet)
                ValueToUpdate?.Set(this);
        }

        /// <summary>Runs a pass on the caller's texture. The result replaces it; the old texture becomes part of this buffer.</summary>
        public void ReuseAndSwapPrevious(ref DrawnTexture texture, Effect shader)
        {
            Blit(texture, Previous, shader);
            (texture, Previous) = (Previous, texture);
        }

        /// <summary>
        /// Runs a pass like <see cref="ReuseAndSwapPrevious"/>, with a shader that reads both the latest picture and the caller's.
        /// </summary>
        public void BlitTargetWithPreviousAndSwap(ref DrawnTexture texture, Effect shader)
        {
            Previous.CopyFrom(Target, _PREVIOUS_TEXTURE.SetOn(RenderTextureBlit.MaterialReuse(shader), texture));
            (texture, Previous) = (Previous, texture);
        }

        public override void Dispose()
        {
            _renderTextures?.ForEach(static texture => texture.Dispose());
            _renderTextures = null;
        }

        private static int PowerOfTwoFor(int size)
        {
            if (BitOperations.IsPow2(size))
                return size;
            Log.Error("Creating a Texture that is not a power of two: " + size);
            var above = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, size));
            return Math.Max(1, size - above / 2 < above - size ? above / 2 : above);
        }

        private DrawnTexture Create(int index) => new(TwGeneral.F("{0} {1}", name, index), _size, _size) { IsFloat = isFloat };

        private void TryReturnPreviousSetNew(ScreenSize target)
        {
            if (IsTargetSet && OriginalSource != target)
            {
                BlitInternal(this, OriginalSource!, null);
                ValueToUpdate?.Set(OriginalSource!);
            }

            (OriginalSource, _OriginalTexturesVersion) = (target, target.Version);
        }
    }
}
