/*
 * Gives each type of value a target and a text form, and adds classes that keep the current value
 * in a property of their own. Portion and Lerp come from BaseLerp and work through TargetValue and
 * CurrentValue, so a subclass mainly decides where the current value lives. Each Encode puts its
 * base's data under "b" beside its own tags, and DecodeTag opens these layers one class at a time.
 * FloatValue, the colours and the rotations write their target, whereas the two- and three-part
 * vectors write their current value.
 */
using System.Numerics;

namespace Tarnwick.Codec.Lerps;

// The base classes for each type of value, and values that store themselves.
public static partial class LinkedLerp
{
    public abstract partial class BaseFloatLerp(float maxSpeed = 1) : BaseLerpGeneric<float>(maxSpeed)
    {
        /// <summary>
        /// False keeps the value still, but Portion doesn't check it, so the value can still slow
        /// the group.
        /// </summary>
        protected virtual bool CanLerp => true;

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
        }

        protected override bool LerpInternal(float linkedPortion) => CanLerp && base.LerpInternal(linkedPortion);
    }

    public partial class FloatValue(string name, float initialValue = 0, float maxSpeed = 1) : BaseFloatLerp(maxSpeed), IGotName
    {
        /// <summary>Whether the developer's slider is limited to <see cref="min"/> and <see cref="max"/>. The value itself isn't.</summary>
        public bool minMax;
        /// <summary>
        /// Both limits are written only while minMax is on; a text without them leaves them as they
        /// are.
        /// </summary>
        public float min;
        public float max = 1;

        /// <summary>
        /// The 1 is the initial value and target, not the speed, which keeps its default.
        /// </summary>
        public FloatValue()
            : this("Float Value", 1)
        {
        }

        /// <summary>
        /// Turns the range on but doesn't clamp: an initial value of 5 with a range from 0 to 1
        /// stays 5. The name comes last here, but first in the other constructor.
        /// </summary>
        public FloatValue(float initialValue, float maxSpeed, float min, float max, string name)
            : this(name, initialValue, maxSpeed) => (minMax, this.min, this.max) = (true, min, max);

        /// <summary>
        /// Target and current value start equal, so the number stays put until a target is set or
        /// read.
        /// </summary>
        public override float TargetValue { get; set; } = initialValue;

        public override float CurrentValue { get; set; } = initialValue;

        public string? NameForInspector
        {
            get => Name_Internal;
            set { }
        }

        protected override string Name_Internal => name;

        /// <summary>
        /// The current value isn't written, so after reading, the number moves to the stored target
        /// from wherever it is.
        /// </summary>
        public override CfgEncoder Encode()
        {
            var cody = new CfgEncoder().Add(BaseTag, base.Encode).Add("trgf", TargetValue).Add_Bool("rng", minMax);
            return minMax ? cody.Add("min", min).Add("max", max) : cody;
        }

        public override void DecodeTag(string key, CfgData data)
        {
            switch (key)
            {
                case BaseTag:
                    data.ToDelegate(base.DecodeTag);
                    break;
                case "trgf":
                    TargetValue = data.ToFloat();
                    break;
                case "rng":
                    minMax = data.ToBool();
                    break;
                case "min":
                    min = data.ToFloat();
                    break;
                case "max":
                    max = data.ToFloat();
                    break;
            }
        }
    }

    public abstract partial class BaseColorLerp(float maxSpeed = 1) : BaseLerpGeneric<Color>(maxSpeed)
    {
        /// <summary>
        /// White unless set or read, so a ColorValue, which starts at the default colour, moves to
        /// white by itself.
        /// </summary>
        public override Color TargetValue { get; set; } = Color.White;

        protected override string Name_Internal => "Base Color";

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("col", TargetValue);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "col")
                TargetValue = data.ToColor();
        }
    }

    public class ColorValue(string name, float maxSpeed = 1) : BaseColorLerp(maxSpeed), IGotName
    {
        public ColorValue()
            : this("Color value")
        {
        }

        public override Color CurrentValue { get; set; }

        public string? NameForInspector
        {
            get => Name_Internal;
            set { }
        }

        protected override string Name_Internal => name;
    }

    /// <summary>Writes its current value and reads it as the target, so that reading a text moves it back there.</summary>
    public abstract partial class BaseVector2Lerp(float maxSpeed) : BaseLerpGeneric<Vector2>(maxSpeed)
    {
        public override Vector2 TargetValue { get; set; }

        /// <summary>
        /// A value at (3, 0) on its way to (10, 0) is written as (3, 0), so the unreached target
        /// isn't in the text.
        /// </summary>
        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("t", CurrentValue);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "t")
                TargetValue = data.ToVector2();
        }
    }

    public class Vector2Value(string name, float maxSpeed = 1) : BaseVector2Lerp(maxSpeed)
    {
        public Vector2Value()
            : this("Vector2 value")
        {
        }

        public override Vector2 CurrentValue { get; set; }

        protected override string Name_Internal => name;
    }

    /// <inheritdoc cref="BaseVector2Lerp"/>
    public partial class Vector3Value(string name, float maxSpeed = 1) : BaseLerpGeneric<Vector3>(maxSpeed)
    {
        public Vector3Value()
            : this("Vector3 value")
        {
        }

        public override Vector3 TargetValue { get; set; }

        public override Vector3 CurrentValue { get; set; }

        protected override string Name_Internal => name;

        /// <summary>
        /// As in BaseVector2Lerp, the target isn't written; reading replaces it with the stored
        /// value and leaves the current one alone.
        /// </summary>
        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("t", CurrentValue);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "t")
                TargetValue = data.ToVector3();
        }
    }

    /// <summary>A rotation. Its speed is in degrees per second.</summary>
    public abstract partial class BaseQuaternionLerp(float maxSpeed) : BaseLerpGeneric<Quaternion>(maxSpeed)
    {
        /// <summary>The target. It starts without a rotation, because a quaternion of zeros can't be interpolated.</summary>
        public override Quaternion TargetValue { get; set; } = Quaternion.Identity;

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("t", TargetValue);

        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "t")
                TargetValue = data.ToQuaternion();
        }
    }

    public partial class QuaternionValue(string? name, float maxSpeed = 1) : BaseQuaternionLerp(maxSpeed)
    {
        /// <summary>
        /// The default speed of 1 is one degree per second, so in the default mode a quarter turn
        /// takes 90 seconds or longer.
        /// </summary>
        public QuaternionValue()
            : this(null)
        {
        }

        public QuaternionValue(string name, Quaternion initialValue, float maxSpeed = 1)
            : this(name, maxSpeed) => TargetAndCurrentValue = initialValue;

        /// <summary>
        /// Starts without a rotation for the same reason as the target, and so equal to it.
        /// </summary>
        public override Quaternion CurrentValue { get; set; } = Quaternion.Identity;

        protected override string? Name_Internal => name;

        public override CfgEncoder Encode() => new CfgEncoder().Add(BaseTag, base.Encode).Add("trgf", TargetValue);

        /// <summary>
        /// The target is in the text twice: as "t" inside "b" and as "trgf". Encode writes the same
        /// rotation to both; if a text holds two different ones, the tag read last wins.
        /// </summary>
        public override void DecodeTag(string key, CfgData data)
        {
            if (key == BaseTag)
                data.ToDelegate(base.DecodeTag);
            else if (key == "trgf")
                TargetValue = data.ToQuaternion();
        }
    }
}
