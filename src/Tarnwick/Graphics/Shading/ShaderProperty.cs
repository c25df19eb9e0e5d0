using System.Numerics;

namespace Tarnwick.Graphics.Shading;

/// <summary>
/// Handles for the values that shaders read. Each looks its name up once, and then sets the value on a material, in a block of
/// one graphic's own values, or globally.
/// </summary>
public static partial class ShaderProperty
{
    public static T Get<T>(this Material material, IndexGeneric<T> property) => property.Get(material);

    public static bool Has(this Material material, BaseShaderPropertyIndex property) =>
        material.Has(property.id) || material.Effect.Program?.Reads(property.id) == true;

    public static Material Set(this Material material, BaseShaderPropertyIndex property)
    {
        property.SetOn(material);
        return material;
    }

    public static ValueSheet Set(this ValueSheet block, BaseShaderPropertyIndex property)
    {
        property.SetOn(block);
        return block;
    }

    public static Material? Set<T>(this Material? material, IndexGeneric<T> property, T value) => property.SetOn(material, value);

    public static ValueSheet Set<T>(this ValueSheet block, IndexGeneric<T> property, T value)
    {
        property.SetOn(block, value);
        return block;
    }

    public static Vector2 GetOffset(this Material? material, TextureValue property) => property.GetOffset(material);

    public static Vector2 GetTiling(this Material? material, TextureValue property) => property.GetTiling(material);

    public static void SetOffset(this Material? material, TextureValue property, Vector2 value) => property.SetOffset(material, value);

    public static void SetTiling(this Material? material, TextureValue property, Vector2 value) => property.SetTiling(material, value);

    /// <summary>Only an editor could list them; the game has none.</summary>
    public static List<TextureValue> MyGetTextureProperties_Editor(this Material material) => [];

    /// <summary>A name, and the engine's number for it. Only the name is encoded.</summary>
    public abstract partial class BaseShaderPropertyIndex : ICfg, IGotReadOnlyName
    {
        protected BaseShaderPropertyIndex(string? name)
        {
            this.name = name;
            UpdateIndex();
        }

        public int id { get; private set; }

        public string? name { get; private set; }

        public void UpdateIndex() => id = name is null ? 0 : ValueNames.IdOf(name);

        public override bool Equals(object? obj) => obj is BaseShaderPropertyIndex { name: not null } other && other.id == id;

        public override int GetHashCode() => id;

        public override string? ToString() => name;

        public string? GetReadOnlyName() => name;

        /// <summary>Writes the value that it remembers into a material or a block.</summary>
        public abstract void SetOn(ValueSheet target);

        /// <summary>For this graphic alone, whoever else wears its material. The block is only borrowed.</summary>
        /// <param name="materialIndex">A graphic has one material.</param>
        public Graphic SetOn(Graphic renderer, ValueSheet block, int materialIndex = 0)
        {
            ArgumentOutOfRangeException.ThrowIfNotEqual(materialIndex, 0);
            renderer.OwnValues ??= new();
            block.Clear();
            block.CopyFrom(renderer.OwnValues);
            SetOn(block);
            renderer.OwnValues.CopyFrom(block);
            return renderer;
        }

        public virtual CfgEncoder Encode() => new CfgEncoder().Add_String("n", name);

        public virtual void DecodeTag(string key, CfgData data)
        {
            if (key != "n")
                return;
            name = data.ToString();
            UpdateIndex();
        }
    }

    /// <summary>Remembers the last value that it was given, wherever that went.</summary>
    public abstract partial class IndexGeneric<T>(string? name) : BaseShaderPropertyIndex(name)
    {
        public T latestValue { get; set; } = default!;

        public bool globalValueSet { get; private set; }

        /// <summary>The engine is asked only for a texture that this handle has never set.</summary>
        public T GlobalValue
        {
            get => latestValue ?? GlobalValue_Internal;
            set
            {
                latestValue = value;
                GlobalValue_Internal = value;
                globalValueSet = true;
            }
        }

        protected virtual T GlobalValue_Internal
        {
            get => Get(World.Current.Materials);
            set => Write(World.Current.Materials, value);
        }

        public T GetGlobal() => GlobalValue;

        public void SetGlobal(T value) => GlobalValue = value;

        public void SetGlobal() => GlobalValue = latestValue;

        /// <summary>What a material or block holds now.</summary>
        public abstract T Get(ValueSheet source);

        public sealed override void SetOn(ValueSheet target) => Write(target, latestValue);

        public virtual Material? SetOn(Material? material, T value)
        {
            latestValue = value;
            if (material.Exists())
                Write(material, value);
            return material;
        }

        public void SetOn(ValueSheet block, T value)
        {
            latestValue = value;
            Write(block, value);
        }

        public Graphic SetOn(Graphic renderer, ValueSheet block, T value)
        {
            latestValue = value;
            return base.SetOn(renderer, block, materialIndex: 0);
        }

        protected abstract void Write(ValueSheet target, T value);
    }

    /// <summary>Also keeps a keyword on for as long as the value has any effect.</summary>
    public abstract class IndexWithShaderFeatureGeneric<T>(string name, string? featureDirective) : IndexGeneric<T>(name)
    {
        private bool _directiveGlobalValue;

        public abstract bool DirectiveEnabledForLastValue { get; }

        protected override T GlobalValue_Internal
        {
            set
            {
                if (_directiveGlobalValue != DirectiveEnabledForLastValue)
                    TwEngine.SetShaderKeyword(featureDirective, _directiveGlobalValue = DirectiveEnabledForLastValue);
                base.GlobalValue_Internal = value;
            }
        }

        public override Material? SetOn(Material? material, T value)
        {
            base.SetOn(material, value);
            TwEngine.SetShaderKeyword(material, featureDirective, DirectiveEnabledForLastValue);
            return material;
        }
    }
}
