/*
 * Gates for numbers, colours, vectors and rotations that let a value pass if it differs enough
 * from the one stored. Each TryChange hands its verdict to PassIf, which stores the value only
 * when it passes, so small steps add up against the stored value until they are large enough.
 * Without a threshold, DifferentFromPrevious decides; with one, the difference or distance does. A
 * gate that holds no value yet lets the first one pass. The overloads with wasInitialized read
 * ValueIsDefined before trying, because a pass sets it.
 */
using System.Globalization;
using System.Numerics;

namespace Tarnwick.Foundation.Holders;

public static partial class Gate
{
    public sealed class Bool : GateGenericValue<bool>
    {
        public Bool()
        {
        }

        /// <summary>
        /// The initial value counts as one that has passed: after new Bool(false), TryChange(false)
        /// returns false, while after new Bool() it returns true.
        /// </summary>
        public Bool(bool initialValue) => SetValue(initialValue);
    }

    public sealed class Integer : GateGenericValue<int>, IGotReadOnlyName
    {
        public Integer()
        {
        }

        public Integer(int initialValue) => SetValue(initialValue);

        public string GetReadOnlyName() => ValueIsDefined ? CurrentValue.ToString(CultureInfo.InvariantCulture) : "NOT INIT";
    }

    public class Double : GateGenericBase<double>
    {
        public Double()
        {
        }

        public Double(double initialValue) => SetValue(initialValue);

        public virtual bool IsDirty(double newValue, double changeTreshold) =>
            !ValueIsDefined || DifferentFromPrevious(newValue, changeTreshold);

        /// <summary>Lets a value pass if its difference from the last one is at least the threshold.</summary>
        public bool TryChange(double value, double changeTreshold) => PassIf(IsDirty(value, changeTreshold), value);

        public bool TryChange(double value, double changeTreshold, out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryChange(value, changeTreshold);
        }

        /// <summary>
        /// The limit is about 4.9E-323, so this is nearly an exact comparison, not a tolerance for
        /// rounding: 0.1 + 0.2 counts as different from 0.3.
        /// </summary>
        protected override bool DifferentFromPrevious(double newValue) => Math.Abs(newValue - CurrentValue) > double.Epsilon * 10;

        /// <summary>
        /// The limit itself passes. With 1 stored and a threshold of 0.5, 1.5 passes and is stored;
        /// 1.9 is then only 0.4 away and is held back. A threshold of 0 lets an equal value pass
        /// too.
        /// </summary>
        protected virtual bool DifferentFromPrevious(double newValue, double changeTreshold) =>
            Math.Abs(newValue - CurrentValue) >= changeTreshold;
    }

    public sealed class Float : GateGenericBase<float>
    {
        public Float()
        {
        }

        public Float(float initialValue) => SetValue(initialValue);

        /// <summary>Lets a value pass if its difference from the last one is at least the threshold.</summary>
        public bool TryChange(float value, float changeTreshold) =>
            PassIf(!ValueIsDefined || MathF.Abs(value - CurrentValue) >= changeTreshold, value);

        public bool TryChange(float value, float changeTreshold, out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryChange(value, changeTreshold);
        }

        protected override bool DifferentFromPrevious(float newValue) => MathF.Abs(newValue - CurrentValue) > float.Epsilon * 10;
    }

    public sealed class ColorValue : GateGenericValue<Color>, IGotReadOnlyName
    {
        public ColorValue()
        {
        }

        public ColorValue(Color initialValue) => SetValue(initialValue);

        public ColorValue(Color32 initialValue) => SetValue(initialValue);

        public bool TryChange32(Color32 value) => TryChange(value);

        /// <summary>
        /// The cast selects the overload for Color. Without it, this method would call itself
        /// endlessly.
        /// </summary>
        public bool TryChange(Color32 value, out bool wasInitialized) => TryChange((Color)value, out wasInitialized);

        public string GetReadOnlyName() => ValueIsDefined ? CurrentValue.ToString() : "NOT INIT";
    }

    /// <summary>
    /// The base for values with a distance between them. A value passes only if the distance is greater than the threshold.
    /// </summary>
    public abstract class DistanceBase<T> : GateGenericBase<T>
        where T : struct
    {
        /// <summary>
        /// The distance must exceed the threshold, unlike in Double and Float, so a threshold of 0
        /// holds back an equal value.
        /// </summary>
        public bool TryChange(T value, double changeTreshold) =>
            PassIf(!ValueIsDefined || DistanceFromPrevious(value) > changeTreshold, value);

        public bool TryChange(T value, double changeTreshold, out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryChange(value, changeTreshold);
        }

        /// <summary>
        /// Called only once a value is stored. The result is in the unit of the threshold, which is
        /// degrees for rotations.
        /// </summary>
        protected abstract float DistanceFromPrevious(T newValue);
    }

    public sealed class Vector2Value : DistanceBase<Vector2>
    {
        public Vector2Value()
        {
        }

        public Vector2Value(Vector2 initialValue) => SetValue(initialValue);

        /// <summary>
        /// IsMove expects a squared distance, which also saves a square root. Passing a plain
        /// distance would make the limit far too small.
        /// </summary>
        protected override bool DifferentFromPrevious(Vector2 newValue) => IsMove(Vector2.DistanceSquared(newValue, CurrentValue));

        protected override float DistanceFromPrevious(Vector2 newValue) => Vector2.Distance(newValue, CurrentValue);
    }

    public sealed class Vector3Value : DistanceBase<Vector3>
    {
        public Vector3Value()
        {
        }

        public Vector3Value(Vector3 initialValue) => SetValue(initialValue);

        protected override bool DifferentFromPrevious(Vector3 newValue) => IsMove(Vector3.DistanceSquared(newValue, CurrentValue));

        protected override float DistanceFromPrevious(Vector3 newValue) => Vector3.Distance(newValue, CurrentValue);
    }

    /// <summary>A vector of four components. With a threshold, only x, y and z are compared.</summary>
    public sealed class Vector4Value : DistanceBase<Vector4>
    {
        public Vector4Value()
        {
        }

        public Vector4Value(Vector4 initialValue) => SetValue(initialValue);

        /// <summary>
        /// Includes w, so a change in w alone can pass here, although DistanceFromPrevious gives 0
        /// for it.
        /// </summary>
        protected override bool DifferentFromPrevious(Vector4 newValue) => IsMove(Vector4.DistanceSquared(newValue, CurrentValue));

        protected override float DistanceFromPrevious(Vector4 newValue) => (newValue - CurrentValue).AsVector3().Length();
    }

    /// <summary>A rotation. The threshold is an angle in degrees; a rotation and its negative are the same.</summary>
    public sealed class QuaternionValue : DistanceBase<Quaternion>
    {
        /// <summary>
        /// The dot product of two unit quaternions is the cosine of half the angle between them, so
        /// this limit stands for about 0.16 degrees.
        /// </summary>
        private const float AlmostSame = 0.999999f;

        public QuaternionValue()
        {
        }

        public QuaternionValue(Quaternion initialValue) => SetValue(initialValue);

        protected override bool DifferentFromPrevious(Quaternion newValue) => Quaternion.Dot(newValue, CurrentValue) <= AlmostSame;

        protected override float DistanceFromPrevious(Quaternion newValue)
        {
            // Abs treats a rotation and its negative alike. Min is needed because rounding can
            // lift the product slightly above 1, where Acos returns NaN.
            var likeness = MathF.Min(MathF.Abs(Quaternion.Dot(newValue, CurrentValue)), 1);
            // Acos gives half the angle in radians; doubling it and multiplying by 57.29578 gives
            // degrees. A likeness of 0.7071 becomes 0.7854, then 90 degrees. Angles under about
            // 0.16 degrees become 0, so a smaller positive threshold has the same effect as 0.16.
            return likeness > AlmostSame ? 0 : MathF.Acos(likeness) * 2 * 57.29578f;
        }
    }

    /// <summary>Whether the distance is large enough to count as a change: at least 0.00001.</summary>
    private static bool IsMove(float distanceSquared) => distanceSquared >= 9.9999994e-11f;
}
