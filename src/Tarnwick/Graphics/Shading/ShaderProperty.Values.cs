/*
 * Binds shader values to concrete types. The subclasses of IndexGeneric read from a ValueSheet
 * with the getter for their type and write under the same id, while the base keeps latestValue.
 * The two feature classes also derive from latestValue whether their directive is on.
 * ColorFloat4Value can convert colours as they are written, and VectorArrayValue, which has a
 * different base, keeps its own array and checks its length.
 */
using System.Numerics;

namespace Tarnwick.Graphics.Shading;

public static partial class ShaderProperty
{
    public sealed partial class FloatValue(string? name) : IndexGeneric<float>(name)
    {
        public FloatValue()
            : this(null)
        {
        }

        public FloatValue(string name, float min, float max)
            : this(name) => Range = (min, max);

        /// <summary>The ends of the developer's slider. The value itself isn't limited.</summary>
        public (float Min, float Max)? Range { get; }

        public override float Get(ValueSheet source) => source.GetFloat(id);

        protected override void Write(ValueSheet target, float value) => target.Set(id, value);
    }

    public sealed partial class IntValue(string? name) : IndexGeneric<int>(name)
    {
        public IntValue()
            : this(null)
        {
        }

        public IntValue(string name, int min, int max)
            : this(name) => Range = (min, max);

        /// <inheritdoc cref="FloatValue.Range"/>
        public (int Min, int Max)? Range { get; }

        public override int Get(ValueSheet source) => source.GetInt(id);

        protected override void Write(ValueSheet target, int value) => target.Set(id, value);
    }

    public sealed partial class FloatFeature(string name, string? featureDirective)
        : IndexWithShaderFeatureGeneric<float>(name, featureDirective)
    {
        /// <summary>
        /// The limit is about 1.4E-44, so practically any positive value turns the directive on,
        /// while zero and negative values turn it off.
        /// </summary>
        public override bool DirectiveEnabledForLastValue => latestValue > float.Epsilon * 10;

        public override float Get(ValueSheet source) => source.GetFloat(id);

        protected override void Write(ValueSheet target, float value) => target.Set(id, value);
    }

    public sealed partial class ColorFeature(string name, string? featureDirective)
        : IndexWithShaderFeatureGeneric<Color>(name, featureDirective)
    {
        /// <summary>
        /// A separate object from the field of the same name in ColorFloat4Value, though both use
        /// the same shader name.
        /// </summary>
        public static readonly ColorFloat4Value tintColor = new("_TintColor");

        /// <summary>
        /// Only alpha counts: 0.02 turns the directive on, while 0.01 or less turns it off,
        /// whatever the colour.
        /// </summary>
        public override bool DirectiveEnabledForLastValue => latestValue.A > 0.01f;

        public override Color Get(ValueSheet source) => source.GetColor(id);

        protected override void Write(ValueSheet target, Color value) => target.Set(id, value);
    }

    public sealed partial class ColorFloat4Value : IndexGeneric<Color>
    {
        public static readonly ColorFloat4Value tintColor = new("_TintColor");

        private bool _convertToLinear;

        public ColorFloat4Value()
            : this(null)
        {
        }

        public ColorFloat4Value(string? name, bool convertToLinear = false)
            : this(name, new Color(0.5f, 0.5f, 0.5f), convertToLinear)
        {
        }

        /// <summary>
        /// Sets the field and not the ConvertToLinear property, so ColorSpaceChecked stays false
        /// even if a conversion is requested here.
        /// </summary>
        public ColorFloat4Value(string? name, Color startingColor, bool convertToLinear = false)
            : base(name) => (latestValue, _convertToLinear) = (startingColor, convertToLinear);

        /// <summary>Whether shaders get the colour as linear light instead of the usual screen values.</summary>
        public bool ConvertToLinear
        {
            get
            {
                // Reading counts as a check too, so code in this class that must not change
                // ColorSpaceChecked reads the field instead.
                CheckColorSpace();
                return _convertToLinear;
            }

            set
            {
                CheckColorSpace();
                _convertToLinear = value;
            }
        }

        /// <summary>Whether <see cref="ConvertToLinear"/> was set or read at least once.</summary>
        public bool ColorSpaceChecked { get; private set; }

        public Color ConvertedColor => Converted(latestValue);

        public void CheckColorSpace() => ColorSpaceChecked = true;

        /// <summary>
        /// Returns the colour as the sheet holds it. Nothing reverses the conversion made in Write,
        /// so a colour read here and written back would be converted twice.
        /// </summary>
        public override Color Get(ValueSheet source) => source.GetColor(id);

        /// <summary>
        /// Converts only on the way out, so latestValue keeps the screen values that were set.
        /// </summary>
        protected override void Write(ValueSheet target, Color value) => target.Set(id, Converted(value));

        /// <summary>
        /// The standard sRGB curve: 0.5 becomes about 0.214, and values up to 0.04045 are just
        /// divided by 12.92. Negative channels also take that branch, so Pow doesn't get a negative
        /// base here. Results above 1 aren't clamped.
        /// </summary>
        private static float Linear(float channel) => channel <= 0.04045f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);

        /// <summary>
        /// Alpha is coverage and not light, so it is passed on unconverted.
        /// </summary>
        private Color Converted(Color color) => _convertToLinear ? new(Linear(color.R), Linear(color.G), Linear(color.B), color.A) : color;
    }

    public sealed partial class VectorValue(string? name) : IndexGeneric<Vector4>(name)
    {
        public VectorValue()
            : this(null)
        {
        }

        public override Vector4 Get(ValueSheet source) => source.GetVector(id);

        protected override void Write(ValueSheet target, Vector4 value) => target.Set(id, value);
    }

    /// <summary>
    /// Supplies no ValueField, so the inspector shows a matrix without a control to edit it.
    /// </summary>
    public sealed class MatrixValue(string? name) : IndexGeneric<Matrix4x4>(name)
    {
        public MatrixValue()
            : this(null)
        {
        }

        public override Matrix4x4 Get(ValueSheet source) => source.GetMatrix(id);

        protected override void Write(ValueSheet target, Matrix4x4 value) => target.Set(id, value);
    }

    /// <summary>An array of vectors. The first array that is set determines the length.</summary>
    public sealed class VectorArrayValue(string name) : BaseShaderPropertyIndex(name)
    {
        /// <summary>
        /// Unset until the first assignment to GlobalValue, then keeps that first length for
        /// comparison.
        /// </summary>
        private readonly Fallback.Int _arraySize = new();
        private Vector4[] _vectorArray = [];

        public Vector4[] GlobalValue
        {
            // Reads the global sheet and not _vectorArray.
            get => World.Current.Materials.GetVectors(id);
            set
            {
                // If the first array has 4 entries and a later one has 6, the mismatch is logged,
                // but the new array is still stored and sent, and 4 remains the expected length. A
                // null array throws here, before anything is stored.
                if (!_arraySize.IsSet)
                    _arraySize.ManualValue = value.Length;
                else if (_arraySize.ManualValue != value.Length)
                    LogWrongLength(value.Length);
                // Must precede SetOn, which sends this field. The caller's array is kept without
                // copying, so later changes to its entries show up in the next SetOn.
                _vectorArray = value;
                SetOn(World.Current.Materials);
            }
        }

        /// <summary>
        /// Hands over a fresh copy, so the target doesn't share the stored array. Before the first
        /// assignment this is an empty array.
        /// </summary>
        public override void SetOn(ValueSheet target) => target.Set(id, [.. _vectorArray]);

        private void LogWrongLength(int length) => TwLog.ChillLogger.LogErrorOnce(
            () => TwGeneral.F(
                "Trying to {0} of size {1} while previous length was {2}. Unsupported.", "SetGlobalVectorArray", length,
                _arraySize.ManualValue),
            "GlArSet");
    }
}
