namespace Tarnwick.Codec.Lerps;

public static partial class LinkedLerp
{
    /// <summary>
    /// Fades a material from one texture to the next, with the effect "texture-transition". Besides the two visible textures, one more can
    /// wait. The speed is in fades per second.
    /// </summary>
    public abstract partial class BaseMaterialTextureTransition : BaseFloatLerp, ICfgCustom
    {
        public static readonly ShaderProperty.TextureValue NextTexture = new("_Next_MainTex");
        public static readonly ShaderProperty.TextureValue CurrentTexture = new("_MainTex_Current");
        public static readonly ShaderProperty.FloatValue TransitionPortion = new("_Transition");

        protected readonly List<Texture?> _targetTextures = [];
        protected ShaderProperty.FloatValue transitionProperty = TransitionPortion;
        protected ShaderProperty.TextureValue currentTexturePrTextureValue = CurrentTexture;
        protected ShaderProperty.TextureValue nextTexturePrTextureValue = NextTexture;

        private float _portion;
        private OnStart _onStart;

        /// <summary>What happens to the textures when the state is read from a text.</summary>
        public enum OnStart
        {
            Nothing = 0,
            ClearTexture = 1,
            LoadCurrent = 2,
        }

        public abstract Material? Material { get; }

        /// <summary>The number of fades still to come. It depends on the textures and can't be set.</summary>
        public override float TargetValue
        {
            get => Math.Max(0, _targetTextures.Count - 1);
            set { }
        }

        public override float CurrentValue
        {
            get => _portion;
            set
            {
                for (var fades = Math.Min(value, TargetValue); fades >= 1; fades--)
                    EndFade();
                _portion = value >= 1 ? value % 1 : value;
                transitionProperty.SetOn(Material, _portion);
            }
        }

        /// <summary>The texture that is visible at the end.</summary>
        public virtual Texture? TargetTexture
        {
            get => TwGeneral.TryGetLast(_targetTextures);
            set
            {
                if (value.Exists() && Material.Exists())
                    Enqueue(value);
            }
        }

        protected virtual Texture? Current
        {
            get => Material?.Get(currentTexturePrTextureValue);
            set => currentTexturePrTextureValue.SetOn(Material, value);
        }

        protected virtual Texture? Next
        {
            get => Material?.Get(nextTexturePrTextureValue);
            set => nextTexturePrTextureValue.SetOn(Material, value);
        }

        public static bool TryRemoveTill<T>(List<T>? list, int maxCountLeft)
        {
            if (list is null || list.Count <= maxCountLeft)
                return false;
            list.RemoveRange(maxCountLeft, list.Count - maxCountLeft);
            return true;
        }

        public virtual void DecodeInternal(CfgData data)
        {
            _onStart = OnStart.Nothing;
            this.DecodeTagsFrom(data);
            if (_onStart != OnStart.ClearTexture)
                return;
            Current = Next = null;
            _targetTextures.Clear();
        }

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add_IfNotZero("onStart", (int)_onStart);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "clear")
                _onStart = OnStart.ClearTexture;
            else if (key == "onStart")
                _onStart = (OnStart)data.ToInt();
        }

        protected virtual void RemovePreviousTexture() => _targetTextures.RemoveAt(0);

        /// <summary>Removes the texture that has faded out, so that the next fade can begin.</summary>
        private void EndFade()
        {
            RemovePreviousTexture();
            Current = _targetTextures[0];
            if (_targetTextures.Count > 1)
                Next = _targetTextures[1];
        }

        private void Enqueue(Texture texture)
        {
            if (_targetTextures.Count == 0)
                _targetTextures.Add(Current = null);
            if (_targetTextures[0] == texture)
            {
                TurnBack();
                return;
            }

            TryRemoveTill(_targetTextures, 2);
            if (_targetTextures.Count == 1)
                _targetTextures.Add(Next = texture);
            else if (_targetTextures[1] != texture)
                _targetTextures.Add(texture);
        }

        /// <summary>
        /// Fades back to the previous texture. The textures swap places and the progress is mirrored, so a fade that hasn't started yet
        /// ends at once.
        /// </summary>
        private void TurnBack()
        {
            if (_targetTextures.Count < 2)
                return;
            TryRemoveTill(_targetTextures, 2);
            TwGeneral.Swap(_targetTextures, 0);
            (Current, Next) = (_targetTextures[0], _targetTextures[1]);
            CurrentValue = Math.Max(0, 1 - CurrentValue);
        }
    }

    /// <summary>Fades between parts of textures. A new part takes effect when its texture is next assigned to the material.</summary>
    public abstract class BaseMaterialAtlasedTextureTransition : BaseMaterialTextureTransition
    {
        private readonly Dictionary<Texture, Rect> _offsets = [];

        public override Texture? TargetTexture
        {
            set
            {
                NullOffset(value);
                base.TargetTexture = value;
            }
        }

        protected override Texture? Current
        {
            set => currentTexturePrTextureValue.Set(Material, GetRect(base.Current = value));
        }

        protected override Texture? Next
        {
            set => nextTexturePrTextureValue.Set(Material, GetRect(base.Next = value));
        }

        public Rect GetRect(Texture? tex) => tex is not null && _offsets.TryGetValue(tex, out var part) ? part : new(0, 0, 1, 1);

        public void NullOffset(Texture? tex)
        {
            if (tex is not null)
                _offsets.Remove(tex);
        }

        public void SetTarget(Texture? tex, Rect offset)
        {
            TargetTexture = tex;
            if (tex is not null)
                _offsets[tex] = offset;
        }

        protected override void RemovePreviousTexture()
        {
            NullOffset(_targetTextures[0]);
            base.RemovePreviousTexture();
        }
    }
}
