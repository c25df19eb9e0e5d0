using System.Numerics;

namespace Tarnwick.Graphics.Shading;

/// <summary>
/// Properties that shaders read. Each looks up the number of its name once. Its value can then be set on a material, in the own values of a
/// graphic, or globally.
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

    /// <summary>Returns nothing in the game. Only an authoring tool could list the textures.</summary>
    public static List<TextureValue> MyGetTextureProperties_Editor(this Material material) => [];

    /// <summary>The name of a shader property and the engine's number for it. Cfg texts contain only the name.</summary>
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

        /// <summary>Writes the latest value into a material or a set of values.</summary>
        public abstract void SetOn(ValueSheet target);

        /// <summary>
        /// Sets the value for this graphic alone, even if others use the same material. The given block is only used temporarily.
        /// </summary>
        /// <param name="materialIndex">Must be 0, since a graphic has only one material.</param>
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

    /// <summary>A shader property that remembers the last value that was set, wherever that was.</summary>
    public abstract partial class IndexGeneric<T>(string? name) : BaseShaderPropertyIndex(name)
    {
        public T latestValue { get; set; } = default!;

        public bool globalValueSet { get; private set; }

        /// <summary>The value for all shaders. If none was set through this property, it is read from the engine.</summary>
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

        /// <summary>Returns the present value of a material or a set of values.</summary>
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

    /// <summary>A shader property with a keyword that is on while the value has an effect.</summary>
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
