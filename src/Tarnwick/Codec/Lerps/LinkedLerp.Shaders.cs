/*
 * Moves floats, colours and vectors that shaders read toward their targets. The current value
 * lives in the ShaderProperty, not in the material, so a pass computes the next value from there
 * and then sends it. LerpInternal lets LerpSubInternal change latestValue and calls Set only if
 * that returns true. Writing CurrentValue from outside just stores the value and clears
 * defaultSet, which makes the next enabled pass send it. The classes built on the base choose the
 * kind of property and store the target under their own tag.
 */
using System.Numerics;

namespace Tarnwick.Codec.Lerps;

// Linked values that shaders read.
public static partial class LinkedLerp
{
    /// <summary>
    /// The base for shader values. The value is set on the graphic's own material, else on the given material, else for all shaders.
    /// </summary>
    public abstract class BaseShaderLerp<T> : BaseLerpGeneric<T>
        where T : struct
    {
        public Material? material;
        public Graphic? rendy;

        /// <summary>
        /// Only stores the initial value; the first pass sends it, since defaultSet is still false.
        /// TargetValue stays at the default of T unless a subclass sets it.
        /// </summary>
        protected BaseShaderLerp(
            ShaderProperty.IndexGeneric<T> property, T initialValue, float startingSpeed, Material? m, Graphic? renderer)
            : base(startingSpeed) => (Property, property.latestValue, material, rendy) = (property, initialValue, m, renderer);

        /// <summary>
        /// Looked up at each call, so a graphic assigned later takes over from the material.
        /// </summary>
        public Material? Material => rendy.Exists() ? TwEngine.MaterialWhatever(rendy) : material;

        public sealed override T TargetValue { get; set; }

        /// <summary>The current value. If it is set from outside, the shader gets it in the next pass.</summary>
        public override T CurrentValue
        {
            get => Property.latestValue;
            set => (Property.latestValue, defaultSet) = (value, false);
        }

        protected ShaderProperty.IndexGeneric<T> Property { get; }

        protected override string? Name_Internal => rendy.OrNull()?.Object.Name ?? material.OrNull()?.Name ?? "?";

        public void Set() => Set(Material);

        /// <summary>
        /// A material that is null or gone doesn't cancel the call: the value then goes to all
        /// shaders. Calling this directly sends the value without waiting for a pass.
        /// </summary>
        public virtual void Set(Material? mat)
        {
            if (mat.Exists())
                Property.SetOn(mat, CurrentValue);
            else
                Property.SetGlobal();
        }

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
        }

        protected override bool LerpInternal(float linkedPortion)
        {
            if (!LerpSubInternal(linkedPortion))
                return false;
            Set();
            return true;
        }

        protected virtual bool LerpSubInternal(float portion)
        {
            // At the target there is nothing to send, except while defaultSet is false: then the
            // same value is stored and sent once more. Otherwise a portion of 0.25 moves 2 toward
            // 10 as far as 4.
            if (defaultSet && HasArrived)
                return false;
            Property.latestValue = Ahead(portion);
            return true;
        }
    }

    public partial class ShaderFloat : BaseShaderLerp<float>
    {
        /// <summary>
        /// The target starts at the initial value, so the number stays there until another target
        /// is set.
        /// </summary>
        public ShaderFloat(string nName, float initialValue, float maxSpeed = 1, Graphic? renderer = null, Material? m = null)
            : base(new ShaderProperty.FloatValue(nName), initialValue, maxSpeed, m, renderer) => TargetValue = initialValue;

        public ShaderFloat(
            string nName, string featureDirective, float initialValue, float maxSpeed = 1, Graphic? renderer = null, Material? m = null)
            : base(new ShaderProperty.FloatFeature(nName, featureDirective), initialValue, maxSpeed, m, renderer) =>
            TargetValue = initialValue;

        protected override string Name_Internal => Property.name ?? "Material Float";

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("f", TargetValue);

        /// <summary>
        /// Each class wraps its base's data in one more "b": here "f" stands beside a "b" that
        /// holds another "b" with the mode and speed. DecodeTag opens one layer per class, so it
        /// must change together with Encode.
        /// </summary>
        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "f")
                TargetValue = data.ToFloat();
        }
    }

    /// <summary>A number with a shader keyword that is on while the number is above 0.</summary>
    public sealed class ShaderFloatFeature(
        string nName, string featureDirective, float initialValue, float maxSpeed = 1, Graphic? renderer = null, Material? m = null)
        : ShaderFloat(nName, featureDirective, initialValue, maxSpeed, renderer, m);

    /// <summary>A colour. Until a target is set, it fades to transparent.</summary>
    public sealed class ShaderColor : BaseShaderLerp<Color>
    {
        /// <summary>
        /// The material comes before the graphic here, the reverse of ShaderFloat, so arguments
        /// passed by position can't be carried over.
        /// </summary>
        public ShaderColor(string nName, Color initialValue, float maxSpeed = 1, Material? m = null, Graphic? renderer = null)
            : base(new ShaderProperty.ColorFloat4Value(nName), initialValue, maxSpeed, m, renderer)
        {
        }

        public ShaderColor(
            string nName, Color initialValue, string shaderFeatureDirective,
            float maxSpeed = 1, Material? m = null, Graphic? renderer = null)
            : base(new ShaderProperty.ColorFeature(nName, shaderFeatureDirective), initialValue, maxSpeed, m, renderer)
        {
        }

        protected override string Name_Internal => Property.name ?? "Material Float";

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("c", TargetValue);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "c")
                TargetValue = data.ToColor();
        }
    }

    /// <summary>
    /// Until a target is set, the vector moves to zero.
    /// </summary>
    public sealed class ShaderVector4 : BaseShaderLerp<Vector4>
    {
        public ShaderVector4(string nName, Vector4 initialValue, float maxSpeed = 1, Material? m = null, Graphic? renderer = null)
            : base(new ShaderProperty.VectorValue(nName), initialValue, maxSpeed, m, renderer)
        {
        }

        protected override string Name_Internal => Property.name ?? "Material Float4";

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("v4", TargetValue);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "v4")
                TargetValue = data.ToVector4();
        }
    }
}
